#pragma once
#include "game/calendar/IEventsManager.h"
#include "game/events/competition/race/RaceRun.h"
#include "game/kit/resources/ResourceLoadLibrary.h"

namespace game {

class BoostersModel;
class CompetitionCloud;
class EventBundle;

/// The race against other players: levels that are won anyway bring points, the best of a group get a chest,
/// and go up a league. `RaceRun` has its rules. Only a refresh ends a race.
class CompetitionManager : public Object, public IEventsManager {
public:
    static CompetitionManager* getInstance() { return singleton<CompetitionManager>(); }

    /// How the player stands now. A step on it would be lost, and so doesn't compile: see `change`.
    const RaceRun run() const;
    static CompetitionProgressData& progressData();
    /// One of its steps, and one save.
    void change(const std::function<void(RaceRun&)>& step);

    bool isAvailableBySettingsAndLevel() const;
    /// It runs, and its pictures are on the device.
    bool isEventAvailableAndAtlasReady() const;
    /// Its pictures; an empty set before they are on the device.
    ResourceLoadLibrary tableArt(std::string_view eventType) const;

    void activateIteration();
    void refreshAfterWelcome();
    /// A win counts for the race in which its level was begun, until that is settled.
    void addGrabbedResource(int race, int points);
    /// Whether the last level counts in the logs as one of the race.
    bool allowLoggingLastLevel() const;

    CompetitionCloud* cloud() const { return _cloud; }
    /// Fetches the standings, unless they are fresh, and opens the table. Without them the player stays.
    void showMainDialogWithData(Callback<> onFailed = {});
    /// Why it should open by itself. Who has seen it needs it no more.
    bool needToShowLeadersBySession = true, needToShowLeadersByPlace = false;

    /// Settles the race, in one save: its prize, the league, and room for the next race.
    struct Outcome {
        int chest = -1;
        Ref<BoostersModel> prize = {};  // granted. The counters wait for its flight
    };
    Outcome finishCurrentIteration();
    /// For a race that can't be shown any more.
    void settleUnseen();

    void merge(const Value& player, Value& update);
    void onMerged(const Value& update);

    /// Developers can stop the time by which races begin and end.
    std::optional<Date> PresetTime;
    /// And see what the server is told of races.
    bool areLogsShown = false;

private:
    void build() override;
    bool isReady() const override;
    void refreshEventData() override;
    void save() const;
    void readSettings();
    void onRaces();
    void endRace();
    void watchEnd();
    void onTimeOver();
    void fetchPictures();
    void updateCloudData();
    void askForForgottenRace();
    void cloudProgressReceived(int race, const Value& found);
    void onStandings();
    void askForLastStandings(Callback<bool> done);
    void onRaceUnknown();
    int getCorrectedPlayerPlace() const;

    Ref<CompetitionCloud> _cloud;
    Ref<EventBundle> _pieces, _coins;           // the pictures of both races
    std::pair<std::string, int> _lastAnswered;  // the player, and a race that was over when he came here
};

/// The short way to it.
inline CompetitionManager* theRace() { return CompetitionManager::getInstance(); }

}  // namespace game
