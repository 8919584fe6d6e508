#pragma once
#include <vector>

#include "game/board/Cell.h"
#include "game/names/TextKey.h"

namespace game {

enum class CornerPlace { TOP_LEFT, TOP_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT };
enum class HeroName { SANTA, DEER, PENGUIN };

constexpr bool isLeft(CornerPlace corner) {
    return corner == CornerPlace::TOP_LEFT || corner == CornerPlace::BOTTOM_LEFT;
}
constexpr bool isTop(CornerPlace corner) {
    return corner == CornerPlace::TOP_LEFT || corner == CornerPlace::TOP_RIGHT;
}

/// One step of a lesson: what is said, what is lit, and the one thing that the player may do.
struct TipData {
    static constexpr int TASK_HL_ALL = 10, BY_GOAL = -1;

    TextKey text;
    HeroName heroName = HeroName::DEER;
    CornerPlace cornerPlace = CornerPlace::TOP_RIGHT;
    int topVerticalPosition = -1;  // the bubble stands above this row of the board,
    int bottomMargin = 0;          // or so far from the bottom of the screen
    bool canSkip = false;

    int moveNum = 0;  // it is due when so many moves are done
    double delay = 0.5;
    std::vector<Cell> ablePoints = {};    // the lit cells
    std::vector<Cell> movingPoints = {};  // two: swap them; one: tap it twice
    int ableBonusNum = 0;                 // the button of this booster is lit, and one is free
    bool isOneTap = false;                // on that button, or on the lit cell
    bool isBigButton = false;             // only an explanation: a tap anywhere ends it

    bool disableHints = false, blockBooster = true;
    int taskNum = -1;            // the goal at this place of the panel is lit
    int shadowBottomOffset = 0;  // a band under the board is lit
    /// A step BY_GOAL comes when a piece of this kind lands on the panel, which shows so many by then.
    int taskType = 0, taskCollectedCount = 0;

    bool isDoubleTap() const { return movingPoints.size() == 1; }
};

}  // namespace game
