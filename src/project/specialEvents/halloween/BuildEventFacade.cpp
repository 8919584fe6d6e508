/*
 * Answers a deep link to the build event by opening the level map with default data.
 */
#include "project/specialEvents/halloween/BuildEventFacade.h"

#include "project/app/Application.h"
#include "project/screen/levelPack/LevelPack.h"

namespace game {

void BuildEventFacade::handleDeepLink() {
    Application::instance()->changeScreen(make<LevelPack>(LevelPackInitData()));
}

}  // namespace game
