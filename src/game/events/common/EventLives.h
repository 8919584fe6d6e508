#pragma once
#include "core/EventSender.h"
#include "game/events/common/LivesRules.h"
#include "game/kit/views/Controller.h"

namespace game {

class BoostersModel;

/// The lives of an event's own levels. Its manager makes them once the saved state has been read, and keeps
/// them; travel has some for each place:
///     _lives = make<EventLives>([]() -> LivesRecord& { return appData()->buildEvent->lives; }, LIVES_RULES);
/// The record is asked for at each use, since a reset replaces it. Looking at lives changes nothing.
class EventLives : public Controller {
public:
    EventLives(std::function<LivesRecord&()> record, const LivesRules& rules)
        : _record(std::move(record)), _rules(rules) {}

    const LivesRules& rules() const { return _rules; }
    int count() const { return lives::count(current()); }
    int missing() const { return std::max(0, _rules.most - count()); }
    bool areFull() const { return missing() == 0; }
    /// All of them at once only when none is left.
    bool areForSale() const { return _rules.restore == LivesRules::ONE_BY_ONE ? !areFull() : count() <= 0; }
    bool areUnlimited() const { return unlimitedLeft() > 0; }
    // In milliseconds; 0 when there is nothing to wait for.
    double unlimitedLeft() const;
    double untilNext() const;
    double untilFull() const;

    /// Whenever the player may see something else than before.
    EventSender<> changed{this};
    /// The dialog about them, while it is open. There is only one.
    Weak<Object> shop;
    /// The place where the levels are played has opened.
    void onPlaceOpened();

    // A level, for `OwnLevels::start` and the booking of its end.
    /// Whether there is a life for it, which it holds from now on.
    bool reserve();
    void onWon();
    void onLost();

    /// Levels are free for so long, and all lives are back. Several times add up.
    void addUnlimited(int minutes);
    /// What this reward has of them begins when it has been shown. Call it before `addReward`.
    void beginAfter(BoostersModel* reward);

    // Each answers once, also when the player has gone elsewhere.
    bool canWatchVideo() const;
    void watchVideo(Callback<bool /*hasLife*/> done);
    /// Nobody pays for lives that have come back meanwhile. While the player pays for something else, nothing
    /// happens, nobody answers, and this gives false.
    bool refill(Callback<bool /*areFull*/> done);

protected:
    void build() override;

private:
    double now() const { return _rules.now().milliseconds; }
    LivesRecord current() const;
    void passTime(LivesRecord& record) const;
    void update();
    void change(const std::function<void(LivesRecord&)>& act);
    void waitForNext();
    void startUnlimited();
    void onWatched();
    void onPaid();

    std::function<LivesRecord&()> _record;
    const LivesRules _rules;
    bool _isPlayerHere = false;
    Ref<DelayedCall> _next;
    Weak<BoostersModel> _shownReward;
    Ref<Controller> _need;  // ends when no life is missing any more
};

}  // namespace game
