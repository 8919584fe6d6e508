#pragma once
#include <map>
#include <random>

#include "game/app/GameMode.h"
#include "tests/support/TestGame.h"

namespace game {

/// Somebody who comes every evening and wins so many new levels, and half as many of events, two at least.
/// How probable a win is tell the levels' ledgers; all that he is given is the game's own. He buys nothing,
/// and watches no advert.
class SteadyPlayer {
public:
    explicit SteadyPlayer(double levelsADay);

    void playDay();

    struct Income {
        double diamonds = 0, boosters = 0;
        double hours = 0;  // of boosters that are free for a time

        void add(const Income& other, double times = 1) {
            diamonds += other.diamonds * times;
            boosters += other.boosters * times;
            hours += other.hours * times;
        }
    };
    std::map<std::string, Income> incomes;  // by their source in the logs
    int defeats = 0;
    int videos = 0;  // that he could have watched, each for a diamond

    /// How far he has come in a run of an event.
    struct Way {
        int done = 0, all = 0;  // steps
        int days = 0;           // until the last one that is done
        int firstDay = 0;
    };
    using Ways = std::map<std::string, Way>;
    std::map<std::string, Ways> ways;  // of each event, by what tells its runs apart

private:
    void come();
    void takePart();

    bool tryLevel(double chance);
    void winNewLevel();
    void book(int losses, GameMode::Mode mode);

    bool winLevelOfEvent();
    bool travel();
    bool build();
    bool explore();

    void takePresents();
    void countVideos(int defeatsToday);
    void note(const std::string& event, const std::string& run, int done, int all);
    void readLogs();
    static Income turnOf(int wheel);

    const double _levelsADay;
    double _newLevels = 0, _eventLevels = 0;  // that he will still win today
    int _day = 0;
    std::mt19937 _chance{1};
    TestGame _game;
};

}  // namespace game
