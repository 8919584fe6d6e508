#pragma once
#include "game/kit/views/Controller.h"

namespace game {

/// What happens when the game goes to the background or comes back: it pauses, saves and counts its time;
/// after five minutes away a new session begins. Focus and background are told in either order.
class AppActivation : public Controller {
protected:
    void build() override;

private:
    void endTouches();
    void onBackground();
    void countSessionTime();
    void onAdvertEnded();
    void goOnAfterAdvert();

    void onFocusLost();
    void onFocusGained();
    void resumeMusicAfterFocus();

    void onForeground();
    void showBannerAgain();
    void checkPolicyAcceptance();
    void onLoginEnded();
    void comeBackFromAway();
    void startNewSession();
    void onConsentClosed();

    bool _isFocusLost = false;
    bool _isInBackground = false;
    bool _wasMusicResumed = false;
};

}  // namespace game
