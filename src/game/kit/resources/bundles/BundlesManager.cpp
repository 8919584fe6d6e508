#include "game/kit/resources/bundles/BundlesManager.h"

#include "game/app/Config.h"
#include "game/app/GamePlayConfig.h"
#include "game/app/remote/ConfigManager.h"
#include "game/kit/resources/LoadReports.h"
#include "game/kit/resources/bundles/AssetBundleLocalDataManager.h"
#include "game/kit/resources/downloads/BundleFileUtil.h"
#include "game/kit/tools/Log.h"

namespace game {

void BundlesManager::build() {
    AssetBundlesManager::build();
    const std::string& backend = Config::CONFIG().backendUrl;
    _parseServerUrl = backend.substr(0, backend.rfind(GamePlayConfig::PARSE_PATH)) + '/';
    for (const std::string& bundle : AssetBundleLocalDataManager::getInstance()->takeLongUnneeded())
        BundleFileUtil::deleteNow(bundle);
    const auto& saved = AssetBundleLocalDataManager::getInstance()->localData().bundleConfigs;
    if (saved.empty()) return;
    Log::dev("init saved config");
    initWithConfig(saved);
}

void BundlesManager::initConfigSubscriber() {
    _configSubscriber = make<FirebaseRemoteConfigSubscriber>();
    _configSubscriber->updatedEvent.addListener(on<&BundlesManager::onConfigUpdated>(this));
    ConfigManager::instance()->addedSubscriber(_configSubscriber);
}

void BundlesManager::onConfigUpdated() {
    const Value* published = _configSubscriber->getRawConfig().find("assetsBundles");
    if (!published) return;
    auto list = AssetBundlesExternalConfig::fromObject(*published).bundles;
    if (list.empty()) return Log::dev("Config is NOT valid. Exit");
    Log::dev("Init external config");
    AssetBundleLocalDataManager::getInstance()->saveConfig(list);
    initWithConfig(std::move(list));
    onExternalConfigReceived.dispatch();
}

/// The studio is told only when it changes.
void BundlesManager::onFilesSaved(bool isSaved) {
    const bool hadErrors = AssetBundleLocalDataManager::getInstance()->localData().isHadSaveFileErrors;
    if (isSaved == hadErrors) reportBundleError(isSaved, "FileSaveError");
}

}  // namespace game
