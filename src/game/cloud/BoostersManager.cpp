#include "game/cloud/BoostersManager.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/remote/RemoteNumbers.h"
#include "game/cloud/BoostersDataVO.h"
#include "game/cloud/player/BoostersSyncState.h"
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

/// Of each kind the larger number.
BoostersDataVO mostOf(const Value& kept) {
    Value most = toValue(BoostersDataVO::getCurrentBoostersState());
    for (auto& [name, count] : most.members())
        count = std::max(count.integer(), countIn(kept[name]).value_or(0));
    return fromValue<BoostersDataVO>(most);
}

/// Once for each player that the device goes over to: else leaving and coming back would refill what was
/// spent.
bool noteNewcomer(const std::string& playerId) {
    std::vector<std::string>& seen = BoostersSyncState::getInstance()->playersWithSeenBoosters;
    if (playerId.empty() || std::ranges::count(seen, playerId)) return false;
    seen.push_back(playerId);
    return seen.size() > 1;
}

Value& takenGifts() { return BoostersSyncState::getInstance()->takenBoosterGifts[appData()->playerId()]; }

}  // namespace

/// A new install takes what the server has. From then on this device knows best, whatever becomes of a push:
/// even one that seems to have failed may have left a copy there, which must not undo what was won since. So
/// each sync pushes until the server has the same, also over a copy that is none. Only a device that joins an
/// account takes what that has more of: else a new phone would wipe out what was bought on the old one.
void BoostersManager::syncItems(const Value& player, Value& update) {
    const Value& kept = player["boosters"];
    const bool isKept = !kept.members().empty();
    if (isKept && !appData()->isBoostersUpdated) fromValue<BoostersDataVO>(kept).apply();
    if (noteNewcomer(appData()->playerId())) mostOf(kept).apply();
    const bool canPush = !appData()->playerId().empty();
    if (isKept || canPush) appData()->isBoostersUpdated = true;
    syncExtraBoosters(player, update);

    const auto current = BoostersDataVO::getCurrentBoostersState();
    if (!isKept || fromValue<BoostersDataVO>(kept) != current)
        app()->parseDB->updatePlayer(Value::record({{"boosters", toValue(current)}}));
    appData()->write();
}

/// A gift stays in the record until an update has cleared it, and is given only the first time it is seen.
void BoostersManager::syncExtraBoosters(const Value& player, Value& update) {
    Value& taken = takenGifts();
    const Value takenBefore = std::exchange(taken, Value::record());
    std::vector<GiftData> gifts;
    for (const Bonus& bonus : Bonus::all()) {
        if (bonus.playerMember.empty()) continue;
        update[bonus.playerMember] = 0;
        const int amount = giftIn(player[bonus.playerMember]);
        if (amount == 0) continue;
        taken[bonus.playerMember] = amount;
        if (takenBefore[bonus.playerMember] != amount) gifts.push_back({std::string(bonus.name), amount});
    }
    grant(gifts, FROM_THE_STUDIO);
    rewardUserWithBonus(gifts);
}

void BoostersManager::onGiftsCleared() { takenGifts() = Value::record(); }

void BoostersManager::setDefaultBoostersCount() {
    for (const auto set : {&AppData::setBomb1Count, &AppData::setBomb2Count, &AppData::setBomb3Count,
                           &AppData::setMittenCount})
        (appData()->*set)(DEFAULT_COUNT);
    appData()->lastBoostersPurchasedDate.reset();
    appData()->setCollectibleCount(CollectiblesManager::startCandiesCount);
}

}  // namespace game
