#pragma once
#include "project/abstract/Controller.h"
#include "project/screen/Screen.h"

namespace game {

/// Changes screens behind the curtain: it closes, the old screen ends, the new one's resources load, it is
/// added, and the curtain opens.
class ScreenManager : public Controller {
public:
    Ref<Screen> currentScreen;  // nothing during a change

    /// Ignored while a curtain is up.
    void changeScreen(Screen* screen, bool withGate);
    /// The incoming screen's resources are there.
    void onResourceLoaded();

    /// The old screen has ended; sent with the incoming one.
    EventSender<Screen*> onChangeEvent{this};
    EventSender<> screenAdded{this};

private:
    void switchScreens();
    void onGateOpened();

    Ref<Screen> _incomingScreen;
};

}  // namespace game
