#include "project/managers/candiesTime/CollectiblesManager.h"

#include "project/app/AppData.h"
#include "project/app/Application.h"

namespace game {

// Sets all three entries to -1, whatever they held before.
void CollectiblesManager::clearCollectibles() {
    Application::instance()->data->collectiblesLevels = {-1, -1, -1};
}

}  // namespace game
