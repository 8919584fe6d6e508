/*
 * Turns the published list of configs into bundles that are looked up by name. initWithConfig can
 * be called again with a newer list: it has outdated files deleted, then updates, adds and drops
 * bundles to match. Until the first list has come, lookups find nothing.
 */
#include "game/kit/resources/bundles/AssetBundlesManager.h"

#include <algorithm>

#include "game/kit/resources/downloads/BundleFileUtil.h"

namespace game {

AssetsBundle* AssetBundlesManager::getBundleByName(std::string_view name) const {
    const auto found = std::ranges::find(_bundles, name, [](const auto& bundle) { return bundle->name(); });
    return found == _bundles.end() ? nullptr : found->get();
}

std::string AssetBundlesManager::getLocalDataPath(std::string_view name) const {
    const AssetsBundle* bundle = getBundleByName(name);
    return bundle ? bundle->localDataPath() : "";
}

std::vector<std::string> AssetBundlesManager::bundleNames() const {
    std::vector<std::string> names;
    for (const BundleConfig& config : _bundleConfigs) names.push_back(config.name);
    return names;
}

void AssetBundlesManager::initWithConfig(std::vector<BundleConfig> list) {
    _bundleConfigs = std::move(list);
    const std::vector<std::string> names = bundleNames();
    BundleFileUtil::deleteOutdatedBundles(names);

    for (const BundleConfig& config : _bundleConfigs) {
        // A known bundle is updated in place, so pointers to it stay good. A name that comes twice
        // makes one bundle, with the later config.
        if (AssetsBundle* bundle = getBundleByName(config.name))
            bundle->updateConfig(config);
        else
            _bundles.push_back(make<AssetsBundle>(config, this));
    }
    // From a, b to b, c: b was updated, c added, and a goes here.
    std::erase_if(_bundles, [&](const auto& bundle) {
        return std::ranges::find(names, bundle->name()) == names.end();
    });
}

}  // namespace game
