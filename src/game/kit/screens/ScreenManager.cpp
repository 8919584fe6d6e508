/*
 * Takes the game from one screen to the next in stages linked by callbacks. A request puts its
 * screen into `_incomingScreen`; the old screen then ends, at once or when the gate reports its
 * change event. `onChangeEvent` asks for the resources, and the answer comes back as
 * `onResourceLoaded` or `onResourceFailed`. Loading done, the incoming screen becomes
 * `currentScreen`, dialogs that waited are shown and the gate resumes.
 */
#include "game/kit/screens/ScreenManager.h"

#include "game/app/Application.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/screens/Gate.h"

namespace game {

bool ScreenManager::isOn(std::string_view screenName) const {
    return currentScreen && currentScreen->name() == screenName;
}

bool ScreenManager::isOnWayTo(std::string_view screenName) const {
    return _incomingScreen && _incomingScreen->name() == screenName;
}

void ScreenManager::changeScreen(Screen* screen, bool withGate) {
    // A request refused here leaves no trace: the screen isn't kept and `changeAccepted` isn't
    // sent.
    if (app()->gate) return;
    if (currentScreen) currentScreen->setRemoveInProgress();
    app()->resourceManager->abandonLoad();
    _incomingScreen = screen;
    AndroidBackButton::getInstance()->unlockAll();
    if (withGate)
        closeGate();
    else
        switchScreens();
    changeAccepted.dispatch();
}

void ScreenManager::closeGate() {
    app()->gate = createGate(_incomingScreen);
    listen(app()->gate->changeEvent, on<&ScreenManager::switchScreens>(this));
    listen(app()->gate->destroyEvent, on<&ScreenManager::onGateOpened>(this));
    app()->resourceManager->loadAhead(_incomingScreen);
}

void ScreenManager::switchScreens() {
    destroyCurrentScreen();
    AndroidBackButton::getInstance()->removeAllActions();
    GameMode::set(_incomingScreen->gameMode());
    onChangeEvent.dispatch(_incomingScreen);
}

void ScreenManager::destroyCurrentScreen() {
    if (!currentScreen) return;
    guarded([this] { currentScreen->destroy(); });
    // An override that has thrown didn't get to its base's.
    if (!currentScreen->isDisposed()) guarded([this] { currentScreen->Screen::destroy(); });
    currentScreen = nullptr;
}

void ScreenManager::onResourceLoaded() {
    Gate* gate = app()->gate;
    // `_incomingScreen` is emptied before `add`, so `isChangingProcess()` is already false and a
    // dialog shown from there goes straight to the new screen.
    Screen* screen = currentScreen = std::exchange(_incomingScreen, nullptr);
    guarded([screen] { screen->add(); });
    guarded([this] { screenAdded.dispatch(); });
    showWaitingDialogs();
    if (!gate) return;  // a screen that came without one may have asked for the next by now
    if (screen->canResumeGate())
        gate->resume();
    else
        screen->gateUnlockedEvent.listenOnce(on<&Gate::resume>(gate));
}

void ScreenManager::onResourceFailed() {
    // A main menu that fails is added all the same; replacing it with another main menu could go
    // on without end.
    if (_incomingScreen->name() == ScreenNames::MAIN_MENU) return onResourceLoaded();
    _incomingScreen = createMainMenu();
    GameMode::set(_incomingScreen->gameMode());
    app()->resourceManager->loadResourceForScreen(_incomingScreen);
}

// The pointer is cleared before the gate is destroyed; from then on `changeScreen` accepts
// requests again.
void ScreenManager::onGateOpened() { std::exchange(app()->gate, nullptr)->destroy(); }

void ScreenManager::step() {
    // Once the new screen is added no change is under way, so it steps even under a gate that is
    // still closed.
    const bool isCovered = isChangingProcess() && app()->gate && app()->gate->isClosed();
    if (currentScreen && !isCovered) currentScreen->step();
}

// ---- dialogs between two screens

void ScreenManager::showDialog(const Object* owner, Dialog* dialog) {
    if (currentScreen && !isChangingProcess())
        currentScreen->addDialog(dialog);
    else
        _waitingDialogs.push_back({owner, dialog});
}

void ScreenManager::showWaitingDialogs() {
    // The list is taken out first: if one of these dialogs starts another change, `showDialog`
    // puts the later ones into a fresh list for the next screen, not into the one being walked.
    for (const WaitingDialog& waiting : std::exchange(_waitingDialogs, {}))
        guarded([&] {
            // A dialog that had to wait needs a living owner; without one it is freed.
            const bool isWanted = waiting.owner && !waiting.owner->isRetired();
            if (isWanted && !waiting.dialog->isClosing() && !waiting.dialog->isDisposed())
                showDialog(waiting.owner, waiting.dialog);
            else
                free(waiting.dialog);
        });
}

}  // namespace game
