/*
 * Passes each step of the display on to the current screen, from `start` until `stop`.
 */
#include "project/app/AppLooper.h"

#include "engine/Display.h"
#include "project/app/Application.h"
#include "project/screen/ScreenManager.h"

namespace game {

void AppLooper::start() { global<Display>()->step.addListener(on<&AppLooper::onStep>(this)); }
void AppLooper::stop() { global<Display>()->step.removeListener(on<&AppLooper::onStep>(this)); }

// Has to be called after a change of screen, or the former one goes on being stepped.
void AppLooper::onNewScreenAdded() { _screen = app()->screenManager->currentScreen; }

void AppLooper::onStep() {
    if (_screen) _screen->step();
}

}  // namespace game
