#pragma once
#include <thread>

#include "benchmarks/Bench.h"
#include "engine/Display.h"
#include "game/app/Application.h"
#include "game/editor/server/StandInLevelServer.h"
#include "game/kit/screens/Gate.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/start/Main.h"
#include "platform/desktop/DesktopPlatform.h"
#include "platform/fake/FakeAudio.h"
#include "tools/player/Player.h"

namespace bench {

using namespace game;

constexpr double FRAME = 1000.0 / 60;  // milliseconds

inline void playFrame() {
    global<Display>()->advance(1.0 / 60);
    global<Display>()->draw();
    emptyBin();
}

/// The way to the stand-in of our server, whose own work isn't the game's.
class ToServer : public platform::Http {
public:
    explicit ToServer(platform::Http* http) : _http(http) {}

    std::string_view standInDomain() const override { return _http->standInDomain(); }
    platform::Job send(const platform::Request& request, Callback<platform::Reply> done) override {
        const double before = workedMilliseconds();
        platform::Job job = _http->send(request, std::move(done));
        serverWorked += workedMilliseconds() - before;
        return job;
    }

    double serverWorked = 0;

private:
    const Ref<platform::Http> _http;
};

/// The whole game in real time, as a phone runs it; or from a moment on, as fast as it can.
class RunningGame {
public:
    explicit RunningGame(const std::string& storage, std::optional<double> steppedFrom = {})
        : _desktop(platform::makeDesktopPlatform(
              _context, {.storageFolder = storage, .isOffscreen = true, .steppedFrom = steppedFrom})) {
        _context.enter([&] {
            _context.set<Renderer>(make<Renderer>());
            _server = make<ToServer>(global<platform::Http>());
            _context.set<platform::Http>(_server);
            // A device mixes its sounds on a thread of their own.
            _context.set<platform::Audio>(make<platform::FakeAudio>(_desktop.time));
            useStandInLevelServer(_desktop.backend);
            _context.set<Main>(make<Main>());
            _player.emplace(global<Display>(), [this](double) { turn(); });
        });
        turn();
    }

    bool countsCurtains = true;  // frames in which nothing moves

    void agreeToPrivacyNotice() {
        _context.enter([&] {
            constexpr double ON_A_BUSY_MACHINE = 60;
            _player->waitFor("Agree", ON_A_BUSY_MACHINE);
            _player->wait(1);
            _player->tap("Agree");
            _player->wait(1);
        });
    }

    /// Does something, plays until a screen can be touched, and prints how long that took and the longest
    /// frame on the way.
    void measure(const std::string& what, const std::function<void(player::Player&)>& act) {
        double start = 0;
        const double longest = longestFrameOf([&] {
            play(act);
            start = _desktop.time->steady();
            waitForScreen();
        });
        print(what, (_desktop.time->steady() - start) / 1000, "s");
        print(what + ", longest frame", longest, "ms");
    }

    double longestFrameOf(const std::function<void()>& act) {
        _longest = 0;
        act();
        return _longest;
    }

    /// Inside the game, where time passes only as the player waits.
    void play(const std::function<void(player::Player&)>& act) {
        _context.enter([&] { act(*_player); });
    }

    void deliverReplies() { _desktop.time->deliver(); }

    void waitForScreen() {
        waitUntil("The screen", [this] { return canBeTouched(); });
    }

    /// Throws when that takes more than a minute.
    void waitUntil(std::string_view what, const std::function<bool()>& hasCome) {
        constexpr double LONGEST = 60'000;
        const double start = _desktop.time->steady();
        while (!hasCome()) {
            if (_desktop.time->steady() - start > LONGEST) throw Error(join(what, " doesn't come"));
            turn();
        }
    }

private:
    bool canBeTouched() {
        bool isOpen = false;
        _context.enter([&] {
            const auto* app = global<Application>();
            isOpen = app && app->screenManager->currentScreen && !app->gate;
        });
        return isOpen;
    }

    void turn() {
        if (_desktop.steppedTime) _desktop.time->finishBackgroundWork();  // else it would be counted here
        const double before = worked();
        if (_desktop.steppedTime)
            _desktop.steppedTime->advance(FRAME);
        else
            _desktop.time->deliver();
        const double now = _desktop.time->steady();
        _context.enter([&] {
            auto* display = global<Display>();
            display->advance((now - std::exchange(_last, now)) / 1000);
            display->draw();
            emptyBin();  // what ends may let go of something in the game
        });
        const double time = worked() - before;
        if (countsCurtains || isAnythingMoving()) _longest = std::max(_longest, time);
        if (!_desktop.steppedTime)
            std::this_thread::sleep_for(
                std::chrono::duration<double, std::milli>(now + FRAME - _desktop.time->steady()));
    }

    double worked() const { return workedMilliseconds() - _server->serverWorked; }

    /// Nothing moves behind a closed curtain, nor under the start picture.
    bool isAnythingMoving() {
        bool isMoving = false;
        _context.enter([&] {
            const auto* app = global<Application>();
            isMoving = app && app->screenManager->currentScreen && !(app->gate && app->gate->isClosed());
        });
        return isMoving;
    }

    Context _context;
    platform::DesktopPlatform _desktop;
    Ref<ToServer> _server;
    std::optional<player::Player> _player;
    double _last = _desktop.time->steady();
    double _longest = 0;
};

}  // namespace bench
