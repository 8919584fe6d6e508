#pragma once
#include "project/app/SavedSlice.h"

namespace game {

/// Keeps the list of asset bundles.
class AssetBundleLocalDataManager : public SavedSlice<AppData> {
public:
    AssetBundleLocalDataManager() : SavedSlice({field<&AppData::assetBundlesData>()}) {}
    static AssetBundleLocalDataManager* getInstance() { return singleton<AssetBundleLocalDataManager>(); }
};

}  // namespace game
