#include "game/cloud/BoostersManager.h"

#include "game/app/AppData.h"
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

/// A gift stays in the record until an update has cleared it, and is given only the first time it is seen.
/// Where there is none nothing is cleared, for the studio may be making one at this moment.
void BoostersManager::syncExtraBoosters(const Value& player, Value& update) {
    Value& taken = _takenBoosterGifts[appData()->playerId()];
    const Value takenBefore = std::exchange(taken, Value::record());
    std::vector<GiftData> gifts;
    for (const Bonus& bonus : Bonus::all()) {
        const Value& given = player[bonus.playerMember];
        if (bonus.playerMember.empty() || given == 0) continue;
        update[bonus.playerMember] = 0;
        const int amount = giftIn(given);
        if (amount == 0) continue;
        taken[bonus.playerMember] = amount;
        if (takenBefore[bonus.playerMember] != amount) gifts.push_back({std::string(bonus.name), amount});
    }
    grant(gifts, FROM_THE_STUDIO);
    rewardUserWithBonus(gifts);
}

void BoostersManager::onUpdated(const Value& update) {
    const auto isCleared = [&](const Bonus& bonus) { return update.find(bonus.playerMember) != nullptr; };
    if (std::ranges::any_of(Bonus::all(), isCleared))
        _takenBoosterGifts[appData()->playerId()] = Value::record();
}

void BoostersManager::setDefaultBoostersCount() {
    for (const auto set : {&AppData::setBomb1Count, &AppData::setBomb2Count, &AppData::setBomb3Count,
                           &AppData::setMittenCount})
        (appData()->*set)(DEFAULT_COUNT);
    appData()->lastBoostersPurchasedDate.reset();
    appData()->setCollectibleCount(AppData::START_CANDY_COUNT);
}

}  // namespace game
