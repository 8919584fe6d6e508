/*
 * Keeps the player's progress in a build event and joins it with a record from elsewhere without
 * losing what either has reached. join() first settles which run of the event counts, then merges
 * currency, flags, things and bought days, each by its own rule. Clearing the progress raises
 * timesBegunAnew, and by that number join() tells a new run from an old one.
 */
#include "game/events/build/progress/BuildEventData.h"

#include "game/kit/tools/MathUtils.h"

namespace game {

namespace {

// Takes the larger of each listed member: for a flag that means set if either has it, for a date
// the later one.
template <auto... FIELDS>
void takeLarger(BuildEventProgress& ours, const BuildEventProgress& theirs) {
    ((ours.*FIELDS = std::max(ours.*FIELDS, theirs.*FIELDS)), ...);
}

// A record whose total is below what is in hand counts as having earned at least that, which keeps
// spentIn() from going below zero.
int earnedIn(const BuildEventProgress& progress) {
    return std::max(progress.totalCurrency, progress.currencyCount);
}
int spentIn(const BuildEventProgress& progress) { return earnedIn(progress) - progress.currencyCount; }

}  // namespace

// A thing not yet known is added; a known one can only rise, so an older state changes nothing.
void BuildEventProgress::raise(int objectId, int state) {
    const auto saved = std::ranges::find(upgradeObjects, objectId, &BuildEventUpgradeObjData::id);
    if (saved == upgradeObjects.end())
        upgradeObjects.push_back({objectId, state});
    else
        saved->openStateId = std::max(saved->openStateId, state);
}

void BuildEventProgress::join(const BuildEventProgress& elsewhere, Date end) {
    using Progress = BuildEventProgress;
    // Progress from an earlier run is ignored, or it would bring back what was cleared. A later
    // run replaces ours whole, and the steps below then join like with like.
    if (elsewhere.timesBegunAnew < timesBegunAnew) return;
    if (elsewhere.timesBegunAnew > timesBegunAnew) *this = elsewhere;
    // Reckoned before the total is overwritten. With 30 left of 100 here and 100 left of 120
    // there, 70 and 20 were spent; the result is 120 earned, 70 spent, 50 in hand.
    const int spent = std::max(spentIn(*this), spentIn(elsewhere));
    totalCurrency = std::max(earnedIn(*this), earnedIn(elsewhere));
    currencyCount = totalCurrency - spent;
    takeLarger<&Progress::isEventStarted, &Progress::firstStartDate, &Progress::welcomeShown,
               &Progress::isTutorOneShowed, &Progress::isTutorTwoShowed, &Progress::isTutorThreeShowed,
               &Progress::maxDoneLevel, &Progress::isEventCompleted>(*this, elsewhere);
    for (const BuildEventUpgradeObjData& thing : elsewhere.upgradeObjects) raise(thing.id, thing.openStateId);
    // The earlier completion wins, unlike the dates above.
    completeEventTime = std::min(completeEventTime, elsewhere.completeEventTime);
    joinDays(elsewhere, end);
}

// ---- more days

BoughtDays BuildEventProgress::days() const {
    return {Span(extensionTime), extensionMultiplier, extensionPurchaseDate};
}

void BuildEventProgress::setDays(const BoughtDays& days) {
    extensionTime = days.length.count();
    extensionMultiplier = days.multiplier;
    extensionPurchaseDate = days.date;
}

void BuildEventProgress::addDays(const BoughtDays& more, Date end) {
    const BoughtDays known = days();
    // Days bought before the known ones run out are added: 3 and 2 make 5, with the larger
    // multiplier and the first date. Bought later, they replace the old ones.
    const bool isInTime = known.length > 0s && more.date < known.last(end);
    setDays(isInTime ? BoughtDays{known.length + more.length, std::max(known.multiplier, more.multiplier),
                                  known.date}
                     : more);
}

/// Two devices that don't know of each other may each have bought some: as many, at another time. Otherwise
/// one of them knows all.
void BuildEventProgress::joinDays(const BuildEventProgress& elsewhere, Date end) {
    const auto [first, second] = std::ranges::minmax({days(), elsewhere.days()}, {}, &BoughtDays::date);
    // Equal lengths at different dates are taken for two purchases, so 3 and 3 days make 6 if the
    // second came in time. The earlier must be set first, since addDays() builds on what this
    // record holds.
    if (first.date < second.date && first.length == second.length) {
        setDays(first);
        addDays(second, end);
    } else {
        // Unequal lengths or the same date: the days that last longer stay, and nothing is added
        // up.
        setDays(first.last(end) > second.last(end) ? first : second);
    }
}

// ---- what only this device has

void BuildEventData::addCurrency(int amount) {
    const int earned = amount * multiplier();
    currencyCount = MathUtils::addUpToLimit(currencyCount, earned);
    // The total grows along with the currency in hand, and the difference between them is what
    // spentIn() reads as spent.
    totalCurrency = MathUtils::addUpToLimit(totalCurrency, earned);
}

void BuildEventData::clearProgress() {
    // Whatever is not copied below falls back to its default, so a new member is cleared unless it
    // is added here.
    BuildEventData fresh;
    // Copies just the lives' part of this record; the count and date of watched ads are then
    // reset.
    static_cast<LivesRecord&>(fresh) = *this;
    fresh.adsWatchCount = 0;
    fresh.adsWatchDate = LONG_PAST;
    fresh.isEventStarted = isEventStarted;
    fresh.firstStartDate = firstStartDate;
    // One higher than before, so that join() prefers this emptied record to a fuller one from the
    // run before.
    fresh.timesBegunAnew = timesBegunAnew + 1;
    fresh.welcomeShown = welcomeShown;
    fresh.welcomeLastTime = welcomeLastTime;
    *this = fresh;
}

}  // namespace game
