#pragma once
#include <optional>

#include "game/events/build/progress/BuildEventWindow.h"

namespace game {

/// What can be bought near the end: more days, in which levels pay more.
struct BuildEventExtensionData {
    std::string productId;
    int currencyMultiplier = 1;
    double durationInSeconds = 3 * 24 * 60 * 60;

    static const BuildEventExtensionData& usual();
    /// Each of the four that the stores have; nothing for another product.
    static const BuildEventExtensionData* of(std::string_view productId);

    /// Who goes on after the farewell is to hear another one at the new end.
    void extend(BuildEventSavedData& event, Date now) const;
};

/// When it is offered. The two last days, and the week after the end, go by the device's clock.
struct BuildEventOffer {
    const BuildEventSavedData& event;
    const BuildEventExtensionLocalData& offer;
    Date now, deviceNow;

    bool isOpenBeforeEnd() const;
    bool isOpenAfterEnd() const;
    /// When the offer itself ends; nothing while it depends on the event alone.
    std::optional<Date> end() const;

private:
    bool hasSense() const;
    BuildEventWindow window() const { return windowOf(event, now); }
};

/// What a class of the event has to show. The one with more of it is in play.
enum class BuildEventClaim { NOTHING, AN_OFFER, TO_BE_PLAYED, A_FAREWELL };
BuildEventClaim claimOf(const BuildEventOffer& offer);

}  // namespace game
