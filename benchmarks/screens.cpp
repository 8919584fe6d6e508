#include <ctime>
#include <thread>

#include "benchmarks/Bench.h"
#include "engine/Display.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/kit/screens/Gate.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/levels/OpenLevelAtOnce.h"
#include "game/levels/files/LevelsManager.h"
#include "game/start/Main.h"
#include "platform/desktop/DesktopPlatform.h"
#include "platform/desktop/ScratchFolder.h"
#include "tools/player/Player.h"

namespace bench {

namespace {

using namespace game;

constexpr double FRAME = 1000.0 / 60;  // milliseconds

/// The time that the main thread itself has worked, whatever else the machine does.
double workedMilliseconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return 1000.0 * time.tv_sec + time.tv_nsec / 1e6;
}

/// The whole game in real time, as a phone runs it.
class RunningGame {
public:
    explicit RunningGame(const std::string& storage)
        : _desktop(platform::makeDesktopPlatform(_context, {.storageFolder = storage, .isOffscreen = true})) {
        _context.enter([&] {
            _context.set<Renderer>(make<Renderer>());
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

    void waitForScreen() {
        while (!canBeTouched()) turn();
    }

    void enterLevel() {
        _context.enter([this] {
            openLevelAtOnce(28);
            while (!loc()) _player->wait(0.1);
        });
        waitForScreen();
    }

    /// Does something, plays until a screen can be touched, and prints how long that took and the longest
    /// frame on the way.
    void measure(const std::string& what, const std::function<void(player::Player&)>& act) {
        _longest = 0;
        _worked = workedMilliseconds();
        _context.enter([&] { act(*_player); });
        const double start = _desktop.time->steady();
        waitForScreen();
        print(what, (_desktop.time->steady() - start) / 1000, "s");
        print(what + ", longest frame", _longest, "ms");
    }

    /// Milliseconds from asking for a level whose file isn't in memory to its board. No frame comes between.
    double timeToBoard(int levelNum) {
        const PackLevelLoadVO level{"MLP", levelNum};
        const Context::Entry entry{_context};
        const LevelsFileConfigVO file =
            *app()->levelsManager->configGetter()->config().fileOf("MLP", levelNum);
        return median(30, [&] {
            std::optional<LevelAnswer> answer;
            const auto loader = make<LevelToMemoryLoaderController>();
            loader->getLevelDataByNumAndPack(level, {file},
                                             always([&](const LevelAnswer& given) { answer = given; }));
            while (!answer) _desktop.time->deliver();
            GameLocation::createInstance({.level = answer->level});
            emptyBin();
        });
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
        const double before = std::exchange(_worked, workedMilliseconds());
        _longest = std::max(_longest, _worked - before);
        std::this_thread::sleep_for(
            std::chrono::duration<double, std::milli>(now + FRAME - _desktop.time->steady()));
    }

    Context _context;
    platform::DesktopPlatform _desktop;
    std::optional<player::Player> _player;
    double _last = _desktop.time->steady();
    double _worked = 0, _longest = 0;
};

}  // namespace

/// A new player's way from the start to the menu and the story, and into levels.
void screens() {
    const platform::ScratchFolder folder;
    const auto start = std::chrono::steady_clock::now();  // before there is a window
    RunningGame game(folder.path());
    print("start to the first picture",
          std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count(), "s");
    const auto playLevel = [](player::Player&) { openLevelAtOnce(28); };
    game.measure("from there to the menu", [](player::Player&) {});
    game.agreeToPrivacyNotice();
    game.measure("from Play to the story", [](player::Player& you) { you.tap("btn_play_main_menu"); });
    game.measure("from the story to a level", playLevel);
    game.measure("from level to level", playLevel);
}

/// The last level of a file of a thousand.
void openBoard() {
    const platform::ScratchFolder folder;
    RunningGame game(folder.path());
    game.waitForScreen();
    game.agreeToPrivacyNotice();
    game.enterLevel();
    print("board.open", game.timeToBoard(1000), "ms");
}

}  // namespace bench
