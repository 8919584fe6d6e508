/*
 * Decides when more days are offered for money, and writes a purchase into the event's data. Both
 * offers need hasSense, and hasEnded then allows only one of them, so for the same record and time
 * they exclude each other. Once apply has set extensionTime, hasSense turns both off.
 */
#include "game/events/build/progress/BuildEventExtension.h"

#include "game/events/build/progress/BuildEventWindow.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

namespace {

const BuildEventExtensionData EXTENSIONS[] = {{"kvl_decoroffer_extratime_v1", 3},
                                              {"kvl_decoroffer_extratime_v2", 5},
                                              {"kvl_decoroffer_extratime_v3", 3},
                                              {"kvl_decoroffer_extratime_v4", 5}};
constexpr double LAST_HOURS = 48, DAYS_AFTER = 7;

/// There is something left to play for.
bool hasSense(const BuildEventSavedData& saved, const BuildEventExtensionLocalData& offer) {
    const auto& [config, data, _] = saved;
    return config.enabled && config.extensionEnabled && data.isEventStarted && !data.isEventCompleted &&
           data.maxDoneLevel < config.totalLevels() && !offer.offerBought && data.extensionTime == 0;
}

}  // namespace

// Chosen by position, so the order of the table matters.
const BuildEventExtensionData& BuildEventExtensionData::usual() { return EXTENSIONS[2]; }

const BuildEventExtensionData* BuildEventExtensionData::of(std::string_view productId) {
    const auto* found = std::ranges::find(EXTENSIONS, productId, &BuildEventExtensionData::productId);
    return found == std::end(EXTENSIONS) ? nullptr : found;
}

bool buildExtension::isOfferedBeforeEnd(const BuildEventSavedData& saved,
                                        const BuildEventExtensionLocalData& offer, double now,
                                        double deviceNow) {
    // A device clock that is past the end gives a negative rest, which is also under 48 hours;
    // hasEnded then decides by the other clock.
    const double left = buildWindow::end(saved.config, saved.data, now) - deviceNow;
    return hasSense(saved, offer) && TimeUtils::msToHours(left) < LAST_HOURS &&
           !buildWindow::hasEnded(saved.config, saved.data, now);
}

bool buildExtension::isOfferedAfterEnd(const BuildEventSavedData& saved,
                                       const BuildEventExtensionLocalData& offer, double now,
                                       double deviceNow) {
    // Counted from the published end, not the player's own. If his late start keeps the event open
    // two days beyond it, five of the seven days are left.
    const double sinceEnd = deviceNow - saved.config.endTime.milliseconds;
    // Zero means not shown yet, so the three days have not begun. Both limits hold: first shown on
    // day five, the offer closes on day seven, not eight.
    const bool isStillOpen = offer.offerStartDate == 0 || now < offer.offerStartDate + OFFER_TIME;
    return hasSense(saved, offer) && buildWindow::hasEnded(saved.config, saved.data, now) &&
           sinceEnd < TimeUtils::daystoMs(DAYS_AFTER) && isStillOpen;
}

/// Who goes on after the farewell is to hear another one at the new end.
void buildExtension::apply(BuildEventData& data, const BuildEventExtensionData& bought, double now) {
    // Set, not added: hasSense lets no offer through while there is an extension. Three days
    // become 259,200,000 milliseconds.
    data.extensionTime = TimeUtils::secondsToMs(bought.durationInSeconds);
    data.extensionMultiplier = bought.currencyMultiplier;
    data.extensionPurchaseDate = {now};
    data.isFarewellShowed = false;
}

}  // namespace game
