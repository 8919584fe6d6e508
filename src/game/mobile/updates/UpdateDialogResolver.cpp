#include "game/mobile/updates/UpdateDialogResolver.h"

#include <cstdlib>

#include "game/app/AppData.h"
#include "platform/Device.h"

namespace game {

namespace {

constexpr int MIN_ANDROID_VERSION = 5, MIN_IOS_VERSION = 10;

bool isSystemTooOld() {
    const platform::DeviceFacts& device = global<platform::Device>()->facts();
    const int least = device.osName == "Android" ? MIN_ANDROID_VERSION
                      : device.osName == "iOS"   ? MIN_IOS_VERSION
                                                 : 0;
    const long version = std::strtol(device.osVersion.c_str(), nullptr, 10);
    return version > 0 && version < least;
}

}  // namespace

Update& UpdateDialogResolver::update() { return *singleton<Update>(); }

bool UpdateDialogResolver::shouldBeShown() {
    if (isSystemTooOld()) return false;
    if (update().isUpdateForced && !appData()->wasLastUpdatedForced()) return true;
    return std::max(update().newVersionNum, update().lastVersion) >
           std::max(0, appData()->lastUpdateVersionSkipped());
}

}  // namespace game
