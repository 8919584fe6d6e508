#pragma once
#include "game/board/GameLocation.h"
#include "game/play/hud/HudView.h"

namespace game {

class MoveProgress;
class StarProgress;
class TaskPanel;

/// All that stands around the board: moves, goals, stars, score and the pause button above it; below it the
/// level's number, and the strip on which the boosters stand.
class GameMenu : public HudView, public IBoardPanels {
public:
    static constexpr std::string_view PAUSE_BUTTON = "settings_touch";  // as the source of a pause

    Ref<MoveProgress> moveProgress;
    Ref<TaskPanel> taskPanel;
    Ref<StarProgress> starProgress;  // nothing in event modes
    Ref<Group> bottomSprite;         // its 0 0 is the lower left corner of what the advert leaves

    EventSender<> bottomMoved{this};

    void updateYPositions() override;
    std::optional<Point> getElementTaskPosByColor(int colorNum) const override;
    Node* movesCounter() const override;

protected:
    void build() override;

private:
    void createGamePlayBack();
    void createBackOfLook();
    void createLevelNum();
    Group* createStrip() const;
    Node* createLevelPlate();
    void createScore();
    void createPauseButton();
    void warnOfFiveMoves();

    bool _isInfoTipShowed = false;
};

}  // namespace game
