#pragma once
// Not all of it is called yet: the rest waits for a phone, where one can sign in.
#include "game/kit/views/Controller.h"

namespace game {

class Dialog;

/// Leaves an account, but not before the server knows the player's diamonds; or signs in with the device's.
/// The game is covered meanwhile, and a notice ends it, whether the settings are still open or not.
class SaveProgressModel : public Controller {
public:
    static SaveProgressModel* getInstance() { return singleton<SaveProgressModel>(); }

    void facebookLogOut() { leaveAfterSync(Action::FB_DISCONNECT); }
    void appleDisconnectHandler() { leaveAfterSync(Action::APPLE_DISCONNECT); }
    void appleLoginHandler();

    /// The device's account has come, has gone, or has failed.
    EventSender<> refreshButtonsEvent{this};

private:
    enum class Action { NONE, FB_DISCONNECT, APPLE_DISCONNECT };

    void leaveAfterSync(Action action);
    void onDiamondsSynced(bool isSynced);
    void leaveSocialNetwork();
    void onAppleDisconnected();
    void onAppleConnected();
    void onAppleFailed();
    void endAppleAction(Dialog* notice);

    Action _pendingAction = Action::NONE;
};

}  // namespace game
