#pragma once
#include <gmock/gmock.h>

#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/server/ParseDB.h"
#include "tests/support/TestGame.h"

namespace game {

/// A game whose first sync is over, and its stand-in backend.
class ServerTest : public testing::Test {
protected:
    using Call = platform::FakeBackend::Call;

    ServerTest() {
        game.start();
        game.wait(2);
        server->requests.clear();
    }

    static Value json(std::string_view text) { return parseJson(text).value(); }

    /// Does it, and gives the server time to answer.
    void ask(const std::function<void()>& question) {
        game.play(question);
        game.wait(0.5);
    }

    /// What begins so is answered with this; the rest as usual.
    void answerWith(std::string start, platform::Reply reply) {
        server->interfere = [=](const Call& call) {
            return call.is(start) ? std::optional(reply) : std::nullopt;
        };
    }

    Value player() {
        const std::string id = game.play([] { return appData()->playerId(); });
        return server->data.first("Player", Value::record({{"objectId", id}}));
    }

    TestGame game;
    const Ref<platform::FakeBackend> server = game.device.backend;
};

}  // namespace game
