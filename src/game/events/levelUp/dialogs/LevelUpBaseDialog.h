#pragma once
#include "game/events/common/EventDialog.h"
#include "game/events/levelUp/LevelUpArt.h"
#include "game/events/levelUp/LevelUpManager.h"

namespace game {

/// The base of the dialogs that have no frame: the winged chest in its light, with words above and one thing
/// to tap below.
class LevelUpBaseDialog : public EventDialog {
protected:
    static constexpr double WIDTH = 1536, HEIGHT = 1640;
    static constexpr Point MIDDLE{WIDTH / 2, 820};
    static constexpr double WAY_ON = 1500;  // what one taps to go on

    LevelUpBaseDialog() : EventDialog(LevelUpArt::dialogSet()) {}

    DialogLook look() const override;
    void adaptDialogSize() override;
    void tweenDialog() override;
    void tweenPanelOut() override;

    /// So much higher are the words above on a long phone, and so much lower is what lies below.
    static double farther();
    Movie* addLight(MovieName light);
    /// It beats its wings until the dialog closes.
    Movie* addChest(Point place);
    Movie* addLoop(Group* parent, MovieName name, Point place);
    SmartTextField* addWords(std::string_view text, double y, uint32_t color = WHITE);
    /// The button that closes the dialog.
    void addWayOn(const std::string& text, double width, double textWidth);

    /// Grows when the dialog comes, and shrinks when it goes.
    template <typename T>
    T* addFigure(T* figure) {
        _figures.emplace_back(figure);
        return figure;
    }
    /// Slides in and out.
    template <typename T>
    T* addSliding(T* line) {
        _lines.emplace_back(line);
        return line;
    }
    void sendLinesAway();
    /// The map shows what comes to it now before it opens another dialog.
    void removeAfterFlight();

private:
    static double outside(const Node* line);

    std::vector<Ref<Node>> _figures, _lines;
    int _beats = 0;
};

}  // namespace game
