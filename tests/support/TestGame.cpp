#include "tests/support/TestGame.h"

#include <gtest/gtest.h>

#include "core/Log.h"
#include "engine/Display.h"
#include "platform/desktop/DesktopFiles.h"
#include "project/app/Application.h"
#include "project/app/Main.h"

namespace game {

namespace {

constexpr double LONGEST_START = 30;  // seconds

/// Files of the storage folder, put where another device finds them.
void copyFiles(platform::Files* from, const platform::Path& folder, platform::FakeFiles* to) {
    for (const auto& [name, stat] : from->list(platform::Root::STORAGE, folder)) {
        const platform::Path path = folder / name.c_str();
        if (stat.isFolder)
            copyFiles(from, path, to);
        else
            to->put(platform::Root::STORAGE, path, *from->read(platform::Root::STORAGE, path));
    }
}

}  // namespace

TestGame::TestGame() {
    setLogWriter([this](Level level, const std::string& line) {
        if (level == Level::ERROR) _errors.push_back(line);
    });
    connect();
}

TestGame::~TestGame() {
    setLogWriter({});
    for (const std::string& error : _errors) ADD_FAILURE() << error;
}

void TestGame::connect() {
    _context.emplace();
    device = platform::makeFakePlatform(*_context);
    device.files->setInstalled(make<platform::DesktopFiles>(WINTERGLOW_CONTENT, WINTERGLOW_CONTENT));
}

void TestGame::launch() {
    play([this] {
        Context::current().set<Main>(make<Main>());
        _player.emplace(global<Display>(), [this](double seconds) { turn(seconds); });
    });
}

void TestGame::start() {
    launch();
    waitForFirstScreen();
}

void TestGame::waitForFirstScreen() {
    const auto isReady = [this] {
        bool isReady = false;
        play([&] { isReady = global<Application>() && global<Application>()->wasLoadedToResponsiveState; });
        return isReady;
    };
    for (double waited = 0; !isReady(); waited += 0.1) {
        ASSERT_LT(waited, LONGEST_START) << "No screen has come";
        wait(0.1);
    }
}

void TestGame::killAndLaunch() {
    const platform::FakePlatform before = device;
    _player.reset();
    connect();
    copyFiles(before.files, ".", device.files);
    launch();
}

void TestGame::wait(double seconds) { _player->wait(seconds); }

void TestGame::goAway(double seconds) {
    play([this] {
        device.app->loseFocus();
        device.app->enterBackground();
    });
    device.time->advance(1000 * seconds);
    play([this] {
        device.app->enterForeground();
        device.app->gainFocus();
    });
}

void TestGame::play(const std::function<void()>& work) {
    _context->enter(work);
    emptyBin();
}

void TestGame::turn(double seconds) {
    device.time->advance(1000 * seconds);
    if (device.app->isInForeground()) _context->enter([&] { global<Display>()->advance(seconds); });
    emptyBin();
}

}  // namespace game
