/*
 * Changes one part of the bundle data at a time and writes it at once, so the list and the error
 * flag outlast a restart.
 */
#include "project/managers/bundles/AssetBundleLocalDataManager.h"

namespace game {

void AssetBundleLocalDataManager::saveConfig(std::vector<BundleConfig> list) {
    _assetBundlesData.bundleConfigs = std::move(list);
    data().write();
}

void AssetBundleLocalDataManager::saveFileErrors(bool hasErrors) {
    _assetBundlesData.isHadSaveFileErrors = hasErrors;
    data().write();
}

void AssetBundleLocalDataManager::read() {
    SavedSlice::read();
    // A list in the present form wins; the old one is converted only when that is empty. The
    // result is just in memory until the next save.
    if (!_assetBundlesData.bundleConfigs.empty()) return;
    // An older game has saved the list as it was published.
    const Value* stored = store()->find("assetBundlesData");
    if (stored)
        _assetBundlesData.bundleConfigs = AssetBundlesExternalConfig::fromObject((*stored)["config"]).bundles;
}

}  // namespace game
