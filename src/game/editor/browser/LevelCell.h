#pragma once
#include "game/editor/server/LevelsLoader.h"
#include "game/editor/widgets/EditorCheckBox.h"

namespace game {

/// The card of a level: a band in the colour of its difficulty, with number and author, over its board. One
/// that is selected has buttons; where levels are copied and moved, each has a check box.
class LevelCell : public View {
public:
    static constexpr double WIDTH = 340, HEIGHT = 386;
    /// By difficulty, from 0; harder ones are black.
    static constexpr uint32_t DIFF_COLOR_MAP[] = {0x0FA31B, 0xF6BC00, 0x33CAFF, 0xFF3334, 0xA633FE};
    static uint32_t colorOf(int difficulty);

    LevelCell(const StoredLevel& level, Point place) : level(level), _place(place) {}
    const StoredLevel level;

    EventSender<> selectEvent{this}, playEvent{this}, editEvent{this}, removeEvent{this};

    void createEditButtons();
    void destroyEditButtons() { _editButtons = free(_editButtons); }

    void createCheckBox();
    void destroyCheckBox() { _checkBox = free(_checkBox); }
    bool isSelected() const { return _checkBox && _checkBox->state(); }
    /// Without a check box nothing happens.
    void setSelection(bool isSelected);

protected:
    void build() override;

private:
    void addBand();
    void addBoard();

    Point _place;
    Ref<Group> _editButtons;
    Ref<EditorCheckBox> _checkBox;
};

}  // namespace game
