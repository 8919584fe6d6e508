#pragma once
#include "game/cloud/server/ParseDB.h"
#include "tests/game/cloud/CloudPlayer.h"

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
        cloud::answerInstead(game, std::move(start), std::move(reply));
    }

    Value player() { return cloud::playerOnServer(game); }

    TestGame game;
    const Ref<platform::FakeBackend> server = game.device.backend;
};

}  // namespace game
