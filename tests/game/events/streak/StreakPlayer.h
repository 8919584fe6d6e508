#pragma once
#include "game/events/streak/StreakEventManager.h"
#include "game/events/streak/StreakPromise.h"
#include "game/events/streak/StreakSaveData.h"
#include "game/events/streak/views/StreakEventWelcomeDialog.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "game/play/timeBoosters/TimeBoostersDialog.h"
#include "tests/support/EventTest.h"

namespace game {

/// Fridays from 10 to 20 o'clock. A test's time begins on a Friday at noon.
inline Value streakConfig(std::string_view changes = "{}") {
    return changed(R"({"enabled": true, "minAndroid": 1, "availableFromLevel": 20,
                       "startTime": "2023-01-02T10:00:00Z", "duration": 10, "enabledDays": [5]})",
                   changes);
}

inline Value serverConfig(std::string_view changes = "{}") {
    return Value::record({{"streak_event_config", streakConfig(changes)}});
}

inline StreakEventManager* streak() { return StreakEventManager::getInstance(); }

inline void configureStreak(TestGame& game, std::string_view changes = "{}") {
    publish(game, "server", serverConfig(changes));
    streak()->refreshEventDataFromConfig();
}

/// On the map, before level 28.
inline void beOnAStreak(TestGame& game, int victories, int lastSeen) {
    playUpTo(27);
    configureStreak(game);
    StreakSaveData::getInstance()->streakEventVictoriesCount = victories;
    StreakSaveData::getInstance()->streakEventLastSeenVictoriesCount = lastSeen;
    streak()->onWelcomeShown();
    game.show<LevelPack>();
}

inline void openWelcome(TestGame& game) {
    game->tap("streak");
    waitForDialog<StreakEventWelcomeDialog>(game);
}

/// From the welcome to the dialog before the level.
inline void goOnToLevel(TestGame& game) {
    game->tap(getText("play_button"));
    waitForDialog<PreLevelDialog>(game);
}

/// They are offered first, when the level has begun.
inline void declineTimeBoosters(TestGame& game) {
    waitForDialog<TimeBoostersDialog>(game);
    openDialog<TimeBoostersDialog>()->forceClose();
}

inline void startPromised(TestGame& game, const LevelData& level = smallLevel(28, "1:30", 20)) {
    StreakPromise::getInstance()->userStartedLevelWithBoosters();
    game.startLevel(level);
    declineTimeBoosters(game);
}

/// From that dialog until the player may move.
inline void playUntilBombsLie(TestGame& game) {
    game->tap(getText("play_button"));
    declineTimeBoosters(game);
    game.wait(3);
    if (game->sees(getText("skip_tips"))) game->tap(getText("skip_tips"));
    game.wait(6);
}

inline void askToLeave(TestGame& game) {
    game->pressBack();
    game.wait(1);
    game->tap("leave");
    game.wait(1.5);
}

}  // namespace game
