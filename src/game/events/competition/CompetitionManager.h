#pragma once
#include "core/Value.h"
#include "game/app/GameMode.h"
#include "game/calendar/IEventsManager.h"
#include "game/events/competition/CompetitionSaveData.h"
#include "game/kit/resources/ResourceLoadLibrary.h"

namespace game {

class BoostersModel;
class CompetitionCloud;
class EventBundle;
class TickTimer;
struct BoardSetup;
struct GiftBoosterData;
struct LevelData;

/// The race against other players: levels that are won anyway bring points, the best of a group get a chest,
/// and go up a league. The race that one has joined is kept until it is settled, whatever the server says
/// meanwhile; only a refresh ends it.
class CompetitionManager : public Object, public IEventsManager {
public:
    static CompetitionManager* getInstance() { return singleton<CompetitionManager>(); }

    static CompetitionProgressData& progressData();

    // What is on. All of it can be asked at any time, and changes nothing.

    /// The race that runs for this player: the one that was joined, or one to be joined.
    const CompetitionIterationConfig* config() const;
    const CompetitionIterationConfig* nexConfig() const;
    bool isAvailableBySettingsAndLevel() const;
    /// It runs, and its pictures are on the device.
    bool isEventAvailableAndAtlasReady() const;
    /// The joined one is over, and there are points to be settled.
    bool isEventEnded() const;
    double getTimeBeforeEnd() const;
    /// By which races begin and end. Developers can stop it.
    double getNowTime() const;
    double PresetTime = -1;
    bool isTimeKnown() const;

    /// Its pictures; an empty set before they are on the device.
    ResourceLoadLibrary tableArt(std::string_view eventType) const;
    std::string eventType() const;

    // Levels

    /// The piece that counts.
    int getElementId() const;
    bool isCollectingCoins() const;
    bool isHaveElementToGrab(int levelNum, const LevelData& level) const;
    /// Points for each piece or coin of a level that begins now.
    int getMultiplier(int levelNum, const LevelData& level) const;
    /// Whether it brings points now.
    bool isAvailableForCompetition(int levelNum, const LevelData& level) const;
    void tryToActivateEvent(int levelNum, const LevelData& level);
    void activateIteration();
    void prepareLevel(BoardSetup& setup) const;
    /// Whether the last level counts in the logs as one of the race.
    bool allowLoggingLastLevel() const;

    /// A win counts for the race in which its level was begun, until that is settled.
    void addGrabbedResource(int race, int points);
    void registerPlayedLevel(int levelNum, int gameMode, bool isLevelWon);
    int getLoseCount(int levelNum) const;
    /// The first level that was played for a race.
    void checkLevelStartedAt(int levelIncrement);
    int levelEventStartedAt();

    // The table

    CompetitionCloud* cloud() const { return _cloud; }
    /// Fetches the standings, unless they are fresh, and opens the table. Without them the player stays.
    void showMainDialogWithData(Callback<> onFailed = {});
    /// Whether it should open by itself.
    bool shouldLeaderboardOpen() const;
    void onTableShown() { _isNewSession = _hasPlaceChanged = false; }
    int getCorrectedPlayerPlace() const;
    /// What is won there in the player's league.
    std::vector<GiftBoosterData> getPrizeByPlace(int place) const;

    // The end

    /// Settles the race, in one save: its prize, the league, and room for the next race.
    struct Outcome {
        int chest = -1;
        Ref<BoostersModel> prize = {};  // granted. The counters wait for its flight
    };
    Outcome finishCurrentIteration();
    /// For a race that can't be shown any more.
    void settleUnseen();
    void updateAvatarReward(const AvatarRewardData& avatar);

    // The player's record
    void merge(const Value& player, Value& update);
    void onMerged(const Value& update);
    /// For two people on one device.
    Value putAway() const;
    void takeOut(const Value& kept);

    void refreshAfterWelcome();
    void clearSave();
    void clearAllSave();

protected:
    void build() override;

private:
    bool isReady() const override;
    void refreshEventData() override;
    static CompetitionSaveData& saved();
    static bool hasJoined();
    bool isRaceOver() const;
    void readSettings();
    void fetchRaces();
    void onRaces(const Value& rows);
    void endRace();
    void watchEnd();
    void fetchPictures();
    void updateCloudData();
    void cloudProgressReceived(int race, const Value& found);
    void ask(Callback<bool> done);
    void takeStandings();
    void askForLastStandings(Callback<bool> done);
    void onRaceUnknown();
    void dropRace();
    static void tellMap();

    std::vector<CompetitionIterationConfig> _races;  // of this run's last answer
    bool _isFetching = false, _isNewSession = true, _hasPlaceChanged = false;
    Ref<TickTimer> _countdown;
    Ref<CompetitionCloud> _cloud;
    Ref<EventBundle> _pieces, _coins;  // the pictures of both races
};

}  // namespace game
