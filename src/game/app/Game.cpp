/*
 * Starts the application, handing it this root before `init` runs.
 */
#include "game/app/Game.h"

#include "game/app/Application.h"

namespace game {

void Game::launchApp() {
    Application* app = Application::instance();
    app->preInit(this);
    app->init();
}

}  // namespace game
