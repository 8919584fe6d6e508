#include "game/start/FutureDates.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/events/storySale/StorySaleSaveData.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/MobileData.h"
#include "game/shop/offers/SpecialOfferSaveData.h"

namespace game {

namespace {

constexpr double ANY_CLOCK = TimeUtils::DAY;  // so far apart may two good ones be
constexpr double UNTIL_NEXT_PUSH_PROMPT = GamePlayConfig::PUSH_NOTIF_FREQUENCY * TimeUtils::DAY;

double broughtBack(double time, double now) { return time > now + ANY_CLOCK ? now : time; }

/// What was noted just now by a clock that is far behind, as that of a new phone may be, happened today:
/// nobody who has only just come was away for years.
void bringForward(Date& date, double now) {
    const double device = TimeUtils::now().milliseconds;
    const bool isOfToday = date.milliseconds <= device && date.milliseconds > device - ANY_CLOCK;
    if (isOfToday && now - device > ANY_CLOCK) date.milliseconds = now;
}

/// In the records of offers, which know only what has been. No other number there is as large as a date.
void bringBack(Value& record, double now) {
    if (record.isNumber() && record.real() > now + ANY_CLOCK) record = now;
    if (record.isRecord())
        for (Member& member : record.members()) bringBack(member.value, now);
    if (record.isList())
        for (Value& element : record.list()) bringBack(element, now);
}

/// The device's services have a store of their own.
void bringBackAdverts(double now) {
    MobileData& data = MobileData::instance();
    for (std::optional<double>* time : {&data.lastFullscreenAdTime, &data.lastRewardedTime})
        if (*time) *time = broughtBack(**time, now);
    for (double* time : {&data.firstlaunchtime, &data.lastsale}) *time = broughtBack(*time, now);
    data.save();
}

}  // namespace

/// An event's own dates are its own to correct, when it is refreshed.
void bringBackFutureDates() {
    AppData& data = *appData();
    StorySaleSaveData& sale = *StorySaleSaveData::getInstance();
    const double now = std::max(app()->onlineTimeManager->getTimeNow(), TimeUtils::now().milliseconds);
    for (Date* date : {&data.playDate, &data.prevPlayDate, &data.seenFullPotDate, &data.potBecomeFullDate,
                       &sale.lastSeenStorySaleDate, &sale.firstStorySalePurchaseDate})
        date->milliseconds = broughtBack(date->milliseconds, now);
    for (Date* date : {&data.playDate, &data.prevPlayDate}) bringForward(*date, now);
    if (auto& date = data.lastBoostersPurchasedDate)
        date->milliseconds = broughtBack(date->milliseconds, now);
    for (double* time : {&data.lastPurchaseTime, &data.candiesLastUpdateTimestamp})
        *time = broughtBack(*time, now);
    data.setLastSaleShown(broughtBack(data.lastSaleShown(), now));
    data.setNextPushNotShown(broughtBack(data.nextPushNotShown() - UNTIL_NEXT_PUSH_PROMPT, now) +
                             UNTIL_NEXT_PUSH_PROMPT);
    for (Value* record :
         {&data.specialOffers->IAPStory, &data.currentStarterPack, &data.accountDeletionLocalData})
        bringBack(*record, now);
    data.write();
    bringBackAdverts(now);
}

}  // namespace game
