#pragma once
#include <functional>
#include <optional>

#include "core/Context.h"
#include "platform/fake/FakePlatform.h"
#include "tools/player/Player.h"

namespace game {

class Main;

/// The whole game on a device in the hands of a test. Time stands still until the test moves it on:
///     TestGame game;
///     game.start();
///     game->tap("Play");
///     game.wait(2);
class TestGame {
    std::unique_ptr<core::Context> _context;  // first, because it has to outlive the device

public:
    TestGame();
    ~TestGame();
    TestGame(const TestGame&) = delete;
    TestGame& operator=(const TestGame&) = delete;

    /// What the game finds outside. Change it before the start, or whenever a player could.
    platform::FakePlatform device;
    /// Whether the player has agreed to the privacy policy before the program starts. If not, the notice
    /// asks.
    bool hasAcceptedPolicy = true;

    /// Before the start: files are real ones in this folder, in place of those of `device`.
    void useDisk(const std::string& storageFolder);

    /// Starts the program, and waits until the first screen can be played.
    void start();
    /// Either of it alone.
    void launch();
    void waitForFirstScreen();
    /// The program is ended at once, as by a device that needs the memory, and starts anew. Files stay.
    void killAndLaunch();

    /// Waits for the privacy notice, and agrees.
    void acceptPolicy();

    /// A turn of the game after the other, 60 a second. In the background only timers go on.
    void wait(double seconds);
    /// Goes to the background and comes back.
    void goAway(double seconds);
    /// Runs a piece of the game's own code.
    void play(const std::function<void()>& work);

    /// The player's eyes and fingers.
    player::Player* operator->() { return &*_player; }

    /// What developers were told of as errors. A test that ends with some fails: take those that it expects.
    std::vector<std::string> takeErrors() { return std::exchange(_errors, {}); }

private:
    platform::FakePlatform newDevice();
    void turn(double seconds);

    std::string _storageFolder;  // "" without a disk
    std::optional<player::Player> _player;
    std::vector<std::string> _errors;
};

}  // namespace game
