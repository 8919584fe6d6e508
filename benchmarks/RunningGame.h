#pragma once
#include <ctime>
#include <thread>

#include "benchmarks/Bench.h"
#include "engine/Display.h"
#include "game/app/Application.h"
#include "game/editor/server/StandInLevelServer.h"
#include "game/kit/screens/Gate.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/start/Main.h"
#include "platform/desktop/DesktopPlatform.h"
#include "tools/player/Player.h"

namespace bench {

using namespace game;

constexpr double FRAME = 1000.0 / 60;  // milliseconds

/// The time that the main thread itself has worked, whatever else the machine does.
inline double workedMilliseconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return 1000.0 * time.tv_sec + time.tv_nsec / 1e6;
}

inline void playFrame() {
    global<Display>()->advance(1.0 / 60);
    global<Display>()->draw();
    emptyBin();
}

/// The whole game in real time, as a phone runs it; or from a moment on, as fast as it can.
class RunningGame {
public:
    explicit RunningGame(const std::string& storage, std::optional<double> steppedFrom = {})
        : _desktop(platform::makeDesktopPlatform(
              _context, {.storageFolder = storage, .isOffscreen = true, .steppedFrom = steppedFrom})) {
        _context.enter([&] {
            _context.set<Renderer>(make<Renderer>());
            useStandInLevelServer(_desktop.backend);
            _context.set<Main>(make<Main>());
            _player.emplace(global<Display>(), [this](double) { turn(); });
        });
        turn();
    }

    void agreeToPrivacyNotice() {
        _context.enter([&] {
            _player->wait(2);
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
        _worked = workedMilliseconds();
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
        const double now = _desktop.time->steady();
        _desktop.time->deliver();
        _context.enter([&] {
            auto* display = global<Display>();
            display->advance((now - std::exchange(_last, now)) / 1000);
            display->draw();
        });
        emptyBin();
        _longest = std::max(_longest, workedMilliseconds() - _worked);
        if (_desktop.steppedTime)
            _desktop.steppedTime->advance(FRAME);
        else
            std::this_thread::sleep_for(
                std::chrono::duration<double, std::milli>(now + FRAME - _desktop.time->steady()));
        _worked = workedMilliseconds();
    }

    Context _context;
    platform::DesktopPlatform _desktop;
    std::optional<player::Player> _player;
    double _last = _desktop.time->steady();
    double _worked = 0, _longest = 0;
};

}  // namespace bench
