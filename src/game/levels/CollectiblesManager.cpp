#include "game/levels/CollectiblesManager.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"

namespace game {

void CollectiblesManager::clearCollectibles() { appData()->collectiblesLevels = {-1, -1, -1}; }

}  // namespace game
