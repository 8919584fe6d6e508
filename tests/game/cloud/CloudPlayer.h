#pragma once
#include <gmock/gmock.h>

#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/server/Parse.h"
#include "game/levels/booking/WinDataCalculator.h"
#include "game/wallet/DiamondsProcessor.h"
#include "tests/support/TestGame.h"

/// What tests of the sync do and look at. The first half works with any server.
namespace game::cloud {

constexpr double UNTIL_QUIET = 2;  // seconds, with a server that answers

inline AppData& saved(TestGame& game) {
    return *game.play([] { return appData(); });
}

inline void sync(TestGame& game) {
    game.play([] { app()->cloudManager->sync(); });
    game.wait(UNTIL_QUIET);
}

inline void waitUntilSynced(TestGame& game) {
    game.waitForFirstScreen();
    game.wait(UNTIL_QUIET);
}

inline void startAndSync(TestGame& game) {
    game.launch();
    waitUntilSynced(game);
}

inline void earn(TestGame& game, int diamonds) {
    game.play([&] { DiamondsProcessor::getInstance()->addDiamonds(diamonds); });
}

inline void win(TestGame& game, int level, int stars, int score) {
    game.play([&] {
        WinDataCalculator::keepBest(level, stars, score);
        appData()->setMaxDoneLevel(std::max(level, appData()->maxDoneLevel()));
        appData()->write();
    });
    sync(game);
}

inline void joinAccount(TestGame& game, const std::string& account) {
    game.play([&] {
        appData()->isFacebookConnected = true;
        appData()->facebookUserId = account;
        app()->cloudManager->fbConnected(Value::record({{"fbId", account}, {"fbActive", true}}));
    });
    game.wait(UNTIL_QUIET);
}

/// The account's second device, which has just been taken out of its box.
inline void joinOnSecondDevice(TestGame& first, TestGame& second, const std::string& account) {
    joinAccount(first, account);
    sync(first);
    second.device.time->setNow(first.device.time->now());
    startAndSync(second);
    joinAccount(second, account);
}

/// The device knows its player from now on, and the social network asks nothing at its starts.
inline void forgetNetwork(TestGame& game) {
    game.play([] {
        appData()->isFacebookConnected = false;
        appData()->facebookUserId.clear();
        appData()->write();
    });
    game.wait(0.5);  // until that is saved
}

/// The rows of a class in which a column has a value, as the game would get them.
inline Value::List rowsWith(TestGame& game, std::string_view className, const Member& column) {
    const auto reply = std::make_shared<Value>();
    game.play([&] {
        Parse::Get(className, {.where = Value::record({column})},
                   always([reply](const Value& told) { *reply = told; }));
    });
    game.wait(0.5);
    EXPECT_TRUE((*reply)["results"].isList()) << className;
    return (*reply)["results"].list();
}

inline Value::List rowsOf(TestGame& game, std::string_view className, const std::string& playerId) {
    if (className == "Player") return rowsWith(game, className, {"objectId", playerId});
    return rowsWith(game, className, {"playerId", Parse::pointer("Player", playerId)});
}

// With the stand-in only.

inline Value playerOnServer(TestGame& game) {
    return game.device.backend->data.first("Player", Value::record({{"objectId", saved(game).playerId()}}));
}

/// As another device, or the studio, would. The fields are JSON.
inline void changeOnServer(TestGame& game, std::string_view fields) {
    game.device.backend->data.update("Player", saved(game).playerId(), parseJson(fields).value());
}

/// Calls that begin so get this in place of the server's answer, and all others the server's.
inline void answerInstead(TestGame& game, std::string start, platform::Reply reply) {
    game.device.backend->interfere = [=](const platform::FakeBackend::Call& call) {
        return call.is(start) ? std::optional(reply) : std::nullopt;
    };
}

/// The server does what these calls ask, but the device never hears of it.
inline void loseAnswersTo(TestGame& game, std::string start) {
    platform::FakeBackend* backend = game.device.backend;
    backend->interfere = [=](const platform::FakeBackend::Call& call) {
        backend->isForgetful = call.is(start);
        return std::nullopt;
    };
}

inline void mendServer(TestGame& game) {
    platform::FakeBackend& backend = *game.device.backend;
    backend.interfere = {};
    backend.isForgetful = backend.isSilent = backend.isUnreachable = false;
    backend.delayMilliseconds = 0;
}

/// Long enough for a few requests to run out of time, without the frames in between.
inline void waitOutTimeouts(TestGame& game) {
    for (int i = 0; i < 6; ++i) {
        game.wait(0.3);
        game.device.time->advance(16'000);
    }
    game.wait(0.3);
}

}  // namespace game::cloud
