#include "game/mobile/AdManager.h"

#include "engine/Display.h"
#include "game/kit/device/DeviceInfo.h"

namespace game {

double AdManager::adHeight() const {
    const double banner =
        isBottomAds ? DeviceInfo::shape().bannerHeight / global<Display>()->pixelsPerUnit() : 0;
    return banner + DeviceInfo::safeZoneBottom();
}

}  // namespace game
