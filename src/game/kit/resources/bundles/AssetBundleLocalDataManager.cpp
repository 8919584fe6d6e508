#include "game/kit/resources/bundles/AssetBundleLocalDataManager.h"

namespace game {

void AssetBundleLocalDataManager::saveConfig(std::vector<BundleConfig> list) {
    _assetBundlesData.bundleConfigs = std::move(list);
    saveLocalData();
}

void AssetBundleLocalDataManager::saveFileErrors(bool hasErrors) {
    _assetBundlesData.isHadSaveFileErrors = hasErrors;
    saveLocalData();
}

void AssetBundleLocalDataManager::saveLocalData() {
    _isChanged = true;
    data().write();
}

void AssetBundleLocalDataManager::write() {
    if (std::exchange(_isChanged, false)) SavedSlice::write();
}

void AssetBundleLocalDataManager::clear() {
    SavedSlice::clear();
    _isChanged = true;
}

void AssetBundleLocalDataManager::read() {
    SavedSlice::read();
    std::vector<BundleConfig>& bundles = _assetBundlesData.bundleConfigs;
    // A save may come from a game that didn't look at the names, or from a backup that anybody can edit.
    std::erase_if(bundles, [](const BundleConfig& bundle) { return !bundle.staysInside(); });
    if (!bundles.empty()) return;
    // An older game has saved the list as it was published.
    const Value* stored = store()->find("assetBundlesData");
    if (stored) bundles = AssetBundlesExternalConfig::fromObject((*stored)["config"]).bundles;
}

}  // namespace game
