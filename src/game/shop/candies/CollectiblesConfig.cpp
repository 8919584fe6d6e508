/*
 * Lists the gifts of the three presents and hands the chosen row through BoosterUtil's filter, so
 * the result can differ from the table. The index must be from 0 to 2; it isn't checked.
 */
#include "game/shop/candies/CollectiblesConfig.h"

#include "game/rewards/BoosterUtil.h"

namespace game {

std::vector<GiftData> CollectiblesConfig::getGiftsData(int index) {
    const std::vector<GiftData> CONFIG_WITH_COLLECTION[] = {
        {{"bomb1", 1}},
        {{"bomb1", 2}, {"mitten", 2}, {"collection_item", 4}},
        {{"bomb2", 1}, {"bomb3", 1}, {"mitten", 3}, {"collection_item", 12}},
    };
    return BoosterUtil::filterGiftBoostersByAvailableList(CONFIG_WITH_COLLECTION[index]);
}

}  // namespace game
