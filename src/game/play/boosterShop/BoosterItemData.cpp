#include "game/play/boosterShop/BoosterItemData.h"

#include "game/analytics/AppsFlyerLocation.h"
#include "game/app/AppData.h"
#include "game/app/GamePlayConfig.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/play/names/uiBigBoosters.h"

namespace game {

namespace {

constexpr std::array<BoosterItemData, 4> BUNDLES{{
    {GamePlayConfig::BONUS_BOMB1, "kvl_bomb", 3, 12, uiBigBoosters::bomb1_big},
    {GamePlayConfig::BONUS_BOMB2, "kvl_crossbomb", 3, 20, uiBigBoosters::bomb2_big},
    {GamePlayConfig::BONUS_BOMB3, "jvd_colorbomb", 3, 21, uiBigBoosters::bomb3_big},
    {GamePlayConfig::BONUS_MITTEN, "kvl_mitten", 3, 9, uiBigBoosters::mitten_big},
}};

}  // namespace

const BoosterItemData& BoosterItemData::of(int number) { return BUNDLES.at(number - 1); }

Purchase boosterPurchase(GiftData boosters, int price, std::string source) {
    return {.price = price,
            .goods = std::move(boosters),
            .deliver = on(appData(), [] { appData()->lastBoostersPurchasedDate = TimeUtils::now(); }),
            .source = std::move(source),
            .economyLocation = AppsFlyerLocation::boosterEconomyLocation()};
}

}  // namespace game
