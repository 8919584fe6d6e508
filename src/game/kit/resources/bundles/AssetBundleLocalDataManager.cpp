#include "game/kit/resources/bundles/AssetBundleLocalDataManager.h"

#include "game/kit/tools/TimeUtils.h"

namespace game {

namespace {

constexpr double LONG = 56.0 * TimeUtils::DAY;  // some events come back after six weeks

}  // namespace

/// What an older game has downloaded counts from now on.
void AssetBundleLocalDataManager::saveConfig(std::vector<BundleConfig> list) {
    for (const BundleConfig& bundle : list)
        if (!_assetBundlesData.lastNeeded.find(bundle.name))
            _assetBundlesData.lastNeeded[bundle.name] = TimeUtils::now();
    _assetBundlesData.bundleConfigs = std::move(list);
    saveLocalData();
}

void AssetBundleLocalDataManager::saveFileErrors(bool hasErrors) {
    _assetBundlesData.isHadSaveFileErrors = hasErrors;
    saveLocalData();
}

void AssetBundleLocalDataManager::noteNeed(const std::string& bundle) {
    const Date now = TimeUtils::now();
    Value& last = _assetBundlesData.lastNeeded[bundle];
    if (std::abs(now.milliseconds - last.date().milliseconds) < TimeUtils::DAY) return;
    last = now;
    saveLocalData();
}

/// A player who comes back after a year finds what he had. A date to come is that of a clock that was wrong.
std::vector<std::string> AssetBundleLocalDataManager::takeLongUnneeded() {
    std::vector<std::string> unneeded;
    const double now = TimeUtils::now().milliseconds;
    double newest = 0;
    auto& all = _assetBundlesData.lastNeeded.members();
    for (auto& [name, last] : all) {
        last = Date{std::min(last.date().milliseconds, now)};
        newest = std::max(newest, last.date().milliseconds);
    }
    for (const auto& [name, last] : all)
        if (newest - last.date().milliseconds > LONG) unneeded.push_back(name);
    for (const std::string& name : unneeded) all.erase(name);
    return unneeded;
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
