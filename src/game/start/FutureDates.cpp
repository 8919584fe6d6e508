#include "game/start/FutureDates.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/shop/offers/SpecialOfferSaveData.h"

namespace game {

namespace {

constexpr double ANY_CLOCK = TimeUtils::DAY;  // so far apart may two good ones be

/// In the records of offers, which know only what has been. No other number there is as large as a date.
void bringBack(Value& record, double now) {
    if (record.isNumber() && record.real() > now + ANY_CLOCK) record = now;
    if (record.isRecord())
        for (Member& member : record.members()) bringBack(member.value, now);
    if (record.isList())
        for (Value& element : record.list()) bringBack(element, now);
}

}  // namespace

void bringBackFutureDates() {
    AppData& data = *appData();
    const double now = std::max(app()->onlineTimeManager->getTimeNow(), TimeUtils::now().milliseconds);
    const auto bringBackTime = [now](double& time) { time = time > now + ANY_CLOCK ? now : time; };
    for (Date* date : {&data.playDate, &data.prevPlayDate, &data.seenFullPotDate, &data.potBecomeFullDate,
                       &data.lastSeenStorySaleDate, &data.firstStorySalePurchaseDate})
        bringBackTime(date->milliseconds);
    if (data.lastBoostersPurchasedDate) bringBackTime(data.lastBoostersPurchasedDate->milliseconds);
    bringBackTime(data.lastPurchaseTime);
    bringBack(data.specialOffers->IAPStory, now);
    bringBack(data.currentStarterPack, now);
    data.write();
}

}  // namespace game
