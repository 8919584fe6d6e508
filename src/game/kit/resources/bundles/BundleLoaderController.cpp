#include "game/kit/resources/bundles/BundleLoaderController.h"

#include <algorithm>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/resources/bundles/BundlesManager.h"
#include "game/kit/tools/Log.h"
#include "game/mobile/IPrivacyManager.h"

namespace game {

bool BundleLoaderController::initAssetBundles() {
    if (!_bundlesData) throw Error("Bundles Data empty; add data first");
    auto& published = app()->bundlesManager->onExternalConfigReceived;
    published.removeListener(on<&BundleLoaderController::initAssetBundles>(this));
    if (!findBundle()) published.addListener(on<&BundleLoaderController::initAssetBundles>(this));

    app()->privacyManager->acceptedPPEvent.addListener(on<&BundleLoaderController::loadIfAllowed>(this));
    return app()->privacyManager->isPolicyAccepted() && loadIfAllowed();
}

bool BundleLoaderController::findBundle() {
    if (!_bundle) _bundle = app()->bundlesManager->getBundleByName(_bundlesData->name);
    if (!_bundle) return false;
    if (_bundleLoadingMask) _bundle->setAssetMask(_bundlesData->assetsList);
    _bundle->init();
    return true;
}

bool BundleLoaderController::loadIfAllowed() {
    app()->privacyManager->acceptedPPEvent.removeListener(on<&BundleLoaderController::loadIfAllowed>(this));
    if (!_bundle || !isLevelReached()) return false;
    if (isAssetsLoaded()) {
        loadingCompleted.dispatch(true);
        return false;
    }
    if (_bundle->isAssetsLoaded()) return false;  // it hasn't what the feature wants
    _bundle->onLoadingCompletedEvent.addListener(on<&BundleLoaderController::onBundleLoaded>(this));
    _bundle->onLoadingProgress.addListener(on<&BundleLoaderController::onBundleProgress>(this));
    _bundle->loadAssets();
    return true;
}

bool BundleLoaderController::isLevelReached() const {
    const int level = _bundle->restrict_level();
    return level != -1 && appData()->maxDoneLevel() >= level;
}

void BundleLoaderController::onBundleLoaded(Object*, bool isLoaded) {
    stopListening();
    loadingCompleted.dispatch(isLoaded);
}

void BundleLoaderController::onBundleProgress(Object*, int percent) { loadingProgress.dispatch(percent); }

void BundleLoaderController::stopListening() {
    _bundle->onLoadingCompletedEvent.removeListener(on<&BundleLoaderController::onBundleLoaded>(this));
    _bundle->onLoadingProgress.removeListener(on<&BundleLoaderController::onBundleProgress>(this));
}

bool BundleLoaderController::isAssetsLoaded() const {
    return _bundlesData && isConcreteAssetLoaded(_bundlesData->assetsList);
}

bool BundleLoaderController::isConcreteAssetLoaded(const std::vector<std::string>& list) const {
    return _bundle && _bundle->isAssetsLoaded() && _bundle->isAssetsListLoaded(list);
}

bool BundleLoaderController::hasAssetByName(std::string_view text) const {
    return _bundle && _bundle->isAssetsLoaded() && _bundle->hasAssetByName(text);
}

bool BundleLoaderController::isSameBundleData(const BundleData& other) const {
    if (!_bundlesData || _bundlesData->assetsList.empty()) return false;
    const auto& list = _bundlesData->assetsList;
    const auto isInOther = [&](const std::string& file) {
        return std::ranges::find(other.assetsList, file) != other.assetsList.end();
    };
    return list.size() == other.assetsList.size() && std::ranges::all_of(list, isInOther);
}

void BundleLoaderController::destroy() {
    if (isDisposed()) return;
    app()->bundlesManager->onExternalConfigReceived.removeListener(
        on<&BundleLoaderController::initAssetBundles>(this));
    app()->privacyManager->acceptedPPEvent.removeListener(on<&BundleLoaderController::loadIfAllowed>(this));
    loadingCompleted.destroy();
    loadingProgress.destroy();
    if (const auto bundle = _bundle) {
        stopListening();
        bundle->clear();
    }
    _bundle = nullptr;
    _bundlesData.reset();
    Controller::destroy();
}

}  // namespace game
