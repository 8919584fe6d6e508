#pragma once
#include "game/app/Framework.h"

namespace game {

/// The sign-in of the device's maker. Ours has none; a device that has one overrides the first two.
class AppleSignInFacade : public Object {
public:
    virtual bool isSupported() const { return false; }
    /// Before it reports success, it saves `appleUserId` and `appleActive`.
    virtual void trySignIn() {}
    EventSender<> successConnectToAppleEvent{this};
    EventSender<std::string> errorConnectToAppleEvent{this};

    /// Forgets the account on this device.
    void disconnect();
};

}  // namespace game
