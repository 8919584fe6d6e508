/*
 * Runs the start of the levels as a chain of states, and answers requests for single levels.
 * fetchConfigs() gets the configs, checkCache() decides whether the files at hand will do, and
 * preload() brings one into memory. If they won't do, shipped levels are loaded first, so that
 * there is something to play; then the waiting groups are downloaded, and a second preload ends
 * the run. Each step sets _currentState before it starts the next, because a call may answer at
 * once.
 */
#include "game/levels/files/LevelsManager.h"

#include "game/app/AppData.h"
#include "game/app/Config.h"
#include "game/levels/LevelDataProvider.h"
#include "game/levels/files/AllLevelsSaveController.h"

namespace game {

void LevelsManager::build() {
    Controller::build();
    listen(_levePackToMemoryLoader->fileLostEvent, on<&LevelsManager::onFileLost>(this));
}

std::string_view LevelsManager::stateToString(State state) {
    constexpr std::string_view NAMES[] = {"NOT_INIT",
                                          "START_FETCH",
                                          "START_CHECK_CACHE",
                                          "START_LOAD_TO_MEM",
                                          "SUCCESS_LOAD_TO_MEM",
                                          "FAILED_LOAD_TO_MEM",
                                          "START_DOWNLOAD_TO_CACHE",
                                          "START_LOAD_LOCAL_TO_MEM",
                                          "SUCCESS_LOAD_LOCAL_TO_MEM"};
    // Indexed by State, so the names must stand in the order of its values.
    return NAMES[state];
}

void LevelsManager::refuse(State wanted) const {
    throw Error(join("Warning: can`t change state from (", stateToString(_currentState), ") to (",
                     stateToString(wanted), ")"));
}

// ---- a run, from top to bottom

void LevelsManager::fetchConfigs() {
    // A run may start when none has, or after one has succeeded; in the middle of one this throws.
    if (state() != NOT_INIT && state() != SUCCESS_LOAD_TO_MEM && state() != SUCCESS_LOAD_LOCAL_TO_MEM)
        refuse(START_FETCH);
    _currentState = START_FETCH;
    loadConfigOnly();
}

void LevelsManager::loadConfigOnly() { _configGetter->startGetConfigs(on<&LevelsManager::onConfigs>(this)); }

void LevelsManager::onConfigs(bool isUsable) {
    constexpr double NEXT_TRY = 1;  // seconds
    if (isUsable) appData()->write();
    // When loadConfigOnly() was called outside a run, the configs are saved and nothing more
    // happens.
    if (state() != START_FETCH) return;
    if (isUsable) return checkCache();
    // Back to NOT_INIT, or fetchConfigs() would refuse the next try.
    _currentState = NOT_INIT;
    after(NEXT_TRY, on<&LevelsManager::fetchConfigs>(this));
}

void LevelsManager::checkCache() {
    _currentState = START_CHECK_CACHE;
    if (!_configGetter->config().isConfigValid())
        throw Error("Shared object not initiated or config not valid");
    // Shipped files need no look into the cache. For others, hasAllCachedFiles() also puts groups
    // with missing files on the waiting list, where startDownloadToCache() finds them.
    if (_configGetter->isAssetsConfigUsed() || (hasAllCachedFiles() && !_configGetter->needUpdateFiles()))
        preload(START_LOAD_TO_MEM, _configGetter->config());
    else
        preload(START_LOAD_LOCAL_TO_MEM, _configGetter->getLocalConfig());
}

/// What is missing is fetched again; groups from there on are marked.
bool LevelsManager::hasAllCachedFiles() {
    LevelsConfigVO& config = _configGetter->config();
    bool hasAll = true;
    for (LevelsGroupVO& group : config.level_packs) {
        // One missing file is enough, since fetchAgain() makes the whole group wait. It adds to
        // packs_to_update and not to level_packs, so this loop isn't disturbed.
        const auto missing = std::ranges::find_if(group.group, AllLevelsSaveController::isMissingFromCache);
        if (missing != group.group.end()) config.fetchAgain(*missing);
        if (missing != group.group.end() || group.group.empty()) hasAll = false;
        // hasAll never turns true again: with groups A, B and C and a file of B missing, B and C
        // are marked and A isn't.
        if (!hasAll && !group.group.empty()) group.needUpdate = true;
    }
    return hasAll;
}

void LevelsManager::preload(State state, const LevelsConfigVO& config) {
    _currentState = state;
    if (!config.isConfigValid()) throw Error("Can`t load level pack to memory from assets.");
    if (_levePackToMemoryLoader->isLevelPackLoaded(LevelDataProvider::getLevelPackNameByGameMode()))
        return onPreloaded(true);
    const PackLevelLoadVO level{std::string(LevelsConfigVO::MAIN_PACK),
                                std::min(appData()->maxDoneLevel(), Config::LEVEL_COUNT)};
    _levePackToMemoryLoader->loadPack(level, placesOf(level, config), on<&LevelsManager::onPreloaded>(this));
}

void LevelsManager::onPreloaded(bool isLoaded) {
    if (state() == START_LOAD_TO_MEM) {
        _currentState = isLoaded ? SUCCESS_LOAD_TO_MEM : FAILED_LOAD_TO_MEM;
        return;
    }
    if (!isLoaded) refuse(FAILED_LOAD_TO_MEM);
    _currentState = SUCCESS_LOAD_LOCAL_TO_MEM;
    if (_configGetter->isParseGot()) startDownloadToCache();
}

void LevelsManager::startDownloadToCache() {
    _currentState = START_DOWNLOAD_TO_CACHE;
    LevelsConfigVO& config = _configGetter->config();
    // Nothing waits, so the merged config will do; with the pack already in memory this ends the
    // run at once.
    if (!config.hasWaitingGroups()) return preload(START_LOAD_TO_MEM, config);
    config.configSourceId = PARSE_CONFIG_ID;
    // The groups are copied because loadConfigOnly() may replace packs_to_update during the
    // download, and just the downloaded ones may be entered as cached.
    const auto done = [this, groups = *config.packs_to_update](bool areSaved) {
        onDownloaded(areSaved, groups);
    };
    own(make<AllLevelsSaveController>(*config.packs_to_update, tied<bool>(done)))->start();
}

void LevelsManager::onDownloaded(bool areSaved, const std::vector<LevelsGroupVO>& groups) {
    if (!areSaved) throw Error("Save to cache failed ERROR");
    _configGetter->config().allGroupsSavedToLocalCache(groups);
    appData()->write();
    // Without this, preload() would find the pack in memory and keep the older file.
    _levePackToMemoryLoader->forget();
    preload(START_LOAD_TO_MEM, _configGetter->config());
}

// ---- single levels

void LevelsManager::getLevelDataByNumAndPack(const PackLevelLoadVO& level, Callback<LevelAnswer> answer) {
    _levePackToMemoryLoader->getLevelDataByNumAndPack(level, placesOf(level, _configGetter->config()),
                                                      std::move(answer));
}

/// Better an older level than none.
LevelToMemoryLoaderController::Places LevelsManager::placesOf(const PackLevelLoadVO& level,
                                                              const LevelsConfigVO& config) const {
    // A cached level that is also shipped gives {cached, shipped, server}; one known only from the
    // shipped config gives {shipped, server}; one in neither gives no places, which loadPack()
    // answers with false.
    const LevelsFileConfigVO* shipped =
        _configGetter->getLocalConfig().fileOf(level.levelPackName, level.levelNum);
    const LevelsFileConfigVO* named = config.fileOf(level.levelPackName, level.levelNum);
    if (!named) named = shipped;  // the server's list may have a gap
    if (!named) return {};
    std::vector places{*named};
    if (shipped && shipped->fullFilePath() != named->fullFilePath()) places.push_back(*shipped);
    if (named->configSourceId != PARSE_CONFIG_ID) places.push_back(named->from(PARSE_CONFIG_ID));
    return places;
}

/// The next run downloads it, unless it is one that came with the game.
void LevelsManager::onFileLost(Object*, const LevelsFileConfigVO& file) {
    const LevelsFileConfigVO* shipped = _configGetter->getLocalConfig().fileOf(file.levelPack, file.lvlFrom);
    if (shipped && shipped->fullFilePath() == file.fullFilePath()) return;
    _configGetter->config().fetchAgain(file);
    appData()->write();
}

// Tells the source that was really read, which may be a fallback and not the place wanted first.
LevelsSource LevelsManager::loadedConfigType() const {
    const LevelsFileConfigVO* file = _levePackToMemoryLoader->loadedFile();
    return file ? file->configSourceId : NO_CONFIG_ID;
}

// The pack of the range that was asked for; the same file may hold others, which
// isLevelPackLoaded() finds too.
std::string LevelsManager::loadedLevelPackName() const {
    const LevelsFileConfigVO* file = _levePackToMemoryLoader->loadedFile();
    return file ? file->levelPack : "";
}

}  // namespace game
