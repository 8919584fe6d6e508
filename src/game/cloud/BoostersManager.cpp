#include "game/cloud/BoostersManager.h"

#include "game/analytics/CommonLogger.h"
#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/BoostersDataVO.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/ParseDB.h"
#include "game/kit/tools/MathUtils.h"
#include "game/levels/CollectiblesManager.h"
#include "game/rewards/BoosterUtil.h"

namespace game {

namespace {

constexpr int EARNED = 3;  // the action of economy records
constexpr int DEFAULT_COUNT = 2;
constexpr const char* SOURCE = "free_gift";

/// A member of the player's record by which the studio gives boosters away.
struct Gift {
    const char *member, *bonusName;
    int (AppData::*count)() const;
    void (AppData::*setCount)(int);
};

constexpr Gift GIFTS[] = {
    {"extraB1", "bomb1", &AppData::bomb1Count, &AppData::setBomb1Count},
    {"extraB2", "bomb2", &AppData::bomb2Count, &AppData::setBomb2Count},
    {"extraB3", "bomb3", &AppData::bomb3Count, &AppData::setBomb3Count},
    {"extraB4", "mitten", &AppData::mittenCount, &AppData::setMittenCount},
};

void logGift(const std::string& bonusName, int amount) {
    CloudManager::logGameEconomy(
        Value::record({{"action", EARNED},
                       {"itemType", BoosterUtil::getBoosterGameEconomyType(bonusName)},
                       {"itemAmount", amount},
                       {"location", SOURCE},
                       {"levelNum", app()->logHelper->lastPlayedLevel}}));
    CommonLogger::logBoosterEarned(bonusName, SOURCE, amount);
}

}  // namespace

/// A new install takes what the server has. From then on this device knows best, whatever becomes of a push:
/// even one that seems to have failed may have left a copy there, which must not undo what was won since. So
/// each sync pushes until the server has the same, also over a copy that is none.
void BoostersManager::syncItems(const Value& player, Value& update) {
    const Value& kept = player["boosters"];
    const bool isKept = !kept.members().empty();
    if (isKept && !appData()->isBoostersUpdated) fromValue<BoostersDataVO>(kept).apply();
    const bool canPush = !appData()->playerId().empty();
    if (isKept || canPush) appData()->isBoostersUpdated = true;
    syncExtraBoosters(player, update);

    const auto current = BoostersDataVO::getCurrentBoostersState();
    if (!isKept || fromValue<BoostersDataVO>(kept) != current)
        app()->parseDB->updatePlayer(Value::record({{"boosters", toValue(current)}}));
    appData()->write();
}

void BoostersManager::syncExtraBoosters(const Value& player, Value& update) {
    bool isSomethingToShow = false;
    for (const Gift& gift : GIFTS) {
        update[gift.member] = 0;
        const int amount = player[gift.member].integer();
        if (amount == 0) continue;
        (appData()->*gift.setCount)(MathUtils::addUpToLimit((appData()->*gift.count)(), amount));
        logGift(gift.bonusName, amount);
        isSomethingToShow |= amount > 0;
    }
    if (isSomethingToShow)
        app()->rewardUserWithBonus(player["extraB1"].integer(), player["extraB2"].integer(),
                                   player["extraB3"].integer(), player["extraB4"].integer());
}

void BoostersManager::setDefaultBoostersCount() {
    for (const Gift& gift : GIFTS) (appData()->*gift.setCount)(DEFAULT_COUNT);
    appData()->lastBoostersPurchasedDate.reset();
    appData()->setCollectibleCount(CollectiblesManager::startCandiesCount);
}

}  // namespace game
