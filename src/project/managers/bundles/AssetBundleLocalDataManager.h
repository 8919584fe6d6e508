#pragma once
#include "project/app/SavedSlice.h"
#include "project/managers/bundles/data/AssetBundlesLocalData.h"

namespace game {

/// Keeps the list of bundles in the saved state, so that they are there before the network is.
class AssetBundleLocalDataManager : public SavedSlice<AssetBundleLocalDataManager> {
public:
    AssetBundleLocalDataManager() : SavedSlice({field<&AssetBundleLocalDataManager::_assetBundlesData>()}) {}
    static AssetBundleLocalDataManager* getInstance() { return singleton<AssetBundleLocalDataManager>(); }

    const AssetBundlesLocalData& localData() const { return _assetBundlesData; }
    void saveConfig(std::vector<BundleConfig> list);
    void saveFileErrors(bool hasErrors);

    void read() override;

private:
    AssetBundlesLocalData _assetBundlesData;
};

}  // namespace game
