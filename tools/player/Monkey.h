#pragma once
#include <map>
#include <random>

#include "platform/App.h"
#include "tools/player/Player.h"

namespace player {

/// Somebody who doesn't know what they do plays the game, from wherever it stands: taps, drags, presses back.
/// One seed always gives the same play. A dead end, and objects that pile up, are thrown.
class Monkey {
public:
    Monkey(Player& player, int seed) : _player(player), _dice(seed) {}

    // What only the holder of the device can do. Without them the monkey neither leaves nor quits.
    std::function<void(double seconds)> goAway;
    std::function<void()> launchAgain;

    /// What must always be true: each runs inside the game after every act, and throws if it isn't.
    std::vector<std::function<void()>> checks;

    void play(double seconds);

    /// How often something was done, or a place reached: "taps", "MainMenu/AndroidExitDialog".
    const std::map<std::string, int>& counts() const { return _counts; }

private:
    void act();
    void wait(double seconds);
    void touch(int id, platform::FingerPhase phase, Point place);
    void tap(Point place);
    void tapBoth(Point one, Point other);
    void drag(Point from, Point to);
    void pressBack();
    bool answerQuestion();
    void leave();
    void launch();

    Point anywhere();
    Point target();
    /// A place on each thing that listens to touches and lies under nothing else.
    std::vector<Point> targets();

    /// Whether the place or a text is another than at the last look.
    bool look();
    int controlCount();
    bool findsWayOn();
    void tapEverywhere();
    void checkForLeaks() const;

    // The standard's distributions differ from one library to the next.
    int below(size_t count) { return static_cast<int>(_dice() % count); }
    double upTo(double most) { return most * below(10000) / 10000; }

    Player& _player;
    std::mt19937 _dice;
    double _played = 0, _lastChange = 0;  // seconds
    std::string _place;
    std::vector<std::string> _texts;
    std::map<std::string, int> _counts;
    /// By screen: how many objects lived each time that it had come, and stood without dialogs.
    std::map<std::string, std::vector<int>> _living;
};

}  // namespace player
