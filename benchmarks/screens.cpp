#include <ctime>
#include <filesystem>
#include <thread>

#include "benchmarks/Bench.h"
#include "engine/Display.h"
#include "platform/desktop/DesktopPlatform.h"
#include "project/app/Application.h"
#include "project/app/CommonLoad.h"
#include "project/app/Main.h"
#include "project/managers/resources/ResourceMapper.h"
#include "project/screen/ScreenManager.h"
#include "project/screen/gate/Gate.h"

namespace bench {

namespace {

using namespace game;

/// Loads as much as a level does.
class LoadingScreen : public Screen {
public:
    LoadingScreen() : Screen(ScreenNames::LEVEL_SCREEN) {}

    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override {
        return {ResourceMapper::createCommonLibrary(), createResourceForBack(),
                ResourceMapper::createBigBoosterLibrary()};
    }
    void add() override {
        Screen::add();
        createBackGround();
        CommonLoad::assignCommonAtlas();
    }
};

/// The time that the main thread itself has worked, whatever else the machine does.
double workedMilliseconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return 1000.0 * time.tv_sec + time.tv_nsec / 1e6;
}

using Moment = std::chrono::steady_clock::time_point;
Moment now() { return std::chrono::steady_clock::now(); }

/// The whole game in real time, as a phone runs it.
class RunningGame {
public:
    explicit RunningGame(const std::string& storage)
        : _desktop(platform::makeDesktopPlatform(_context, {.storageFolder = storage, .isOffscreen = true})) {
        _context.enter([&] {
            _context.set<Renderer>(make<Renderer>());
            _context.set<Main>(make<Main>());
        });
    }

    /// Plays until something is so, and prints how long that took and the longest turn on the way.
    void playUntil(const std::string& what, const std::function<bool()>& isSo, Moment start = now()) {
        double longest = 0;
        for (bool isOver = false; !isOver;) {
            const double before = workedMilliseconds();
            turn();
            longest = std::max(longest, workedMilliseconds() - before);
            _context.enter([&] { isOver = isSo(); });
            if (!isOver) std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
        print(what, std::chrono::duration<double>(now() - start).count(), "s");
        print(what + ", longest turn", longest, "ms");
    }

    void play(const std::function<void()>& work) { _context.enter(work); }

private:
    void turn() {
        _desktop.time->deliver();
        const double now = _desktop.time->steady();
        _context.enter([&] {
            auto* display = global<Display>();
            display->advance((now - _last) / 1000);
            display->draw();
        });
        _last = now;
        emptyBin();
    }

    Context _context;
    platform::DesktopPlatform _desktop;
    double _last = _desktop.time->steady();
};

}  // namespace

/// From the start to the menu, and on to a screen as large as a level.
void screens() {
    const auto folder = std::filesystem::temp_directory_path() / "winterglow-bench-screens";
    std::filesystem::remove_all(folder);
    {
        const Moment start = now();  // before there is a window
        RunningGame game(folder);
        game.playUntil(
            "start to the first picture", [] { return true; }, start);
        const auto isOpen = [] {
            const auto* app = global<Application>();
            return app && app->screenManager->currentScreen && !app->gate;
        };
        game.playUntil("start to the menu", isOpen, start);
        game.play([] {
            Application* app = Application::instance();
            app->changeScreen(make<LoadingScreen>());
            app->gate->changeScreenManually = true;
            app->gate->changeEventManual.addListener(
                on(app, [app] { app->commonLoad->loadUI(on<&Gate::startChangingScreen>(app->gate.get())); }));
        });
        game.playUntil("from the menu to a level", isOpen);
        game.play([] { Application::instance()->changeScreen(make<LoadingScreen>()); });
        game.playUntil("from level to level", isOpen);
    }
    std::filesystem::remove_all(folder);
}

}  // namespace bench
