#include "game/levels/CollectiblesManager.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"

namespace game {

void CollectiblesManager::clearCollectibles() {
    Application::instance()->data->collectiblesLevels = {-1, -1, -1};
}

}  // namespace game
