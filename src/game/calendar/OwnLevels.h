#pragma once
#include <string>
#include <vector>

#include "game/app/Framework.h"
#include "game/app/GameMode.h"

namespace game {

class Screen;
struct GoalExecution;
struct LevelLook;

/// An event's own levels: its side of all that happens around one. Whoever is asked first is `next`; then the
/// level is loaded, and `start` makes its screen. `tests/game/events/common/TenLevels.h` has a whole one, to
/// be copied.
struct OwnLevels {
    std::vector<GameMode::Mode> modes;
    std::string (*pack)();
    int (*offset)() = nullptr;  // of level 1 within the pack
    int (*loggedMode)();
    int (*next)();  // the level that can be played there now, or 0
    /// Goes to the place where they are played: from the map, a link, another event's buttons, and after each
    /// of them.
    enum Visit { ARRIVING, AFTER_WIN, AFTER_LOSS, FOR_LIVES };
    void (*open)(Visit);
    /// That level is loaded: takes a life and makes its screen. Nothing if it has done something else, as
    /// without a life.
    Ref<Screen> (*start)(int level);
    const LevelLook& (*look)();
    bool (*isNew)(int level) = nullptr;  // whether a win counts as new; without it each does
    /// Whether a win still brings something. When the event is over and it doesn't, no more moves are sold.
    /// Without it, always.
    bool (*isWorthWinning)(int level) = nullptr;
    void (*report)(std::vector<GoalExecution>&, bool isLost) = nullptr;  // its goals, in the logs

    /// Those that are played now, or those of a mode; nothing for the campaign's.
    static const OwnLevels* of(GameMode::Mode mode = GameMode::GetMode());
};

}  // namespace game
