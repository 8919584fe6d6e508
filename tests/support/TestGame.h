#pragma once
#include <functional>
#include <optional>
#include <stdexcept>

#include "core/Context.h"
#include "game/app/Framework.h"
#include "platform/fake/FakePlatform.h"
#include "tools/player/Player.h"

namespace game {

class Dialog;
class Main;
class Screen;
struct LevelData;

/// The whole game on a device in the hands of a test. Time stands still until the test moves it on:
///     TestGame game;
///     game.start();
///     game->tap("Play");
///     game.wait(2);
class TestGame {
    core::Ref<core::Object> _window;          // of the GPU, which has to outlive all pictures
    std::unique_ptr<core::Context> _context;  // it has to outlive the device

public:
    /// It plays against a stand-in backend of its own, or as another device against `other.device.backend`.
    explicit TestGame(platform::FakeBackend* sharedBackend = nullptr);
    ~TestGame();
    TestGame(const TestGame&) = delete;
    TestGame& operator=(const TestGame&) = delete;

    /// What the game finds outside. Change it before the start, or whenever a player could.
    platform::FakePlatform device;
    /// Whether the player has agreed to the privacy policy before the program starts. If not, the notice
    /// asks.
    bool hasAcceptedPolicy = true;
    /// Whether the game asks by itself for a rating, for leave to remind, and to connect with friends. Most
    /// tests would only have to close all that.
    bool isAskedQuestions = false;
    /// Whether it has a key for adverts, so that they come where the configuration has them.
    bool hasAdverts = false;
    /// Whether it has the developers' menu and keys.
    bool hasCheats = false;
    /// Comes before each start of the program, as for an event of the test's own: `addEvent(card)`.
    std::function<void()> beforeLaunch = [] {};
    /// Of all that the game leaves to chance.
    int seed = 1;

    /// Before the start: the screen is that of a device with such a name, as in `./play --device tablet`.
    void useDevice(const std::string& name);
    /// Before the start: the game draws, off-screen, so that `global<Display>()->picture()` shows it.
    void useGpu();
    /// Before the start: files are real ones in this folder, in place of those of `device`.
    void useDisk(const std::string& storageFolder);
    /// Before the start: the configuration is that of content/live/, as players get it. Otherwise it is
    /// empty.
    void useLiveConfiguration();
    /// Before the start: the game plays against a real server, by the machine's clock, on a device that no
    /// other test has. An answer takes no time of the game.
    void useServer(const std::string& backendUrl);

    /// Starts the program, and waits until the first screen can be played.
    void start();
    /// Either of it alone.
    void launch();
    void waitForFirstScreen();
    /// The program is ended at once, as by a device that needs the memory, and starts anew. Files stay.
    void killAndLaunch();
    /// The same, but the files are gone.
    void reinstallAndLaunch();

    /// Waits for the privacy notice, and agrees.
    void acceptPolicy();

    // Short cuts, from a game that has started. Each waits until what it has brought up stands.

    /// The curtain is gone, and the pictures of the interface are there.
    void settle();
    template <typename T, typename... Arguments>
    Ref<T> show(const Arguments&... arguments) {
        const Ref<T> screen = _player->inGame([&] { return Ref<T>(make<T>(arguments...)); });
        showScreen(screen);
        return screen;
    }
    template <typename T, typename... Arguments>
    Ref<T> open(const Arguments&... arguments) {
        const Ref<T> dialog = _player->inGame([&] { return Ref<T>(make<T>(arguments...)); });
        openDialog(dialog);
        return dialog;
    }
    /// As a player who has won all levels before it.
    void startLevel(int level);
    /// The same with a board of the test's own. Without a number it is one that has no lesson.
    void startLevel(LevelData level);

    /// A turn of the game after the other, 60 a second. In the background only timers go on.
    void wait(double seconds);
    /// Called at the end of each turn.
    std::function<void()> turned;
    /// Goes to the background and comes back.
    void goAway(double seconds);
    /// Runs a piece of the game's own code, and gives back what that gives. An object must come as a `Ref`,
    /// unless somebody in the game keeps it.
    template <typename Work>
    auto play(Work&& work) {
        if constexpr (std::is_void_v<decltype(work())>) {
            enter(work);
        } else {
            std::optional<std::decay_t<decltype(work())>> result;
            enter([&] { result.emplace(work()); });
            if (!result) throw std::runtime_error("The game threw instead of answering");
            return std::move(*result);
        }
    }

    /// Runs a story that waits and taps, and speaks to the game's code in between, without a `play` for each
    /// line. It can't end the program.
    void playThrough(const std::function<void()>& story);

    /// The player's eyes and fingers.
    player::Player* operator->() { return &*_player; }
    player::Player& operator*() { return *_player; }

    /// The classes of the open dialogs, oldest first.
    std::vector<std::string> dialogs();

    /// What developers were told of as errors. A test that ends with some fails: take those that it expects.
    std::vector<std::string> takeErrors() { return std::exchange(_errors, {}); }

private:
    platform::FakePlatform newDevice(platform::FakeBackend* backend);
    void connectToServer();
    void holdQuestionsBack();
    void enter(const std::function<void()>& work);
    void turn(double seconds);
    void showScreen(Screen* screen);
    void openDialog(Dialog* dialog);
    void waitUntil(const std::function<bool()>& isSo, std::string_view what);

    std::string _storageFolder;             // "" without a disk
    std::string _backendUrl;                // "" without a real server
    std::optional<player::Player> _player;  // a new one with each launch, at the same address
    std::vector<std::string> _errors;
    bool _isInStory = false;
};

}  // namespace game
