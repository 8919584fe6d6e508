#include "game/kit/screens/ScreenManager.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/CloudManager.h"
#include "game/events/build/BuildEventGate.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/screens/Gate.h"
#include "game/menu/MainMenu.h"
#include "game/start/AppLooper.h"
#include "platform/Device.h"

namespace game {

void ScreenManager::changeScreen(Screen* screen, bool withGate) {
    if (app()->gate) return;
    if (currentScreen) currentScreen->setRemoveInProgress();
    app()->resourceManager->abandonLoad();
    _incomingScreen = screen;
    AndroidBackButton::getInstance()->unlockAll();
    if (withGate)
        createGate();
    else
        switchScreens();
    sendWaitingErrors();
}

void ScreenManager::createGate() {
    if (_incomingScreen->belongsToBuildEvent() && BuildEventGate::areResourcesLoaded()) {
        app()->gate = make<BuildEventGate>();
    } else {
        BuildEventGate::disposeResources();
        app()->gate = make<Gate>();
    }
    app()->gate->changeEvent.addListener(on<&ScreenManager::switchScreens>(this));
    app()->gate->destroyEvent.addListener(on<&ScreenManager::onGateOpened>(this));
}

void ScreenManager::sendWaitingErrors() {
    if (global<platform::Device>()->isReachable()) app()->cloudManager->sendLocalErrorsToParseServer();
}

void ScreenManager::switchScreens() {
    destroyCurrentScreen();
    AndroidBackButton::getInstance()->removeAllActions();
    onChangeEvent.dispatch(_incomingScreen);
}

void ScreenManager::destroyCurrentScreen() {
    app()->looper->destroyCurrentScreen();
    if (currentScreen) currentScreen->destroy();
    currentScreen = nullptr;
}

void ScreenManager::onResourceLoaded() {
    Gate* gate = app()->gate;
    Screen* screen = currentScreen = std::exchange(_incomingScreen, nullptr);
    // Whatever goes wrong in it, the curtain must open.
    Context::current().enter([&] { screen->add(); });
    screenAdded.dispatch();
    app()->looper->onNewScreenAdded();
    if (!gate) return;  // a screen that came without one may have asked for the next by now
    if (screen->canResumeGate())
        gate->resume();
    else
        screen->gateUnlockedEvent.listenOnce(on<&Gate::resume>(gate));
}

void ScreenManager::onResourceFailed() {
    if (_incomingScreen->name() == ScreenNames::MAIN_MENU) return onResourceLoaded();
    _incomingScreen = make<MainMenu>();
    app()->resourceManager->loadResourceForScreen(_incomingScreen);
}

void ScreenManager::onGateOpened() { std::exchange(app()->gate, nullptr)->destroy(); }

}  // namespace game
