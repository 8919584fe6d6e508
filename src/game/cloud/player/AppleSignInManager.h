#pragma once
// Waits for a phone: only there can one sign in like this.
#include "core/Value.h"
#include "game/cloud/player/AppleSignInFacade.h"
#include "game/cloud/server/Lookup.h"
#include "game/kit/views/Controller.h"

namespace game {

/// Ties the player to the account of the device, so that the same player follows it to other devices. It is
/// switched off as long as its facade is.
class AppleSignInManager : public Controller {
public:
    explicit AppleSignInManager(Ref<AppleSignInFacade> facade = make<AppleSignInFacade>())
        : _facade(std::move(facade)) {}

    bool isSupported() const { return _facade->isSupported(); }
    bool isSignedIn() const;

    void startAppleSingIn();
    EventSender<> successLoginEvent{this}, errorLoginEvent{this};

    void startDisconnect();
    EventSender<> successDisconnectEvent{this};

    /// Finds the player of a device that has none yet, or makes one.
    void startSyncWithParse();

private:
    using Records = Lookup<Value::List>;

    void onSignedIn();
    void onSignInFailed();
    void stopWaitingForFacade();
    void onDevicesAtSignIn(const Records& devices);
    void onPlayersAtSignIn(const Records& players);
    void switchTo(const std::string& playerId, std::string_view reason, std::string_view method,
                  bool needRemove);
    void updatePlayerAndSuccessConnect();
    void onDevicesAtDisconnect(const Records& devices);
    void onDevicesAtStart(const Records& devices);
    void createFirstPlayer();

    Ref<AppleSignInFacade> _facade;
};

}  // namespace game
