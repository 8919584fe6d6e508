/*
 * Decides whether a player belongs to the payers the gift is meant for, and which range of days
 * away applies.
 */
#include "game/events/welcomeBack/WelcomeBackConfig.h"

#include "game/app/remote/TypedConfig.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

bool WelcomeBackConfig::isMeantFor(bool wasAnyPurchase) const {
    return payerType == PAYER_TYPE_ALL ||
           payerType == (wasAnyPurchase ? PAYER_TYPE_PAYER : PAYER_TYPE_NON_PAYER);
}

std::optional<WelcomeBackRangeData> WelcomeBackConfig::rangeFor(Date lastPlayed, Date now) const {
    const int days = TimeUtils::getDaysBetween(lastPlayed, now);
    // With ranges 3 to 7 and 7 to 14, seven days gives the first; two days gives nothing.
    for (const WelcomeBackRangeData& range : ranges)
        if (range.minDays <= days && days <= range.maxDays) return range;
    return {};
}

}  // namespace game
