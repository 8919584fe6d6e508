/*
 * Merges the shipped config into the saved one at once and the server's when it arrives; both
 * merges work on the localData that LevelsLoaderDataProvider reads and writes. startGetConfigs()
 * must come first, since it fills _local, from which config() starts anew and by which the result
 * is judged. The answer comes from onParseConfig(), also when the server gave nothing.
 */
#include "game/levels/files/ConfigGetterController.h"

#include "core/Json.h"
#include "core/Log.h"
#include "game/app/Application.h"
#include "game/app/IPrivacyManager.h"
#include "game/levels/files/LevelsLoaderDataProvider.h"

namespace game {

namespace {

constexpr char CONFIG_PATH[] = "levels/config.json";

LevelsConfigVO configFrom(LevelsSource source, const Value& content) {
    LevelsConfigVO config = LevelsConfigVO::parseFromObject(content);
    config.configSourceId = source;
    config.setPathPrefixByType(source);
    return config;
}

LevelsConfigVO shippedConfig() {
    const auto text =
        global<platform::Files>()->read(platform::Root::INSTALL, platform::Path("assets") / CONFIG_PATH);
    // A file that is missing or no JSON gives a config without groups, which isConfigValid()
    // refuses even though its source is set.
    return configFrom(LOCAL_CONFIG_ID, parseJson(text.value_or("")).value_or(Value()));
}

LevelsConfigVO& savedConfig() { return LevelsLoaderDataProvider::getInstance()->localData; }

}  // namespace

void ConfigGetterController::startGetConfigs(Callback<bool> done) {
    _done = std::move(done);
    if (!_local.isConfigValid()) _local = shippedConfig();
    if (_local.isConfigValid()) fixLocalOldBadData();
    savedConfig().merge(_local, LOCAL_CONFIG_ID);
    if (app()->privacyManager->isPolicyAccepted()) return getParseConfig();
    // Until the policy is accepted, done stays unanswered. getParseConfig() then stops listening,
    // so that a repeated event starts no second load.
    listen(app()->privacyManager->acceptedPPEvent, on<&ConfigGetterController::getParseConfig>(this));
}

LevelsConfigVO& ConfigGetterController::config() {
    if (savedConfig().level_packs.empty()) savedConfig().merge(_local, LOCAL_CONFIG_ID);
    return savedConfig();
}

bool ConfigGetterController::isAssetsConfigUsed() {
    return config().isConfigValid() && config().configSourceId == LOCAL_CONFIG_ID;
}

// Asking has an effect: a yes also clears filesSavedToLocalCache.
bool ConfigGetterController::needUpdateFiles() {
    const bool isSo =
        config().hasWaitingGroups() || std::ranges::any_of(config().level_packs, &LevelsGroupVO::needUpdate);
    if (isSo) config().filesSavedToLocalCache = false;
    return isSo;
}

void ConfigGetterController::fixLocalOldBadData() {
    if (LevelsConfigVO& saved = savedConfig(); !saved.packs_to_update || saved.hasWaitingGroups())
        for (LevelsGroupVO& group : saved.level_packs) group.needUpdate = false;
}

void ConfigGetterController::getParseConfig() {
    stopListening(app()->privacyManager->acceptedPPEvent);
    _isParseGot = false;
    _loader->load(PARSE_CONFIG_ID, CONFIG_PATH, LevelsFileLoader::WHOLE,
                  on<&ConfigGetterController::onParseConfig>(this));
}

void ConfigGetterController::onParseConfig(const LevelsFileLoader::Content& content) {
    // No content becomes an empty config, which counts as broken, so it isn't merged; the warning
    // is kept for content that did come.
    const LevelsConfigVO served = configFrom(PARSE_CONFIG_ID, content ? *content : Value());
    _isParseGot = !served.isBroken();
    if (content && !_isParseGot)
        log(Level::WARNING, "The server's ", CONFIG_PATH, " is refused: a group or a range has no levels");
    if (_isParseGot && config().merge(served, PARSE_CONFIG_ID)) config().filesSavedToLocalCache = false;
    // Without the server's config the shipped one is enough, as long as there are groups to play.
    _done((_isParseGot || _local.isConfigValid()) && !config().level_packs.empty());
}

}  // namespace game
