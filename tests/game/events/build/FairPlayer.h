#pragma once
#include "game/events/build/extension/BuildEventExtensionDialog.h"
#include "game/events/build/extension/BuildEventExtensionManager.h"
#include "game/events/build/level/BuildLevels.h"
#include "game/events/build/map/BuildGreeting.h"
#include "game/levels/LevelDataProvider.h"
#include "game/play/dialogs/CompleteDialog.h"
#include "game/play/dialogs/PauseExitDialog.h"
#include "tests/game/events/build/PlacePlayer.h"

namespace game {

/// The next level of the event. Swapping the first two pieces of its second row takes three lights.
inline void layNextLevel(std::string_view goals, int moves) {
    app()->levelDataProvider->standIn(
        levels::readLevel(join("level ", buildManager()->nextLevel(), " goals ", goals, " moves ", moves, R"(
        6234523
        2645234
        6352345
        4523452
        3234523
        2345234
        3452345)")));
}

/// From the location, whose lessons the player has heard.
inline void playNextLevel(TestGame& game, std::string_view goals = "6:3", int moves = 4) {
    game.play([&] { layNextLevel(goals, moves); });
    game.show<BuildEventLocationScreen>();
    game->tap("play");
    beginLevel(game);
}

inline void winNextLevel(TestGame& game, std::string_view goals = "6:3", int moves = 4) {
    playNextLevel(game, goals, moves);
    takeThreeHats(game);
    waitForDialog<CompleteDialog>(game);
}

inline bool hasIcon(TestGame& game, std::string_view name) {
    return game->tree().find(name) != std::string::npos;
}

/// An hour ago, half mended.
inline void endTheFair(TestGame& game) {
    beginBuildEvent(game, "build");
    mend(2, 5);
    buildManager()->setWelcomeShown();
    haveJustSeenAnOffer();
    game.device.time->setNow(buildManager()->config().endTime.milliseconds + TimeUtils::HOUR);
    game.show<LevelPack>();
}

/// Hears that the event is over, wants no more days, and comes back to the map.
inline void declineMoreDays(TestGame& game) {
    waitForDialog<BuildGreeting>(game);
    game->pressBack();
    waitForDialog<BuildEventExtensionDialog>(game);
    game->pressBack();
    game.wait(2);
    game.show<LevelPack>();
    game.wait(1);
}

}  // namespace game
