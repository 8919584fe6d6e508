#include "game/events/build/progress/BuildEventData.h"

#include "game/kit/tools/MathUtils.h"

namespace game {

namespace {

template <auto... FIELDS>
void takeLarger(BuildEventProgress& ours, const BuildEventProgress& theirs) {
    ((ours.*FIELDS = std::max(ours.*FIELDS, theirs.*FIELDS)), ...);
}

int earnedIn(const BuildEventProgress& progress) {
    return std::max(progress.totalCurrency, progress.currencyCount);
}
int spentIn(const BuildEventProgress& progress) { return earnedIn(progress) - progress.currencyCount; }

double paidUntil(const BuildEventProgress& progress) {
    return progress.extensionPurchaseDate.milliseconds + progress.extensionTime;
}

}  // namespace

void BuildEventProgress::raise(int objectId, int state) {
    const auto saved = std::ranges::find(upgradeObjects, objectId, &BuildEventUpgradeObjData::id);
    if (saved == upgradeObjects.end())
        upgradeObjects.push_back({objectId, state});
    else
        saved->openStateId = std::max(saved->openStateId, state);
}

void BuildEventProgress::join(const BuildEventProgress& elsewhere) {
    using Progress = BuildEventProgress;
    if (elsewhere.timesBegunAnew < timesBegunAnew) return;
    if (elsewhere.timesBegunAnew > timesBegunAnew) *this = elsewhere;
    const int spent = std::max(spentIn(*this), spentIn(elsewhere));
    totalCurrency = std::max(earnedIn(*this), earnedIn(elsewhere));
    currencyCount = totalCurrency - spent;
    takeLarger<&Progress::isEventStarted, &Progress::firstStartDate, &Progress::welcomeShown,
               &Progress::isTutorOneShowed, &Progress::isTutorTwoShowed, &Progress::isTutorThreeShowed,
               &Progress::maxDoneLevel, &Progress::isEventCompleted>(*this, elsewhere);
    for (const BuildEventUpgradeObjData& thing : elsewhere.upgradeObjects) raise(thing.id, thing.openStateId);
    completeEventTime = std::min(completeEventTime, elsewhere.completeEventTime);
    if (paidUntil(*this) >= paidUntil(elsewhere)) return;
    extensionTime = elsewhere.extensionTime;
    extensionMultiplier = elsewhere.extensionMultiplier;
    extensionPurchaseDate = elsewhere.extensionPurchaseDate;
}

void BuildEventData::addCurrency(int amount) {
    const int earned = amount * std::max(1, extensionMultiplier);
    currencyCount = MathUtils::addUpToLimit(currencyCount, earned);
    totalCurrency = MathUtils::addUpToLimit(totalCurrency, earned);
}

void BuildEventData::clearProgress() {
    BuildEventData fresh;
    static_cast<LivesRecord&>(fresh) = *this;
    fresh.adsWatchCount = 0;
    fresh.adsWatchDate = LONG_PAST;
    fresh.isEventStarted = isEventStarted;
    fresh.firstStartDate = firstStartDate;
    fresh.timesBegunAnew = timesBegunAnew + 1;
    fresh.welcomeShown = welcomeShown;
    fresh.welcomeLastTime = welcomeLastTime;
    *this = fresh;
}

}  // namespace game
