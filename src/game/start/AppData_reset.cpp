#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/saves/IAppDataDriven.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/app/saves/RewardedAdsSaveData.h"
#include "game/app/saves/SavedField.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/cloud/server/ParseDB.h"
#include "game/events/levelUp/LevelUpManager.h"
#include "game/levels/CollectiblesManager.h"

/// New beginnings, and saves of older versions.
namespace game {

/// A key that is missing is older than its field, whatever version wrote the save. The table of fields says
/// what it gets; here stands what has moved.
void AppData::convertOldDataToNew() {
    convertOldRewardedAdsData();
    forEachSlice(&IAppDataDriven::init);
}

void AppData::convertOldRewardedAdsData() {
    constexpr std::string_view KEY = "rewardedAdsData";
    if (sharedObject->find(KEY)) return;
    Value record = toValue(RewardedAdsSaveData());
    for (const char* old : {"lastWatchRewardedAdDate1", "rvLevelMapCount", "rvPreDefeatCount"}) {
        if (!stored(old).isNone()) record[old] = stored(old);
        sharedObject->erase(old);
    }
    sharedObject->set(KEY, std::move(record));
}

/// Levels that aren't done have neither stars nor scores.
void AppData::removeWrongStarsData() {
    if (!stored("maxDoneLevel").isNumber()) {
        // Lost, it would take all stars with it.
        const auto last =
            std::ranges::find_if(stars.rbegin(), stars.rend(), [](int count) { return count > 0; });
        _maxDoneLevel = static_cast<int>(stars.rend() - last);
    }
    const int done = std::clamp(_maxDoneLevel, 0, Config::LEVEL_COUNT);
    std::fill(stars.begin() + done, stars.end(), 0);
    std::fill(scores.begin() + done, scores.end(), 0);
    write();
}

void AppData::clear() {
    for (const auto& field : savedFields()) field.reset(*this);
    checkFields();
    for (const char* gone : {"awards", "losesByLevels", "tournamentUserData", "tournamentBonusProgress"})
        sharedObject->erase(gone);
    levelNum = 1;
    setLastUpdateVersionSkipped(0);
    forEachSlice(&IAppDataDriven::clear);
    _unreadSlices.clear();
    write();
}

void AppData::clearUserProgress() {
    app()->playerProgressManager->removeLevelData(_playerId, true);
    setMaxDoneLevel(0);
    CollectiblesManager::clearCollectibles();
    LevelUpManager::getInstance()->clearProgress();
    friendsBehindYouIds.clear();
    diamondCount = std::max(diamondCount, START_DIAMOND_COUNT);
    setMittenCount(std::max(_mittenCount, START_MITTEN_COUNT));
    setBomb1Count(std::max(_bomb1Count, START_BOMB_COUNT));
    setBomb2Count(std::max(_bomb2Count, START_BOMB_COUNT));
    setBomb3Count(std::max(_bomb3Count, START_BOMB_COUNT));
    std::ranges::fill(scores, 0);
    std::ranges::fill(stars, 0);
    *levelsLoseData = {};
    write();
    app()->parseDB->updatePlayer(
        Value::record({{"maxDoneLevel", 0}, {"resetProgress", Parse::increment(1)}}));
    app()->cloudManager->syncDiamonds();
}

}  // namespace game
