#pragma once
#include "game/app/saves/SavedSlice.h"
#include "game/kit/resources/bundles/AssetBundlesLocalData.h"

namespace game {

/// Keeps the list of bundles in the saved state, so that they are there before the network is.
class AssetBundleLocalDataManager : public SavedSlice<AssetBundleLocalDataManager> {
public:
    AssetBundleLocalDataManager() : SavedSlice({field<&AssetBundleLocalDataManager::_assetBundlesData>()}) {}
    static AssetBundleLocalDataManager* getInstance() { return singleton<AssetBundleLocalDataManager>(); }

    const AssetBundlesLocalData& localData() const { return _assetBundlesData; }
    void saveLocalData();
    void saveConfig(std::vector<BundleConfig> list);
    void saveFileErrors(bool hasErrors);

    /// A feature has it or wants it today.
    void noteNeed(const std::string& bundle);
    /// Bundles that nobody has needed for eight weeks in which others were. They are told once.
    std::vector<std::string> takeLongUnneeded();

    void read() override;
    void write() override;
    void clear() override;

private:
    AssetBundlesLocalData _assetBundlesData;
    bool _isChanged = true;  // the list is long, and the game saves often
};

}  // namespace game
