/*
 * Carries a reward from its items to the counters on the screen. The constructor swaps items that
 * can't be used now, so whatever reads `items` sees what will be given. addReward() then holds the
 * shown diamond count, adds avatars and grants the rest, and updateCounters() lets go of the hold
 * and runs the registered callbacks.
 */
#include "game/rewards/BoostersModel.h"

#include "game/app/Application.h"
#include "game/profile/avatars/AvatarDataProvidersStorage.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/BoosterUtil.h"
#include "game/wallet/DiamondsManager.h"

namespace game {

namespace {

/// The race names its two avatars by their types of reward, all others name their own types.
void updateAvatarReward(AvatarRewardData avatar) {
    // The avatar is a copy, so changing its id leaves the item as it was.
    if (avatar.avatarId == COMPETITION_HUSKY)
        avatar.avatarId = AvatarType::HUSKY;
    else if (avatar.avatarId == COMPETITION_SLIME)
        avatar.avatarId = AvatarType::SLIME;
    auto* event = AvatarDataProvidersStorage::getInstance()->getDataProviderByAvatarType(avatar.avatarId);
    event ? event->addAvatarReward(avatar) : AvatarsManager::addAvatarReward(avatar);
}

std::vector<GiftBoosterData> allUsableNow(std::vector<GiftBoosterData> items) {
    // Assigns through the base class, so only the GiftData part is replaced and the item's
    // avatarData stays.
    for (GiftBoosterData& item : items) static_cast<GiftData&>(item) = usableNow(item);
    return items;
}

}  // namespace

BoostersModel::BoostersModel(std::vector<GiftBoosterData> items, PresentType presentType,
                             std::string_view location)
    : items(allUsableNow(std::move(items))), presentType(presentType), location(location) {}

std::vector<GiftData> GiftBoosterData::convertToGiftData(const std::vector<GiftBoosterData>& items) {
    // Building the vector from these iterators copies just the GiftData part of each item.
    return BoosterUtil::filterGiftBoostersByAvailableList({items.begin(), items.end()});
}

void BoostersModel::addReward(bool updateInstantly) {
    if (items.empty()) throw Error("Nothing to add");
    // Has to come before the grant, so that the screen keeps the old number while the new one is
    // already saved. If updateInstantly is false, it stays so until updateCounters() is called.
    _oldDiamondCount = DiamondsManager::getInstance()->useViewDiamondCount();
    // Avatars go first, so that they are in place when grant() writes the state.
    for (const GiftBoosterData& item : items)
        if (item.avatarData) updateAvatarReward(*item.avatarData);
    grant(gifts(), {.location = location});
    if (updateInstantly) updateCounters();
}

void BoostersModel::updateCounters() {
    _oldDiamondCount.release();
    for (const auto& [id, update] : _strategies) update();
}

void BoostersModel::registerUpdateCounterStrategy(std::string_view id, Callback<> update) {
    // The first callback for an id stays, and later ones with that id are ignored.
    if (std::ranges::none_of(_strategies, [&](const auto& known) { return known.first == id; }))
        _strategies.emplace_back(id, std::move(update));
}

void BoostersModel::logBonuses() const { logGifts(gifts(), {.location = location}); }

}  // namespace game
