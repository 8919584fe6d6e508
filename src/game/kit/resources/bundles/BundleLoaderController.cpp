#include "game/kit/resources/bundles/BundleLoaderController.h"

#include <algorithm>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/IPrivacyManager.h"
#include "game/kit/resources/bundles/AssetBundleLocalDataManager.h"
#include "game/kit/resources/bundles/BundlesManager.h"
#include "game/kit/tools/Log.h"

namespace game {

bool BundleLoaderController::initAssetBundles() {
    if (!_bundlesData) throw Error("Bundles Data empty; add data first");
    auto& published = app()->bundlesManager->onExternalConfigReceived;
    stopListening(published);
    if (!findBundle()) listen(published, on<&BundleLoaderController::initAssetBundles>(this));

    listen(app()->privacyManager->acceptedPPEvent, on<&BundleLoaderController::loadIfAllowed>(this));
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
    stopListening(app()->privacyManager->acceptedPPEvent);
    if (!_bundle || !isLevelReached()) return false;
    AssetBundleLocalDataManager::getInstance()->noteNeed(_bundle->name());
    if (isAssetsLoaded()) {
        loadingCompleted.dispatch(true);
        return false;
    }
    if (_bundle->isAssetsLoaded()) return false;  // it hasn't what the feature wants
    listen(_bundle->onLoadingCompletedEvent, on<&BundleLoaderController::onBundleLoaded>(this));
    listen(_bundle->onLoadingProgress, on<&BundleLoaderController::onBundleProgress>(this));
    _bundle->loadAssets();
    return true;
}

bool BundleLoaderController::isLevelReached() const {
    const int level = _bundle->restrict_level();
    return level != -1 && appData()->maxDoneLevel() >= level;
}

void BundleLoaderController::onBundleLoaded(Object*, bool isLoaded) {
    stopListeningToBundle();
    loadingCompleted.dispatch(isLoaded);
}

void BundleLoaderController::onBundleProgress(Object*, int percent) { loadingProgress.dispatch(percent); }

void BundleLoaderController::stopListeningToBundle() {
    stopListening(_bundle->onLoadingCompletedEvent);
    stopListening(_bundle->onLoadingProgress);
}

bool BundleLoaderController::isAssetsLoaded() const {
    return _bundlesData && isConcreteAssetLoaded(_bundlesData->assetsList);
}

bool BundleLoaderController::isConcreteAssetLoaded(const std::vector<std::string>& list) const {
    return _bundle && _bundle->isAssetsLoaded() && _bundle->isAssetsListLoaded(list);
}

void BundleLoaderController::destroy() {
    if (isDisposed()) return;
    loadingCompleted.destroy();
    loadingProgress.destroy();
    Controller::destroy();
    if (const auto bundle = std::exchange(_bundle, nullptr)) bundle->clear();
    _bundlesData.reset();
}

}  // namespace game
