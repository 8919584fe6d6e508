/*
 * Registers itself as the application's root, makes the activation, then makes and runs the start.
 */
#include "game/start/Game.h"

#include "game/app/Application.h"
#include "game/start/AppActivation.h"
#include "game/start/AppStart.h"

namespace game {

void Game::launchApp() {
    app()->appRoot = this;
    _activation = make<AppActivation>();
    _start = make<AppStart>();
    _start->run();
}

}  // namespace game
