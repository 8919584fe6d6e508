/*
 * Measures what is taken at the bottom of the screen: the safe zone and, above it, the banner.
 */
#include "project/managers/AdManager.h"

#include "engine/Display.h"
#include "teskFramework/device/DeviceInfo.h"

namespace game {

double AdManager::adHeight() const {
    // Pixels become stage units: 100 pixels at 2 per unit are 50. The place counts even while no
    // banner is shown.
    const double banner =
        isBottomAds ? DeviceInfo::shape().bannerHeight / global<Display>()->pixelsPerUnit() : 0;
    return banner + DeviceInfo::safeZoneBottom();
}

}  // namespace game
