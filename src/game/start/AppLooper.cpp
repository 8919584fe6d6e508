#include "game/start/AppLooper.h"

#include "engine/Display.h"
#include "game/app/Application.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

void AppLooper::start() { listen(global<Display>()->step, on<&AppLooper::onStep>(this)); }
void AppLooper::stop() { stopListening(global<Display>()->step); }

void AppLooper::onStep() { app()->screenManager->step(); }

}  // namespace game
