#pragma once
#include "game/app/Framework.h"
#include "game/kit/resources/bundles/BundleConfig.h"
#include "game/kit/resources/downloads/ExternalLoaderFileData.h"
#include "platform/Time.h"

namespace game {

class AssetBundlesManager;
class ExternalFileLoader;

/// One bundle. It does nothing until its feature needs it: `init` chooses the files for this game and looks
/// which of them are there, `loadAssets` downloads the others, now and whenever it has failed again later.
class AssetsBundle : public Object {
public:
    AssetsBundle(BundleConfig config, AssetBundlesManager* manager);

    void init();
    /// Ends with `onLoadingCompletedEvent`, which may come before this returns.
    void loadAssets();
    void updateConfig(const BundleConfig& config);
    /// Its feature is gone. A download that is under way ends without a word.
    void clear();
    /// Only files that are named in it are downloaded; empty for all. It counts from the next `init` on.
    void setAssetMask(std::vector<std::string> mask) { _assetMask = std::move(mask); }

    const BundleConfig& config() const { return _config; }
    const std::string& name() const { return _config.name; }
    /// The level that the player must have done.
    int restrict_level() const { return _config.level; }
    /// Of its files; -1 as long as none are chosen.
    int version() const { return _assetsConfig ? _assetsConfig->version : -1; }
    /// In the storage folder, with a "/" at the end; "-1" as long as no files are chosen.
    std::string localDataPath() const;

    /// Whether all that has to be downloaded is there.
    bool isAssetsLoaded() const;
    /// The same of some files, in which "{0}" stands for the scale factor.
    bool isAssetsListLoaded(const std::vector<std::string>& list) const;

    EventSender<int> onLoadingProgress{this};         // percent
    EventSender<bool> onLoadingCompletedEvent{this};  // whether all files are there

private:
    bool isInitialised() const { return _assetsConfig && !_loaderData.empty(); }
    void chooseAssets();
    void prepareDownloads();
    void deleteOtherVersions() const;
    ExternalLoaderFileData downloadOf(const AssetBundleResourceData& resource) const;

    bool hasRoom() const;
    void load();
    void onFilesLoaded(bool hasErrors);
    void onPauseOver();
    void onFilesSaved(bool isSaved);
    void onPartProgress(double fraction);
    void dispatchProgress();
    void complete();
    void dropLoader();

    BundleConfig _config;
    Weak<AssetBundlesManager> _manager;
    int _version = -1;  // of the game that has chosen the files
    std::optional<AssetsConfig> _assetsConfig;
    std::vector<std::string> _assetMask, _allFiles;  // these also beside the mask
    std::vector<ExternalLoaderFileData> _loaderData;
    Ref<ExternalFileLoader> _loader;
    int _loadingTriesCounter = 0, _loadingProgressCounter = 0, _filesInBundle = 0;
    platform::Job _delayedLoadingTimer;
};

}  // namespace game
