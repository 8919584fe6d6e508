#include "game/events/build/BuildEventFacade.h"

#include "game/app/Application.h"
#include "game/map/LevelPack.h"

namespace game {

void BuildEventFacade::handleDeepLink() { app()->changeScreen(make<LevelPack>(LevelPackInitData())); }

}  // namespace game
