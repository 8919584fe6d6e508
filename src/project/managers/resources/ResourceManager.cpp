/*
 * Queues a file with the given asset manager, or else with the application's. With neither, the
 * request is dropped silently.
 */
#include "project/managers/resources/ResourceManager.h"

#include "engine/assets/AssetManager.h"
#include "project/app/Application.h"

namespace game {

void ResourceManager::loadMidScreenAsset(std::string_view path, AssetManager* assetManager) {
    AssetManager* assets = assetManager ? assetManager : Application::instance()->assets.get();
    if (assets) assets->enqueue(path);
}

}  // namespace game
