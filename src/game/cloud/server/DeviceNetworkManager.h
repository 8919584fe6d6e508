#pragma once
#include "game/app/Framework.h"

namespace game {

/// Whether the device has a network, and when that changes.
class DeviceNetworkManager : public Object {
public:
    static DeviceNetworkManager* instance() { return singleton<DeviceNetworkManager>(); }

    bool isReachable() const;

    /// Sent only between these two. The second drops everybody's listeners.
    EventSender<> networkChangeEvent{this};
    void startListening();
    void stopListening();

private:
    void onChanged() { networkChangeEvent.dispatch(); }
};

}  // namespace game
