#pragma once
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/friends/FbManager.h"
#include "tests/game/map/MapPlayer.h"
#include "tests/support/TestGame.h"

namespace game {

/// Answers the network's question, and waits for all that follows: the link, the friends, their pictures.
inline void answerLogin(TestGame& game, const char* button = "Anna") {
    game.device.social->meetFriends(game.device.backend);
    game.wait(0.1);
    game.device.prompt->answer(button);
    game.wait(2.5);
}

inline void logIn(TestGame& game, const char* button = "Anna") {
    app()->fbManager->connectFacebook();
    answerLogin(game, button);
}

/// On the map, logged in before, and with no notice in the way.
inline void showMapWithFriends(TestGame& game, int levelsDone) {
    playUpTo(levelsDone);
    appData()->wasFBConnected = true;
    logIn(game);
    game.show<LevelPack>();
    game.wait(1);
}

}  // namespace game
