#include "game/start/AppLooper.h"

#include "engine/Display.h"
#include "game/app/Application.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

void AppLooper::start() { global<Display>()->step.addListener(on<&AppLooper::onStep>(this)); }
void AppLooper::stop() { global<Display>()->step.removeListener(on<&AppLooper::onStep>(this)); }

void AppLooper::onStep() { app()->screenManager->step(); }

}  // namespace game
