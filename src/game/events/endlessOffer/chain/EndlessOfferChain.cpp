#include "game/events/endlessOffer/chain/EndlessOfferChain.h"

#include "game/kit/tools/MathUtils.h"

namespace game {

namespace {

/// The next that is still on offer. A configuration always has one that repeats.
template <typename Step>
const Step& nextAfter(int id, const std::vector<Step>& steps, int loop) {
    size_t next = std::max(id, 0) % steps.size();
    while (loop > 0 && !steps[next].repeat) next = (next + 1) % steps.size();
    return steps[next];
}

}  // namespace

std::vector<EndlessOfferItemData> EndlessOfferChain::getVisibleOffers() const {
    std::vector<EndlessOfferItemData> visible;
    for (int id = player.lastPurchasedOfferId; visible.size() < VISIBLE; id = visible.back().id)
        visible.push_back(nextAfter(id, config.offers, player.loop));
    return visible;
}

const EndlessOfferExtraBonusData& EndlessOfferChain::getExtraBonusData() const {
    return nextAfter(player.lastCompletedExtraBonusId, config.extraBonuses, player.loop);
}

/// Bolts, then the round, then the box: the order decides which box it is.
const EndlessOfferExtraBonusData* EndlessOfferChain::take(const EndlessOfferItemData& step) {
    player.lastPurchasedOfferId = step.id;
    player.extraBonusProgress = MathUtils::addUpToLimit(player.extraBonusProgress, step.extraBonus);
    const int thirdFromEnd = static_cast<int>(config.offers.size()) - 2;
    if (step.id == thirdFromEnd) ++player.loop;  // from now on the visible steps reach into the next round
    const EndlessOfferExtraBonusData& box = getExtraBonusData();
    if (player.extraBonusProgress < box.maxCapacity) return nullptr;
    player.extraBonusProgress -= box.maxCapacity;
    player.lastCompletedExtraBonusId = box.id;
    return &box;
}

int EndlessOfferChain::stageOf(int id) const {
    const int repeated =
        static_cast<int>(std::ranges::count(config.offers, true, &EndlessOfferItemData::repeat));
    const bool isCountedOn = id >= static_cast<int>(config.offers.size()) - 2;
    return id + repeated * (player.loop - (isCountedOn ? 1 : 0));
}

}  // namespace game
