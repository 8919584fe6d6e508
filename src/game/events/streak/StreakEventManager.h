#pragma once
#include <span>

#include "game/calendar/IEventsManager.h"
#include "game/events/streak/StreakEventData.h"

namespace game {

/// The music box: while one of its windows is open, new levels that are won in a row bring up to three bombs
/// into the next one.
class StreakEventManager : public Object, public IEventsManager {
public:
    /// The counts at which there is one more bomb.
    static constexpr int CHECK_POINTS[] = {1, 3, 6};
    static constexpr int maxVictoriesCount = 6;
    /// Kinds of pieces, in the order in which they are placed.
    static std::span<const int> boostersByVictories(int count);

    static StreakEventManager* getInstance() { return singleton<StreakEventManager>(); }

    /// The window that is open for this player, or nothing.
    std::optional<StreakWindow> window() const;
    /// Nothing for whom no window will open.
    std::optional<Date> getEventStartDate() const;

    // Nothing counts before the player has been shown the event, in each window anew.
    bool isUserAllowed() const;
    bool isRunning() const { return IsEventReady() && isUserAllowed(); }
    void onIconShown();
    void onWelcomeShown();
    /// It is new, or the count has changed.
    bool isWelcomeDue() const;

    int victoriesCount() const;
    void setVictoriesCount(int count);
    std::span<const int> currentStreakBoosters() const;

    // A level, in this order. While it is played, the count is parked and the saved one is 0: ending the
    // program is no way around a loss.

    /// Whether the bombs would come along.
    bool isLevelAllowed(int levelNum) const;
    /// The bombs come onto the board.
    void parkVictories();
    /// Whether a streak would be lost with the running level.
    bool isAtStake() const;
    int victoriesAfterWin() const { return std::min(_victoriesCountBackup + 1, maxVictoriesCount); }
    void bookLoss() { bookResult(0); }
    void bookResult(int count);

private:
    void build() override;
    bool isReady() const override { return window().has_value(); }
    /// Whether he has come far enough, and it isn't switched off.
    bool isForPlayer() const;
    void refreshEventData() override;
    void resetEventData(StreakWindow window);

    std::optional<StreakEventData> _eventData;
    int _victoriesCountBackup = 0;
    bool _needToShowDialogAgain = false;
};

}  // namespace game
