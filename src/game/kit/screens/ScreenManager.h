#pragma once
#include <functional>

#include "game/kit/screens/Screen.h"
#include "game/kit/views/Controller.h"

namespace game {

class Gate;
struct LevelPackInitData;

/// Changes screens behind the curtain: it closes, the old screen ends, the new one's resources load, it is
/// added, and the curtain opens, whatever goes wrong on the way.
class ScreenManager : public Controller {
public:
    // What the start supplies.
    std::function<Ref<Gate>(const Screen* incoming)> createGate;
    std::function<Ref<Screen>()> createMainMenu;
    std::function<Ref<Screen>(const LevelPackInitData&)> createMap;

    Ref<Screen> currentScreen;  // nothing during a change
    /// By one of `ScreenNames`.
    bool isOn(std::string_view screenName) const;

    /// Ignored while a curtain is up. Without a curtain a later request takes the place of one whose
    /// resources still load.
    void changeScreen(Screen* screen, bool withGate);
    EventSender<> changeAccepted{this};
    /// From an accepted request until the new screen is added.
    bool isChangingProcess() const { return _incomingScreen; }
    /// Whether that one is called so.
    bool isOnWayTo(std::string_view screenName) const;

    /// The old screen has ended; sent with the incoming one, whose resources must now be loaded.
    EventSender<Screen*> onChangeEvent{this};
    /// They are there.
    void onResourceLoaded();
    /// They can't be loaded: the main menu comes in the screen's place.
    void onResourceFailed();
    EventSender<> screenAdded{this};

    /// There is none until the next is added.
    void destroyCurrentScreen();

    /// Steps the current screen, until the curtain has closed over it.
    void step() override;

    /// What stands behind the free `showDialog`.
    void showDialog(const Object* owner, Dialog* dialog);

private:
    struct WaitingDialog {
        Weak<const Object> owner;
        Ref<Dialog> dialog;
    };

    void closeGate();
    void onGateOpened();
    void switchScreens();
    void showWaitingDialogs();

    Ref<Screen> _incomingScreen;
    std::vector<WaitingDialog> _waitingDialogs;
};

}  // namespace game
