#include "project/externalConfig/ExternalConfigActions.h"

#include "ads/QZMobileUtils.h"
#include "project/config/RemoteConfigSlots.h"

namespace game {

void ExternalConfigActions::setRemoteConfig() {
    QZMobileUtils::setRemoteConfig(RemoteConfigSlots::instance().REMOTE_CONFIG);
}

}  // namespace game
