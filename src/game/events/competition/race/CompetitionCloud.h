#pragma once
#include "core/Time.h"
#include "game/events/competition/race/RaceConfig.h"
#include "game/events/competition/race/Standings.h"
#include "game/kit/views/Controller.h"

namespace game {

/// The race's side of the server: it brings the list of races, tells the player's points there, and brings
/// the standings. A question about points knows who has asked it for which race. What comes for another
/// player or race is dropped, and a newer question takes the place of an older one; but everybody who has
/// asked is answered, once.
class CompetitionCloud : public Controller {
public:
    /// This one and the next, by their start. None before they have come in this run of the game.
    const std::vector<CompetitionIterationConfig>& races() const { return _races; }
    void fetchRaces();
    EventSender<> racesCame{this};

    /// Answers whether standings have come.
    void update(Callback<bool> done = {});
    /// For a device that knows of no points: what the server has of that race.
    void getCloudProgress(int race, Callback<Value> found);

    /// The last that have come. They are those of one race.
    struct Standings {
        int race = -1;
        Date time{0};  // when they were asked for
        CompetitionPlayers players;
    };
    const Standings& leaders() const { return _leaders; }
    void forgetStandings() { _leaders = {}; }

    /// Before those who have asked are answered.
    EventSender<> standingsCame{this};
    /// The server knows no such race.
    EventSender<> raceIsUnknown{this};

protected:
    bool hasEnded() const override { return true; }

private:
    struct Question {
        std::string player;
        int race, number;
        Date time;
    };

    void onRaces(const Value& rows);
    static Value request();
    void onReply(const Question& question, const Value& reply);
    void answer(const Question& question, bool hasCome);

    std::vector<CompetitionIterationConfig> _races;
    bool _isFetching = false;
    Standings _leaders;
    int _lastNumber = 0;
    std::vector<Callback<bool>> _askers;
};

}  // namespace game
