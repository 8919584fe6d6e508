#pragma once
#include "game/events/build/progress/BuildEventData.h"

namespace game {

/// What can be bought near the end: more days, in which levels pay more.
struct BuildEventExtensionData {
    std::string productId;
    int currencyMultiplier = 1;
    double durationInSeconds = 3 * 24 * 60 * 60;

    static const BuildEventExtensionData& usual();
    /// Each of the four that the stores have; nothing for another product.
    static const BuildEventExtensionData* of(std::string_view productId);
};

/// When it is offered. The two last days, and the week after the end, go by the device's clock.
namespace buildExtension {

constexpr double OFFER_TIME = 3.0 * 24 * 60 * 60 * 1000;  // once it was shown after the end

bool isOfferedBeforeEnd(const BuildEventSavedData& saved, const BuildEventExtensionLocalData& offer,
                        double now, double deviceNow);
bool isOfferedAfterEnd(const BuildEventSavedData& saved, const BuildEventExtensionLocalData& offer,
                       double now, double deviceNow);
void apply(BuildEventData& data, const BuildEventExtensionData& bought, double now);

}  // namespace buildExtension

}  // namespace game
