#include "game/events/build/extension/BuildEventExtension.h"

namespace game {

namespace {

const BuildEventExtensionData EXTENSIONS[] = {{"kvl_decoroffer_extratime_v1", 3},
                                              {"kvl_decoroffer_extratime_v2", 5},
                                              {"kvl_decoroffer_extratime_v3", 3},
                                              {"kvl_decoroffer_extratime_v4", 5}};
constexpr Span BEFORE_END = 48h, AFTER_END = days(7);
constexpr Span ONCE_SHOWN = days(3);  // after the end

}  // namespace

const BuildEventExtensionData& BuildEventExtensionData::usual() { return EXTENSIONS[2]; }

const BuildEventExtensionData* BuildEventExtensionData::of(std::string_view productId) {
    const auto* found = std::ranges::find(EXTENSIONS, productId, &BuildEventExtensionData::productId);
    return found == std::end(EXTENSIONS) ? nullptr : found;
}

void BuildEventExtensionData::extend(BuildEventSavedData& event, Date now) const {
    event.data.addDays({1s * durationInSeconds, currencyMultiplier, now}, event.config.endTime);
    event.data.isFarewellShowed = false;
}

/// There is something left to play for.
bool BuildEventOffer::hasSense() const {
    const auto& [config, data, _] = event;
    return config.enabled && config.extensionEnabled && data.isEventStarted && !data.isEventCompleted &&
           data.maxDoneLevel < config.totalLevels() && !offer.offerBought && data.extensionTime == 0;
}

bool BuildEventOffer::isOpenBeforeEnd() const {
    return hasSense() && window().end() - deviceNow < BEFORE_END && !window().hasEnded();
}

bool BuildEventOffer::isOpenAfterEnd() const {
    return hasSense() && window().hasEnded() && deviceNow - event.config.endTime < AFTER_END &&
           (offer.offerStartDate == 0 || end());
}

/// That of an earlier event says nothing of this one.
std::optional<Date> BuildEventOffer::end() const {
    const Date end = Date{offer.offerStartDate} + ONCE_SHOWN;
    return end > now ? std::optional(end) : std::nullopt;
}

BuildEventClaim claimOf(const BuildEventOffer& offer) {
    const BuildEventWindow window = windowOf(offer.event, offer.now);
    if (window.isFarewellDue()) return BuildEventClaim::A_FAREWELL;
    if (window.canBePlayed()) return BuildEventClaim::TO_BE_PLAYED;
    return offer.isOpenAfterEnd() ? BuildEventClaim::AN_OFFER : BuildEventClaim::NOTHING;
}

}  // namespace game
