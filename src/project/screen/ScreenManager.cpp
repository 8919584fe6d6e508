/*
 * Takes one screen away and brings the next, with or without the gate. changeScreen keeps the
 * incoming screen; switchScreens ends the old one and announces the new; onResourceLoaded must
 * follow to add it and let the gate open.
 */
#include "project/screen/ScreenManager.h"

#include "project/app/AppLooper.h"
#include "project/app/Application.h"
#include "project/screen/gate/Gate.h"

namespace game {

void ScreenManager::changeScreen(Screen* screen, bool withGate) {
    if (app()->gate) return;
    _incomingScreen = screen;
    if (!withGate) return switchScreens();
    app()->gate = make<Gate>();
    app()->gate->changeEvent.addListener(on<&ScreenManager::switchScreens>(this));
    app()->gate->destroyEvent.addListener(on<&ScreenManager::onGateOpened>(this));
}

void ScreenManager::switchScreens() {
    app()->looper->destroyCurrentScreen();
    if (const auto old = std::exchange(currentScreen, nullptr)) old->destroy();
    onChangeEvent.dispatch(_incomingScreen);
}

void ScreenManager::onResourceLoaded() {
    // Made current before add(), so code that runs in add() already finds the new screen here.
    currentScreen = std::exchange(_incomingScreen, nullptr);
    currentScreen->add();
    screenAdded.dispatch();
    app()->looper->onNewScreenAdded();
    if (!app()->gate) return;
    if (currentScreen->canResumeGate())
        app()->gate->resume();
    else
        currentScreen->gateUnlockedEvent.listenOnce(on<&Gate::resume>(app()->gate.get()));
}

// app()->gate is emptied first; until then changeScreen refuses.
void ScreenManager::onGateOpened() { std::exchange(app()->gate, nullptr)->destroy(); }

}  // namespace game
