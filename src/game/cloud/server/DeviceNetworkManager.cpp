/*
 * Passes the device's network changes on to the game's own listeners. startListening hooks onto
 * the device and turns its watch on; stopListening undoes both.
 */
#include "game/cloud/server/DeviceNetworkManager.h"

#include "platform/Device.h"

namespace game {

bool DeviceNetworkManager::isReachable() const { return global<platform::Device>()->isReachable(); }

void DeviceNetworkManager::startListening() {
    auto* device = global<platform::Device>();
    // A second start does nothing, so one change isn't dispatched twice.
    if (device->reachabilityChanged.hasListener(on<&DeviceNetworkManager::onChanged>(this))) return;
    device->reachabilityChanged.addListener(on<&DeviceNetworkManager::onChanged>(this));
    device->watchReachability(true);
}

void DeviceNetworkManager::stopListening() {
    auto* device = global<platform::Device>();
    device->reachabilityChanged.removeListenersOf(this);
    device->watchReachability(false);
    networkChangeEvent.removeAllListeners();
}

}  // namespace game
