/*
 * Hosts the whole game in one Context on a fake device, and moves its time by hand. launch puts
 * Main into the context and then makes the player, whose waits come back to turn: that moves the
 * device's clock, then the display, and empties the bin. Work that a test hands to play runs in
 * the same context, so global<…>() finds this game's objects. The use… calls change the device or
 * the context that launch will find, so they come before it. killAndLaunch replaces both, and
 * repeats the choices that a new context has lost.
 */
#include "tests/support/TestGame.h"

#include <gtest/gtest.h>

#include "core/Json.h"
#include "core/Log.h"
#include "engine/Display.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/editor/server/StandInLevelServer.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/screens/Gate.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/levels/OpenLevelAtOnce.h"
#include "game/map/dialogs/MapDialogs.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/ads/StandInAds.h"
#include "game/start/Main.h"
#include "platform/FileStores.h"
#include "platform/desktop/DesktopApp.h"
#include "platform/desktop/DesktopFiles.h"
#include "platform/desktop/DesktopHttp.h"
#include "platform/desktop/DeviceProfile.h"
#include "tests/support/Places.h"

namespace game {

namespace {

// Of the game's time, not the machine's: waitUntil adds it up in steps of 0.1, so it asks about
// 300 times before it gives up.
constexpr double LONGEST_WAIT = 30;     // seconds
constexpr double DIALOG_AT_REST = 1.5;  // seconds until it has dropped in, and the curtain is gone

/// The disk's, but for a developer's own settings, which may name real servers.
class TestFiles : public platform::DesktopFiles {
public:
    using DesktopFiles::DesktopFiles;

    // Under either root the file counts as absent, even if it lies in the folder.
    std::optional<platform::Bytes> read(platform::Root root, const platform::Path& path) const override {
        return path.text() == "settings.json" ? std::nullopt : DesktopFiles::read(root, path);
    }
};

/// The machine's, as long as the test's device has a network.
class RealNetwork : public platform::DesktopHttp {
public:
    explicit RealNetwork(const platform::FakePlatform& device)
        : DesktopHttp(device.time), _device(device.device) {}

    platform::Job send(const platform::Request& request, Callback<platform::Reply> done) override {
        // Asked anew at each send, so a test can cut the network in the middle of a game. Without
        // one an empty request goes out, and `done` is still handed on.
        return DesktopHttp::send(_device->isReachable() ? request : platform::Request{}, std::move(done));
    }

private:
    const Ref<platform::Device> _device;
};

std::string anotherDeviceId() {
    // Counts through the whole process, not per game: the first call gives "device-1", the next
    // "device-2", whichever TestGame asks.
    static int count = 0;
    return join("device-", ++count);
}

/// What is on a clock may hold it, and in a program that is ended nothing lets go.
void stopClocks(Context& game) {
    game.enter([] {
        const auto* display = global<Display>();
        // A game that ends before its launch may have no display yet.
        if (!display) return;
        display->clock()->clear();
        display->pathClock()->clear();
    });
}

}  // namespace

TestGame::TestGame(platform::FakeBackend* sharedBackend) : _context(std::make_unique<Context>()) {
    // Set before the device is made, so that errors from making it are collected too.
    setLogWriter([this](Level level, const std::string& line) {
        if (level == Level::ERROR) _errors.push_back(line);
    });
    device = newDevice(sharedBackend);
    // Two games on one backend need different ids, or the server would take them for the same
    // player.
    if (sharedBackend) device.device->change().uniqueId = anotherDeviceId();
}

// The order matters. The log writer holds `this`, so it goes first; then errors that nobody took
// become failures. The player goes before the context that its turns enter. The clocks are cleared
// while the context can still be entered, and the bin is emptied last, for what was let go on the
// way.
TestGame::~TestGame() {
    setLogWriter({});
    for (const std::string& error : _errors) ADD_FAILURE() << error;
    _player.reset();
    device = {};
    stopClocks(*_context);
    _context.reset();
    _window = nullptr;
    emptyBin();
}

platform::FakePlatform TestGame::newDevice(platform::FakeBackend* backend) {
    // Uses the context that is current by now, so killAndLaunch has to put the new one in place
    // before it calls this.
    const auto device = platform::makeFakePlatform(*_context, backend);
    device.files->setInstalled(make<TestFiles>(test::contentFolder(), test::contentFolder()));
    return device;
}

void TestGame::useDevice(const std::string& name) {
    const platform::DeviceProfile profile = platform::findDevice(name);
    device.device->change().screen = {profile.width, profile.height};
    device.device->change().dpi = profile.dpi;
}

void TestGame::useDisk(const std::string& storageFolder) {
    // Remembered because the two entries below live in the context, and are lost with it at
    // killAndLaunch.
    _storageFolder = storageFolder;
    platform::Files* files = make<TestFiles>(test::contentFolder(), storageFolder);
    _context->set<platform::Files>(files);
    _context->set<platform::Stores>(make<platform::FileStores>(files, device.time));
}

void TestGame::useLiveConfiguration() {
    const Value all =
        parseJson(device.files->read(platform::Root::INSTALL, "remote-values.json").value()).value();
    // Each top-level member becomes a text of its own: {"a": {"b": 1}} gives the key a with the
    // value {"b":1}.
    for (const auto& [key, value] : all.members()) device.remoteValues->values[key] = toJson(value);
}

void TestGame::useServer(const std::string& backendUrl) {
    _backendUrl = backendUrl;
    // Whole seconds of the machine's clock, as milliseconds. From here on the time moves with the
    // turns again.
    device.time->setNow(1000.0 * static_cast<double>(std::time(nullptr)));
    device.device->change().uniqueId = anotherDeviceId();
    connectToServer();
}

void TestGame::connectToServer() {
    const Value settings =
        Value::record({{"backendUrl", _backendUrl}, {"backendApplicationId", "winterglow"}});
    device.files->put(platform::Root::INSTALL, "settings.json", toJson(settings));
    // The network asks this very device whether it is reachable, so a new device needs a new one.
    _context->set<platform::Http>(make<RealNetwork>(device));
}

void TestGame::useGpu() {
    play([this] {
        // Takes the size of the screen as it is now: useDevice has to come before useGpu.
        const auto window = make<platform::DesktopApp>(device.time, device.device->facts().screen);
        // The window is opened before the Renderer is made, which draws with its GPU.
        window->open("Test", true);
        _window = window.get();
        _context->set<Renderer>(make<Renderer>());
    });
}

void TestGame::launch() {
    play([this] {
        // Seeded at each launch, so the same steps meet the same chances after a restart as well.
        singleton<RandomSource>()->seed(seed);
        beforeLaunch();
        if (hasAcceptedPolicy) QZMobileUtils::savePPAcceptionDate();
        if (hasAdverts) useStandInAds(device.ads);
        Config::CONFIG().hasCheats = hasCheats;
        useStandInLevelServer(device.backend);
        holdQuestionsBack();
        // All settings above are in place before Main is made, so that it starts with them. The
        // player comes after it, because it needs the display.
        Context::current().set<Main>(make<Main>());
        _player.emplace(global<Display>(), [this](double seconds) { turn(seconds); });
    });
}

void TestGame::holdQuestionsBack() {
    // Copied once per launch, whereas the rows below look at isAskedQuestions whenever they are
    // about to show.
    Config::CONFIG().notifications.autoregister = isAskedQuestions;
    for (MapDialog& row : MapDialogs::all())
        if (row.name == "rateUs" || row.name == "pushNotifications" || row.name == "socialConnect")
            row.tryToShow = [this, show = row.tryToShow](auto& map) { return isAskedQuestions && show(map); };
}

void TestGame::start() {
    launch();
    waitForFirstScreen();
}

void TestGame::waitForFirstScreen() {
    waitUntil([] { return global<Application>() && global<Application>()->wasLoadedToResponsiveState; },
              "the first screen");
}

void TestGame::waitUntil(const std::function<bool()>& isSo, std::string_view what) {
    // Asks before it waits: what is already so costs no time.
    for (double waited = 0; !_player->inGame(isSo); waited += 0.1) {
        if (waited > LONGEST_WAIT) throw Error(join("Waited in vain for ", what));
        wait(0.1);
    }
}

void TestGame::settle() {
    // Shared with the callback, which may still come after this method has thrown and its locals
    // are gone.
    const auto isLoaded = std::make_shared<bool>();
    play([&] { CommonLoad::whenUIIsLoaded(always([isLoaded] { *isLoaded = true; })); });
    waitUntil([&] { return *isLoaded && !global<Application>()->gate; }, "the curtain to go");
}

void TestGame::showScreen(Screen* screen) {
    settle();
    play([&] { global<Application>()->changeScreen(screen, false); });
    waitUntil([] { return !global<Application>()->screenManager->isChangingProcess(); }, screen->className());
}

void TestGame::openDialog(Dialog* dialog) {
    settle();
    play([&] { global<Application>()->screenManager->currentScreen->addDialog(dialog); });
    wait(DIALOG_AT_REST);
}

void TestGame::startLevel(int level) {
    settle();
    play([&] { openLevelAtOnce(level); });
    // Six turns in which the file can arrive. Without them settle might look before the curtain
    // has fallen, and return too early. A board that is handed over needs no such wait.
    wait(0.1);  // for its file
    settle();
}

void TestGame::startLevel(LevelData level) {
    settle();
    play([&] { openLevelAtOnce(std::move(level)); });
    settle();
}

void TestGame::killAndLaunch() {
    // playThrough runs the story inside the context that would be replaced here.
    if (_isInStory) throw Error("A story stands in the program that it would end: do it after playThrough");
    // The old context and device stay until the end of this method, so the old player still has
    // its display when launch replaces it. As locals they go in reverse order, the device first.
    const auto ended = std::exchange(_context, std::make_unique<Context>());
    stopClocks(*ended);
    const auto before = std::exchange(device, newDevice(device.backend));
    // Backend, stored files, time, facts of the device and remote values pass over. Whatever else
    // a test has set on the old device has to be set again.
    device.files->takeStorageOf(*before.files);
    device.time->setNow(before.time->now());
    device.device->change() = before.device->facts();
    device.remoteValues->values = before.remoteValues->values;
    // The window stays, but its Renderer belonged to the old context.
    if (_window) play([this] { _context->set<Renderer>(make<Renderer>()); });
    if (!_storageFolder.empty()) useDisk(_storageFolder);
    if (!_backendUrl.empty()) connectToServer();
    launch();
}

void TestGame::reinstallAndLaunch() {
    // Takes the storage of new, empty files, which killAndLaunch then carries over. The device
    // keeps its id, so the server still knows it.
    device.files->takeStorageOf(*make<platform::FakeFiles>(device.time));
    killAndLaunch();
}

void TestGame::acceptPolicy() {
    _player->waitFor("Agree");
    // The button can be found while the notice is still dropping in, and a tap has to hit it at
    // rest.
    wait(DIALOG_AT_REST);
    _player->tap("Agree");
}

void TestGame::wait(double seconds) { _player->wait(seconds); }

void TestGame::goAway(double seconds) {
    play([this] {
        device.app->loseFocus();
        device.app->enterBackground();
    });
    // One leap without turns: the display learns of the time away after the return.
    device.time->advance(1000 * seconds);
    play([this] {
        device.app->enterForeground();
        device.app->gainFocus();
    });
}

std::vector<std::string> TestGame::dialogs() {
    return play([] {
        const Screen* screen = global<Application>()->screenManager->currentScreen;
        // Between screens there may be none, which counts as no dialogs.
        return screen ? screen->getDialogClassesNames() : std::vector<std::string>();
    });
}

void TestGame::enter(const std::function<void()>& work) {
    _context->enter(work);
    // Whatever the work made and nobody holds is gone after this.
    emptyBin();
}

void TestGame::playThrough(const std::function<void()>& story) {
    _isInStory = true;
    _player->inGame(story);
    _isInStory = false;
}

void TestGame::turn(double seconds) {
    // As the limit for one upload it is so large that pictures needn't be spread over several
    // turns.
    constexpr double ALL_THERE_IS = 60'000;  // milliseconds
    if (_window)
        _context->enter([] {
            if (global<Renderer>()) global<Renderer>()->upload(ALL_THERE_IS);
        });
    // A story never leaves the game, which saves when it is left.
    if (_isInStory) _context->enter([this] { _context->leaving.dispatch(); });
    // Moved before the display, so that code run by this turn already reads the new time. A turn
    // of 1/60 second adds about 16.7 milliseconds.
    device.time->advance(1000 * seconds);
    if (device.app->isInForeground()) _context->enter([&] { global<Display>()->advance(seconds); });
    _context->enter([] { emptyBin(); });
    // Comes last, when the turn's work and its writes are done.
    if (turned) turned();
}

}  // namespace game
