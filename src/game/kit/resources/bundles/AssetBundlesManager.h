#pragma once
#include "game/app/Framework.h"
#include "game/kit/resources/bundles/AssetsBundle.h"

namespace game {

/// Keeps a bundle for each that the studio has published, and frees the disk of those that are gone.
class AssetBundlesManager : public Object {
public:
    /// Nothing for a name that isn't published (yet).
    AssetsBundle* getBundleByName(std::string_view name) const;
    /// Where its files lie, or "".
    std::string getLocalDataPath(std::string_view name) const;
    bool isReady() const { return !_bundles.empty(); }
    std::vector<std::string> bundleNames() const;
    /// The address of our server, with a "/" at the end.
    const std::string& parseServerUrl() const { return _parseServerUrl; }

    EventSender<> onExternalConfigReceived{this};

    /// A bundle has saved what it downloaded, or failed to.
    virtual void onFilesSaved(bool /*isSaved*/) {}

protected:
    /// Who holds a bundle that isn't in the list any more keeps it.
    void initWithConfig(std::vector<BundleConfig> list);

    std::string _parseServerUrl;

private:
    std::vector<BundleConfig> _bundleConfigs;
    std::vector<Ref<AssetsBundle>> _bundles;
};

}  // namespace game
