#pragma once
#include <map>
#include <optional>
#include <random>

#include "platform/App.h"
#include "tools/player/Player.h"

namespace player {

/// A drag; or, with both places the same, so many taps.
struct Gesture {
    Point from{}, to{};
    int taps = 1;
    bool isBackKey = false;  // in place of all that
};

/// Somebody who doesn't know what they do plays the game, from wherever it stands: taps, drags, presses back.
/// One seed always gives the same play. A dead end, and objects that pile up, are thrown.
class Monkey {
public:
    Monkey(Player& player, int seed) : _player(player), _dice(seed) {}

    // What only the holder of the device can do. Without them the monkey neither leaves nor quits.
    std::function<void(double seconds)> goAway;
    std::function<void()> launchAgain;
    /// Whether it also ends the program by force, now and then.
    bool isKilling = true;

    /// Tells what a sensible player would do now; it runs inside the game. By chance alone the monkey would
    /// hardly win a level, so for this share of its time it mostly does as it is told.
    std::function<std::optional<Gesture>()> adviser;
    double sense = 0.6;

    /// What must always be true: each runs inside the game after every act, and throws if it isn't.
    std::vector<std::function<void()>> checks;

    void play(double seconds);
    /// Drops its notes of what lived at each visit of a screen. They are all that grows in it.
    void forgetVisits() { _living.clear(); }

    /// How often something was done, or a place reached: "taps", "MainMenu/AndroidExitDialog".
    /// Of several dialogs the foremost counts.
    const std::map<std::string, int>& counts() const { return _counts; }

private:
    /// How many objects of each class lived, each time that a screen had come and stood without dialogs.
    struct Census {
        size_t visits = 0;
        std::map<std::string_view, std::vector<int>> counts;
    };

    void runChecks();
    void act();
    bool followAdvice();
    void wait(double seconds);
    void touch(int id, platform::FingerPhase phase, Point place);
    void tap(Point place);
    void tapBoth(Point one, Point other);
    void drag(Point from, Point to);
    void pressBack();
    bool answerQuestion();
    void leave();
    void kill();
    void launch();

    Point anywhere();
    Point target();
    /// A place on each thing that listens to touches, on the screen and under nothing else.
    std::vector<Point> targets();

    /// Whether the place, the move or a word is another than at the last look.
    bool look();
    void checkForDeadEnd();
    int controlCount();
    bool findsWayOn();
    void tapEverywhere();
    void countLiving(Census& census);
    void checkForLeaks() const;

    // The standard's distributions differ from one library to the next.
    int below(size_t count) { return static_cast<int>(_dice() % count); }
    double upTo(double most) { return most * below(10000) / 10000; }

    Player& _player;
    std::mt19937 _dice;
    double _played = 0, _lastChange = 0, _lastProgress = 0, _moodEnd = 0;  // seconds
    bool _isSensible = false;
    std::string _place, _progress, _words;
    std::map<std::string, int> _counts;
    std::map<std::string, Census> _living;  // by screen
};

}  // namespace player
