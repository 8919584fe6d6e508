/*
 * Supplies the avatars' atlas and library, either installed with the game or from a downloaded
 * bundle. The source chosen at construction decides whether build makes a loader, and readiness
 * depends on that loader alone.
 */
#include "game/profile/avatars/AvatarsResources.h"

#include "engine/assets/AssetManager.h"
#include "game/app/Application.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/kit/resources/bundles/BundleLoaderController.h"

namespace game {

void AvatarsResources::build() {
    Controller::build();
    // Without a loader, isReadyToBeLoaded is true from the start.
    if (_source == INSTALLED) return;
    _loader = own(make<BundleLoaderController>());
    _loader->setBundlesData(getBundlesConfig());
    _loader->initAssetBundles();
}

ResourceLoadLibrary AvatarsResources::createResources(Source source) {
    return source == INSTALLED ? ResourceMapper::createInstalledLibrary(ATLAS_NAME)
                               : ResourceMapper::createBundleLibrary(getBundlesConfig().name, ATLAS_NAME);
}

BundleData AvatarsResources::getBundlesConfig() {
    return {"avatars", 761, {"{0}x/avatars.png", "{0}x/avatars.xml", "avatars.json"}};
}

bool AvatarsResources::isReadyToBeLoaded() const { return !_loader || _loader->isAssetsLoaded(); }

// The assets themselves may be null, so callers have to expect no atlas.
Atlas* AvatarsResources::atlas() { return app()->assets ? app()->assets->atlas(ATLAS_NAME) : nullptr; }

LibraryFrondel* AvatarsResources::library() {
    return app()->resourceManager->getFrondelLibrary(LIBRARY_NAME);
}

}  // namespace game
