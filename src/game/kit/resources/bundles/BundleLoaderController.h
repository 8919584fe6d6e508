#pragma once
#include "game/kit/resources/bundles/BundleData.h"
#include "game/kit/views/Controller.h"

namespace game {

class AssetsBundle;

/// Downloads a feature's bundle as soon as the studio has published it, the player has accepted the privacy
/// policy and has come far enough.
class BundleLoaderController : public Controller {
public:
    void setBundlesData(BundleData data) { _bundlesData = std::move(data); }
    /// Of the bundle, only the files that the feature names.
    void setBundleLoadingMask(bool isMasked) { _bundleLoadingMask = isMasked; }

    /// Whether a download has started. Listen first: when all is there, `loadingCompleted` comes before this
    /// returns. Nothing waits for the player's level; ask again when that has grown.
    bool initAssetBundles();

    bool isAssetsLoaded() const;
    bool isConcreteAssetLoaded(const std::vector<std::string>& list) const;

    EventSender<bool> loadingCompleted{this};  // whether all is there; the first time only
    EventSender<int> loadingProgress{this};    // percent

    /// The download ends with it.
    void destroy() override;

private:
    bool findBundle();
    bool loadIfAllowed();
    bool isLevelReached() const;
    void onBundleLoaded(Object* bundle, bool isLoaded);
    void onBundleProgress(Object* bundle, int percent);
    void stopListeningToBundle();

    std::optional<BundleData> _bundlesData;
    bool _bundleLoadingMask = false;
    Ref<AssetsBundle> _bundle;
};

}  // namespace game
