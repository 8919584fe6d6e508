#pragma once
#include "game/app/saves/SavedSlice.h"
#include "game/calendar/IEventsManager.h"
#include "game/events/seasonPass/look/PassLook.h"
#include "game/events/seasonPass/season/PassBar.h"
#include "game/events/seasonPass/season/PassLadders.h"
#include "game/events/seasonPass/season/SeasonsOfPlayer.h"

namespace game {

/// The season pass: a ladder of prizes, which every new level leads up. This brings the player's seasons
/// together with the calendar and the saved state; the rules are theirs.
class SeasonPassFeatureManager : public SavedSlice<SeasonPassFeatureManager>, public IEventsManager {
public:
    SeasonPassFeatureManager();
    static SeasonPassFeatureManager* getInstance() { return singleton<SeasonPassFeatureManager>(); }

    const SeasonPassFeatureConfig& config() const { return _config; }
    /// Who changes any of them calls `save`.
    SeasonsOfPlayer& seasons() { return _seasons; }
    Season& season() { return _seasons.running; }
    void save();
    /// Nothing for a season whose look nobody has drawn.
    const PassLook* look() const { return PassLook::find(_seasons.running.progress.typeId); }

    /// Whether it can be played and seen.
    bool isRunning() const { return IsEventReady() && !isOver(); }
    /// By the server's clock: a player's wrong one neither ends a season nor begins the next.
    bool isOver() const;
    /// The server's may be wrong, too, so that seasons come and go. A day's difference tells.
    bool areClocksAlike() const;
    /// By the device's clock, for countdowns. Nothing as long as nobody knows the time.
    std::optional<Date> end() const;

    /// In place of the running season, which keeps what it has.
    void begin(int iteration, const std::string& typeId);
    /// What somebody had when he was here last.
    void takeOut(const Value& kept);
    /// It was over, gave way to the next, or was switched off: whatever shows it closes.
    EventSender<> seasonClosed{this};
    /// The ladder has other prizes, or was paid for on another device.
    EventSender<> seasonChanged{this};

    // Levels.

    /// At stake in the running one.
    int pointsOfThisTry() const;
    Value noteWin(bool isNewLevel) const;
    void bookWin(const Value& note);
    struct BookedWin {
        PassCounterBefore before;
        int points = 0;
    };
    /// For the dialog after it, once. Nothing when it could bring nothing.
    std::optional<BookedWin> takeBookedWin() { return std::exchange(_bookedWin, {}); }
    int lastReceivedPoints = 0;  // by the bank, from the last win
    /// Another level begins.
    void forgetWin();
    /// For the logs; -1 outside a running pass.
    int getCurrentSegment() const;
    bool areLogsShown = false;  // to developers, who see what the server is told of prizes

private:
    void read() override;
    void clear() override;

    bool isReady() const override;
    void refreshEventData() override;
    bool isTimeKnown() const;
    bool hasBegun() const;
    void takeConfig();
    void followConfig(bool isNew);
    void takeTerms();
    void countDown();
    void fetchArt();
    void onTimerExpired();

    // As they are saved. `save` brings them up to date.
    Value seasonPassUserProgressData, seasonPassConfig, seasonPassSegmentsConfig, seasonPassEnded;
    std::vector<std::string> seasonPassAvatarIds;  // of older games
    int seasonPassCoins = 0;
    bool seasonPassTutorialShown = false, seasonPassCoinsPendingUpdate = false;

    SeasonPassFeatureConfig _config;
    PassLadders _ladders;
    SeasonsOfPlayer _seasons;
    std::optional<BookedWin> _bookedWin;
};

/// The short way to it.
inline SeasonPassFeatureManager* theSeasonPass() { return SeasonPassFeatureManager::getInstance(); }

}  // namespace game
