#pragma once
#include "game/editor/browser/ChangeUserPanel.h"
#include "game/editor/browser/LevelColorsTipElement.h"
#include "game/editor/browser/LevelPackGroupsView.h"
#include "game/editor/browser/LevelsElement.h"

namespace game {

/// The bar above the cards: whose levels of which pack they are. To copy or move levels it becomes another
/// one, in which account and pack are where they go.
class TopPanelController : public View {
public:
    LevelsElement::EditMode editMode() const { return _editMode; }
    /// The targets, once they are chosen. They are forgotten with the act.
    const std::string& newUserForLevels() const { return _newUserForLevels; }
    std::optional<int> newLevelPackID() const { return _newLevelPackID; }

    void updateLevelPackName();
    void turnOffMoveMode();

    EventSender<> startLoadLevelPackEvent{this}, onSwitchPanelsEvent{this}, onSelectAllLevelsPressEvent{this};
    EventSender<> onCopyLevelsPressEvent{this}, onMoveLevelsPressEvent{this};

protected:
    void build() override;

private:
    enum Act { COPY, MOVE };

    void createBar(Act act);
    void createListControls();
    void createMoveControls(Act act);
    EditorBorderedButton* addButton(std::string_view text, double width, double step, Callback<> action);
    void addPackAndUser();
    std::string nameOfPack() const;
    void hideColors();

    void switchPanels(Act act);
    void onPackChosen(Object*, int levelPackId);
    void onUserChosen(Object*, const std::string& name);

    LevelsElement::EditMode _editMode = LevelsElement::EDIT_MODE_DEFAULT;
    std::string _newUserForLevels;
    std::optional<int> _newLevelPackID;

    Ref<Group> _bar;
    double _x = 0;  // of the next control
    Ref<EditorBorderedButton> _packButton;
    Ref<ChangeUserPanel> _users;
    Ref<LevelColorsTipElement> _colors;  // not where levels are copied or moved
    Ref<LevelPackGroupsView> _packs;
};

}  // namespace game
