#include "project/screen/StartScreenLauncher.h"

#include "project/app/Application.h"
#include "project/screen/mainMenu/MainMenu.h"

namespace game {

void StartScreenLauncher::startScreen(bool) { Application::instance()->changeScreen(make<MainMenu>()); }

}  // namespace game
