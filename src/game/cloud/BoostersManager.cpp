#include "game/cloud/BoostersManager.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/BoostersDataVO.h"
#include "game/cloud/server/ParseDB.h"
#include "game/levels/CollectiblesManager.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/FreeGifts.h"

namespace game {

namespace {

constexpr int DEFAULT_COUNT = 2;
constexpr GiftSource FROM_THE_STUDIO{.location = "free_gift", .economyLocation = "free_gift"};

/// Below 0 the studio takes some back. What nobody would give is a mistake.
int giftIn(const Value& field) {
    constexpr int LARGEST_GIFT = 10'000;
    const bool isGift = field.kind() == Value::Kind::INT && std::abs(field.real()) <= LARGEST_GIFT;
    return isGift ? field.integer() : 0;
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
    std::vector<GiftData> gifts;
    for (const Bonus& bonus : Bonus::all()) {
        if (bonus.playerMember.empty()) continue;
        update[bonus.playerMember] = 0;
        if (const int amount = giftIn(player[bonus.playerMember]))
            gifts.push_back({std::string(bonus.name), amount});
    }
    grant(gifts, FROM_THE_STUDIO);
    rewardUserWithBonus(gifts);
}

void BoostersManager::setDefaultBoostersCount() {
    for (const auto set : {&AppData::setBomb1Count, &AppData::setBomb2Count, &AppData::setBomb3Count,
                           &AppData::setMittenCount})
        (appData()->*set)(DEFAULT_COUNT);
    appData()->lastBoostersPurchasedDate.reset();
    appData()->setCollectibleCount(CollectiblesManager::startCandiesCount);
}

}  // namespace game
