#pragma once
#include <map>

#include "game/app/saves/SavedSlice.h"
#include "game/calendar/EventBundle.h"
#include "game/calendar/IEventsManager.h"
#include "game/calendar/TickTimer.h"
#include "game/events/seasonPass/look/PassLook.h"
#include "game/events/seasonPass/season/PassBar.h"

namespace game {

struct PurchaseRequest;

/// The season pass: a ladder of prizes, which every new level leads up. This keeps the running season, and
/// the last one until all that it owes is paid; the rules are the season's own.
class SeasonPassFeatureManager : public SavedSlice<SeasonPassFeatureManager>, public IEventsManager {
public:
    SeasonPassFeatureManager();
    static SeasonPassFeatureManager* getInstance() { return singleton<SeasonPassFeatureManager>(); }

    /// Who changes it calls `save`.
    Season& season() { return _season; }
    std::optional<Season>& lastSeason() { return _lastSeason; }
    /// It owes nothing any more, on none of the player's devices.
    void closeLastSeason();
    void save();

    /// Whether it can be played and seen.
    bool isRunning() const { return IsEventReady() && !isOver(); }
    /// By the server's clock: a player's wrong one neither ends a season nor begins the next.
    bool isOver() const;
    double timeLeft() const;  // milliseconds
    /// By the device's clock, for countdowns. Nothing as long as nobody knows the time.
    std::optional<Date> end() const;
    /// It was over, gave way to the next, or was switched off: whatever shows it closes.
    EventSender<> seasonClosed{this};
    /// The ladder has other prizes, or was paid for on another device.
    EventSender<> seasonChanged{this};

    // Its art comes from a bundle.

    /// Nothing for a season whose look nobody has drawn.
    const PassLook* look() const { return PassLook::find(_season.progress.typeId); }
    std::string titleOf(const PassLook& look) const;
    /// Over prizes that he hasn't taken.
    std::string unclaimedTitleOf(const PassLook& look) const;
    EventBundle* bundleOf(const PassLook& look);
    /// Of a dialog: all that is in the bundle. Over a level there is room for half its size only.
    ResourceLoadLibrary artOf(const PassLook& look);
    /// Of a small set that comes with the game: "map" or "level".
    static ResourceLoadLibrary smallArt(std::string_view set);

    // Levels.

    bool countsAtLevel(int levelNum) const;
    /// At stake in the running level.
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
    /// For the logs; -1 outside a running pass.
    int getCurrentSegment() const;

    // Coins, which wait for the welcome when they come earlier.

    void addCoins(int amount);
    void applyCollectedCoins();

    /// The lesson is given once in a player's life.
    bool tutorialCompleted() const;
    void saveTutorialStepCompleted(int step);

    // What was paid for, here or on another device.

    static Value contents();
    bool onPurchased(const PurchaseRequest& request);
    void merge(const Value& player, Value& update);
    void onMerged(const Value& update);

    // Two people on one device.

    Value putAway() const;
    void takeOut(const Value& kept);

    /// The avatars are only lent.
    static void takeAvatarsBack();

    void read() override;
    void clear() override;

    Value seasonPassUserProgressData, seasonPassConfig, seasonPassSegmentsConfig, seasonPassEnded;
    std::vector<std::string> seasonPassAvatarIds;  // of older games
    int seasonPassCoins = 0;
    int seasonPassSettled = 0;  // the last season that was, here or on another device
    bool seasonPassTutorialShown = false, seasonPassCoinsPendingUpdate = false;

private:
    bool isReady() const override;
    void refreshEventData() override;
    bool isTimeKnown() const;
    bool hasBegun() const;

    void takeConfig();
    void takeLadder();
    void begin(int iteration, const std::string& typeId);
    void restartCountdown();
    void onCountdownOver();
    static void showOnMap();
    Season* seasonBy(int iteration);
    bool mergeSeason(const Value& pass, Value& out);
    void follow(const SeasonPassUserProgressData& elsewhere);
    void followLast(const SeasonPassUserProgressData& elsewhere);
    bool mergeCoins(const Value& pass, Value& out);

    SeasonPassFeatureConfig _config;
    Season _season;
    std::tuple<Value, std::string, int> _takenLadder;  // with the season that it was taken for
    bool _hasNewLadder = false;                        // which isn't saved yet
    std::optional<Season> _lastSeason;
    std::optional<BookedWin> _bookedWin;
    std::map<std::string_view, Ref<EventBundle>> _bundles;
    Ref<TickTimer> _countdown;
    bool _wasRunning = false;
};

}  // namespace game
