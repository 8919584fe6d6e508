/*
 * Lays candies into coming levels and hands them out. The levels stand in
 * `AppData::collectiblesLevels`, which the methods here share; a candy that is gone leaves
 * `NO_CANDY` in its place. `takeCandy` doesn't check that the level has one, so ask
 * `isHaveCollectibleOnLevel` first.
 */
#include "game/levels/CollectiblesManager.h"

#include "game/analytics/AppsFlyerLocation.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/calendar/EventFacts.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/rewards/Bonus.h"

namespace game {

namespace {

constexpr int NO_CANDY = -1;
constexpr int FIRST_CANDY_GAP = 5;                        // behind the last level that was won
constexpr int SECOND_CANDY_GAP = 4, THIRD_CANDY_GAP = 5;  // behind the key of a chest that stood there
// In milliseconds.
constexpr double DELAY_BEFORE_NEXT_UPDATE = 24 * 3600'000;

}  // namespace

void CollectiblesManager::tryToInitCollectibles() {
    AppData* data = appData();
    const int done = data->maxDoneLevel();
    const double now = app()->onlineTimeManager->getTimeNow();
    const std::optional<int> levelsToKey = EventFacts::get().levelsToKey();
    // Leaves the timestamp alone, so the next call may try again at once.
    if (done < GamePlayConfig::COLLECTIBLES_FROM_LEVEL || !levelsToKey) return;
    if (now - data->candiesLastUpdateTimestamp < DELAY_BEFORE_NEXT_UPDATE) return;
    const int key = done + *levelsToKey;
    // With 50 levels done and the key 6 ahead, the key is at 56 and the candies at 55, 60 and 61.
    data->collectiblesLevels = {done + FIRST_CANDY_GAP, key + SECOND_CANDY_GAP, key + THIRD_CANDY_GAP};
    // A key behind the player can put candies on levels already won: with the key at 45 and 50
    // done, 49 and 50 go and 55 stays.
    std::erase_if(data->collectiblesLevels, [done](int level) { return level <= done; });
    data->candiesLastUpdateTimestamp = now;
    data->write();
}

bool CollectiblesManager::isHaveCollectibleOnLevel(int level) {
    return std::ranges::count(appData()->collectiblesLevels, level);
}

bool CollectiblesManager::isHaveCollectiblesOnNextLevels(int level) {
    // `NO_CANDY` is below any real level number, so empty places don't count.
    return std::ranges::any_of(appData()->collectiblesLevels, [level](int candy) { return candy >= level; });
}

void CollectiblesManager::removeCollectibleByLevelNum(int level) {
    std::vector<int>& levels = appData()->collectiblesLevels;
    if (const auto candy = std::ranges::find(levels, level); candy != levels.end()) *candy = NO_CANDY;
    appData()->write();
}

void CollectiblesManager::takeCandy(int level) {
    removeCollectibleByLevelNum(level);
    grant({{std::string(GamePlayConfig::BONUS_CANDY), 1}}, {.location = AppsFlyerLocation::InLevel});
    CloudLog::logCollectibles(1, level);
}

// The timestamp stays, so new candies still wait out the day.
void CollectiblesManager::clearCollectibles() { appData()->collectiblesLevels.assign(3, NO_CANDY); }

}  // namespace game
