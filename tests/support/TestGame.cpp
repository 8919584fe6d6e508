#include "tests/support/TestGame.h"

#include <gtest/gtest.h>

#include "core/Log.h"
#include "engine/Display.h"
#include "game/app/Application.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/start/Main.h"
#include "platform/FileStores.h"
#include "platform/desktop/DesktopFiles.h"
#include "tests/support/Places.h"

namespace game {

namespace {

constexpr double LONGEST_START = 30;    // seconds
constexpr double NOTICE_AT_REST = 1.5;  // seconds until it has dropped in, and the curtain is gone

}  // namespace

TestGame::TestGame() : _context(std::make_unique<Context>()) {
    setLogWriter([this](Level level, const std::string& line) {
        if (level == Level::ERROR) _errors.push_back(line);
    });
    device = newDevice();
}

TestGame::~TestGame() {
    setLogWriter({});
    for (const std::string& error : _errors) ADD_FAILURE() << error;
    _player.reset();
    device = {};
    _context.reset();
    emptyBin();
}

platform::FakePlatform TestGame::newDevice() {
    const auto device = platform::makeFakePlatform(*_context);
    device.files->setInstalled(make<platform::DesktopFiles>(test::contentFolder(), test::contentFolder()));
    return device;
}

void TestGame::useDisk(const std::string& storageFolder) {
    _storageFolder = storageFolder;
    platform::Files* files = make<platform::DesktopFiles>(test::contentFolder(), storageFolder);
    _context->set<platform::Files>(files);
    _context->set<platform::Stores>(make<platform::FileStores>(files, device.time));
}

void TestGame::launch() {
    play([this] {
        if (hasAcceptedPolicy) QZMobileUtils::savePPAcceptionDate();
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
    const auto ended = std::exchange(_context, std::make_unique<Context>());
    const auto before = std::exchange(device, newDevice());
    device.files->takeStorageOf(*before.files);
    device.time->setNow(before.time->now());
    device.device->change() = before.device->facts();
    if (!_storageFolder.empty()) useDisk(_storageFolder);
    launch();
}

void TestGame::acceptPolicy() {
    _player->waitFor("Agree");
    wait(NOTICE_AT_REST);
    _player->tap("Agree");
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
