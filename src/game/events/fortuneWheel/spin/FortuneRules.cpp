#include "game/events/fortuneWheel/spin/FortuneRules.h"

#include "game/kit/tools/TimeUtils.h"

namespace game {

namespace {

constexpr int WOOD = FortuneWheelData::WOOD, SILVER = FortuneWheelData::SILVER, GOLD = FortuneWheelData::GOLD;

}  // namespace

int FortuneSavedData::advertsOn(Date day) const {
    return TimeUtils::isTheSameDays(lastSpinDate, day) ? adsViewedCount : 0;
}

void FortuneSavedData::correct(Date now) {
    for (Date* moment : {&lastSpinDate, &lastFreeSpinDate})
        if (!(*moment <= now)) *moment = now;
    multiStep = std::clamp(multiStep, WOOD, GOLD);
    for (const int wheel : {WOOD, SILVER, GOLD}) ticketsFor(wheel) = std::max(ticketsFor(wheel), 0);
}

bool FortuneRules::hasDailySpin() const { return !TimeUtils::isTheSameDays(saved.lastFreeSpinDate, now); }

Span FortuneRules::getTimeForNewSpin() const {
    return std::max(Span(0), saved.lastSpinDate + config.delay * 1h - now);
}

bool FortuneRules::isAdAllowedByAttempts() const {
    return hasFreeSpin(WOOD) || saved.advertsOn(now) < config.attempts;
}

int FortuneRules::spinCount(int wheel) const {
    const int tickets = saved.ticketsFor(wheel);
    if (wheel != WOOD) return tickets;
    return tickets > 0 ? tickets + hasDailySpin() : hasDailySpin() || isCanSpinByAds();
}

bool FortuneRules::hasFreeSpin(int wheel) const {
    return saved.ticketsFor(wheel) > 0 || (wheel == WOOD && hasDailySpin());
}

bool FortuneRules::hasFreeSpin() const {
    return hasFreeSpin(WOOD) || hasFreeSpin(SILVER) || hasFreeSpin(GOLD);
}

bool FortuneRules::canShowTutorial(int maxDoneLevel) const {
    return maxDoneLevel >= config.tutorialLevel && !saved.isTutorialShowed;
}

FortuneRules::State FortuneRules::state(int maxDoneLevel) const {
    if (canShowTutorial(maxDoneLevel)) return TUTORIAL;
    if (hasFreeSpin(saved.multiStep)) return CAN_SPIN;
    if (!isAdAllowedByAttempts()) return VIEW_LIMIT_REACHED;
    return getTimeForNewSpin() > 0ms ? TIMER : CAN_WATCH_AD;
}

SpinPayment FortuneRules::payment(int maxDoneLevel) const {
    if (saved.multiStep != WOOD) return SpinPayment::TICKET;
    if (canShowTutorial(maxDoneLevel)) return SpinPayment::TUTORIAL;
    if (saved.freeSpinCount > 0) return SpinPayment::TICKET;
    return hasDailySpin() ? SpinPayment::DAILY : SpinPayment::ADVERT;
}

int FortuneRules::firstWheel() const {
    for (const int wheel : {saved.multiStep, WOOD, SILVER, GOLD})
        if (spinCount(wheel) > 0) return wheel;
    return WOOD;
}

/// From the last silver ticket the way leads to the wood, even past gold ones.
int FortuneRules::nextWheel() const {
    if (saved.multiStep == GOLD && saved.goldSpinCount > 0) return GOLD;
    return saved.multiStep != WOOD && saved.silverSpinCount > 0 ? SILVER : WOOD;
}

}  // namespace game
