#pragma once
#include "game/kit/screens/Screen.h"
#include "game/kit/views/Controller.h"

namespace game {

/// Changes screens behind the curtain: it closes, the old screen ends, the new one's resources load, it is
/// added, and the curtain opens.
class ScreenManager : public Controller {
public:
    Ref<Screen> currentScreen;  // nothing during a change

    /// Ignored while a curtain is up. Without a curtain a later request takes the place of one whose
    /// resources still load.
    void changeScreen(Screen* screen, bool withGate);
    /// From an accepted request until the new screen is added.
    bool isChangingProcess() const { return _incomingScreen; }

    /// The old screen has ended; sent with the incoming one, whose resources must now be loaded.
    EventSender<Screen*> onChangeEvent{this};
    /// They are there.
    void onResourceLoaded();
    /// They can't be loaded: the main menu comes in the screen's place.
    void onResourceFailed();
    EventSender<> screenAdded{this};

    /// There is none until the next is added.
    void destroyCurrentScreen();

private:
    void createGate();
    void onGateOpened();
    void switchScreens();
    void sendWaitingErrors();

    Ref<Screen> _incomingScreen;
};

}  // namespace game
