#include "game/levels/LevelDataProvider.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/calendar/OwnLevels.h"
#include "game/levels/EditingLevelData.h"
#include "game/levels/LevelPackIdsConfig.h"
#include "game/levels/files/LevelsManager.h"

namespace game {

namespace {

// An event may number its levels from 1 while its pack starts elsewhere: with an offset of 100,
// level 3 is looked up as 103.
int numberInPack(int levelNum) {
    const OwnLevels* own = OwnLevels::of();
    return own && own->offset ? levelNum + own->offset() : levelNum;
}

bool areEditorsLevels() { return LevelDataProvider::getLevelPackNameByGameMode().empty(); }

// Each call makes a new object, so its pointer never equals one in levelsDataFromDB; getLevelData
// relies on that.
LevelDataProvider::Level editingLevel() {
    if (!appData()->editingLevelData) throw Error("Can't find level data");
    return std::make_shared<const LevelData>(*appData()->editingLevelData);
}

// The first match wins when ids or numbers repeat. The member pointer is applied through each
// shared_ptr, so the list must hold no null.
LevelDataProvider::Level levelWith(const std::vector<LevelDataProvider::Level>& levels,
                                   int LevelData::*member, int wanted) {
    const auto found = std::ranges::find(levels, wanted, member);
    return found == levels.end() ? nullptr : *found;
}

}  // namespace

std::string LevelDataProvider::getLevelPackNameByGameMode() {
    if (const OwnLevels* own = OwnLevels::of()) return own->pack();
    return std::string(appData()->arePlayableLevel ? LevelsConfigVO::MAIN_PACK : "");
}

int LevelDataProvider::getLevelPackId() { return LevelPackIdsConfig::getId(getLevelPackNameByGameMode()); }

// ---- loading

void LevelDataProvider::loadLevelDataByPreLevel(int levelNum, Callback<LevelAnswer> answer) {
    const PackLevelLoadVO request{getLevelPackNameByGameMode(), numberInPack(levelNum)};
    // Taking a new ticket overtakes all earlier requests: their answers are still passed on, but
    // no longer stored.
    const int ticket = ++_newestTicket;
    _isWaiting = true;
    if (areEditorsLevels() && (isEditedLevelDataExist() || appData()->editingLevelData))
        return deliver({getLevelData()}, ticket, answer);
    if (!_standIn || _standIn->num != levelNum) return issue(request, ticket, answer);
    LevelData level = *_standIn;
    level.num = request.levelNum;
    level.levelPackName = request.levelPackName;
    deliver({std::make_shared<const LevelData>(std::move(level))}, ticket, answer);
}

void LevelDataProvider::issue(const PackLevelLoadVO& request, int ticket,
                              const Callback<LevelAnswer>& answer) {
    // Captured by copy, because the answer may come after this call has returned and its reference
    // parameters are gone.
    const auto onAnswer = [=, this](const LevelAnswer& result) {
        // From a count of 0, a level is asked for at most six times: once, and then five retries.
        // The count is shared by all requests, and a level that arrives sets it back to 0.
        if (result.level || _trysAfterError == MaxTrysCount) return deliver(result, ticket, answer);
        ++_trysAfterError;
        issue(request, ticket, answer);
    };
    app()->levelsManager->getLevelDataByNumAndPack(request, on(this, onAnswer));
}

/// A request that was overtaken gets its answer too, but isn't what is kept.
void LevelDataProvider::deliver(const LevelAnswer& result, int ticket, const Callback<LevelAnswer>& answer) {
    if (result.level) _trysAfterError = 0;
    if (ticket == _newestTicket) {
        // The state is settled before the callback runs, so the callback can already read the
        // level. A failed newest request stores null, which makes readers throw rather than hand
        // out the level before it.
        _isWaiting = false;
        _lastGotLevelData = result.level;
    }
    answer(result);
}

void LevelDataProvider::standIn(LevelData level) {
    _standIn = std::make_shared<const LevelData>(std::move(level));
}

// ---- reading

LevelDataProvider::Level LevelDataProvider::getLevelDataByNum(int levelNum) const {
    constexpr std::string_view ADVICE = " -> should to reload LevelData - loadLevelDataByPreLevel(levelNum)";
    if (!_isWaiting && areEditorsLevels()) return editorLevelByNum(levelNum);
    if (_isWaiting || !_lastGotLevelData) throw Error("LevelData not ready yet. waite util it loaded");
    if (_lastGotLevelData->num != numberInPack(levelNum))
        throw Error(join("Level Number not equal in loaded levelData and levelNum.", ADVICE));
    // The number alone is not enough: when the game mode changes after a load, another pack can
    // have a level of the same number.
    if (const std::string pack = getLevelPackNameByGameMode(); pack != _lastGotLevelData->levelPackName)
        throw Error(join("LevelPack name not equal. (", _lastGotLevelData->levelPackName, ") != (", pack, ")",
                         ADVICE));
    return _lastGotLevelData;
}

LevelDataProvider::Level LevelDataProvider::getLevelDataForCurrentLevelNum() const {
    return getLevelDataByNum(appData()->levelNum);
}

LevelDataProvider::Level LevelDataProvider::getLevelData() {
    if (appData()->arePlayableLevel) return getLevelDataForCurrentLevelNum();
    const Level level = getEditorLevelDataByLastLevelID();
    // Only a level taken straight from the database list becomes the new editing data; a copy of
    // the editing data isn't converted again.
    if (std::ranges::count(levelsDataFromDB, level))
        appData()->editingLevelData = EditingLevelData::createFromLevelData(*level);
    return level;
}

int LevelDataProvider::getMoveByNum() const {
    const EditingLevelData* editing = appData()->editingLevelData;
    return editing ? editing->moves : getLevelDataForCurrentLevelNum()->moves;
}

bool LevelDataProvider::isTileTypePresentInLevel(int levelNum, int tileType) const {
    return std::ranges::count(getLevelDataByNum(levelNum)->colors, tileType);
}

// ---- the editor's levels

LevelDataProvider::Level LevelDataProvider::getEditorLevelDataByLastLevelID() const {
    const EditingLevelData* editing = appData()->editingLevelData;
    // Editing data marked as priority beats the list, and any editing data serves when the list is
    // empty. Otherwise the level with the last id is taken, or else the first one.
    if ((editing && editing->isPriorityData) || levelsDataFromDB.empty()) return editingLevel();
    return getEditorLevelsFromDB() ? getEditorLevelsFromDB() : levelsDataFromDB[0];
}

LevelDataProvider::Level LevelDataProvider::getEditorLevelsFromDB() const {
    return levelWith(levelsDataFromDB, &LevelData::id, appData()->levelID);
}

int LevelDataProvider::getEditorLevelIdByNum() const { return editorLevelByNum(appData()->levelNum)->id; }

LevelDataProvider::Level LevelDataProvider::editorLevelByNum(int levelNum) const {
    // Here any editing data wins, marked as priority or not, and levelNum is then ignored.
    if (appData()->editingLevelData || levelsDataFromDB.empty()) return editingLevel();
    const Level level = levelWith(levelsDataFromDB, &LevelData::num, levelNum);
    return level ? level : levelsDataFromDB[0];
}

}  // namespace game
