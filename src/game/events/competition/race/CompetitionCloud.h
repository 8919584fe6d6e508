#pragma once
#include "game/events/competition/race/Standings.h"
#include "game/kit/views/Controller.h"

namespace game {

struct CompetitionProgressData;

/// The race's side of the server: it tells the player's points there, and brings the standings. A question
/// knows who has asked it for which race. What comes for another player or race is dropped, and a newer
/// question takes the place of an older one; but everybody who has asked is answered, once.
class CompetitionCloud : public Controller {
public:
    /// Whether standings have come. `limit` is the size of a group.
    void update(int limit, Callback<bool> done = {});
    /// For a device that knows of no points: what the server has of that race.
    void getCloudProgress(int race, Callback<Value> found);

    /// The last that have come. They are those of one race.
    struct Standings {
        int race = -1;
        double time = 0;  // of the race's clock, when they were asked for
        CompetitionPlayers players;
    };
    const Standings& leaders() const { return _leaders; }
    void forgetStandings() { _leaders = {}; }
    /// The server knows no such race.
    EventSender<> raceIsUnknown{this};

protected:
    bool hasEnded() const override { return true; }

private:
    struct Question {
        std::string player;
        int race, number;
        double time;
    };

    static Value request(int limit);
    void onReply(const Question& question, const Value& reply);
    void answer(const Question& question, bool hasCome);

    Standings _leaders;
    int _lastNumber = 0;
    std::vector<Callback<bool>> _askers;
};

}  // namespace game
