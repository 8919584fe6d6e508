/*
 * Looks up what a place wins in the player's league and, on grant, hands it over and logs it. The
 * prize is read through the current run, by its race and league, so granting has to come before
 * that race is settled: settling moves the league and leaves the race.
 */
#include "game/events/competition/race/RacePrizes.h"

#include "core/Json.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/kit/tools/Log.h"
#include "game/profile/avatars/AvatarDataProvidersStorage.h"
#include "game/rewards/BoostersModel.h"
#include "game/rewards/GiftConfig.h"

namespace game {

std::vector<GiftBoosterData> RacePrizes::getPrizeByPlace(int place) {
    const auto* storage = AvatarDataProvidersStorage::getInstance();
    std::vector<GiftBoosterData> gifts = parseGiftFromConfig(theRace()->run().prizeOf(place));
    // The configured count doubles here as the avatar reward type by which the data provider is
    // found; the converted gift then takes the place of the raw one.
    for (GiftBoosterData& gift : gifts)
        gift = convertToGiftBoosterData(gift, storage->getDataProviderByAvatarRewardType(gift.count));
    return gifts;
}

/// Whatever goes wrong with it, the race goes on to its end.
Ref<BoostersModel> RacePrizes::grant(int place) {
    constexpr int FIRST_CHEST_IN_LOGS = 14;
    const std::vector<GiftBoosterData> gifts = getPrizeByPlace(place);
    if (gifts.empty()) return nullptr;
    Ref<BoostersModel> prize;
    // The prize is assigned outside this block, so if the logging fails after that, the caller
    // still gets it.
    guarded([&] {
        const int chest = CompetitionLeagueRewardConfig::getIndexByPlace(place);
        // The present types are counted down from gold: chest 0 is gold itself, chest 2 lies two
        // values below it.
        prize = make<BoostersModel>(
            gifts, static_cast<BoostersModel::PresentType>(BoostersModel::COMPETITION_PRIZE_GOLD - chest),
            "competition_prize");
        prize->addReward(false);
        const Value row = GameEconomyUtil::log(
            {.action = ActionGE::Got,
             .itemType = FIRST_CHEST_IN_LOGS + chest,
             .itemAmount = 1,
             .location = join("competition", CompetitionManager::progressData().currentIterationId)});
        if (theRace()->areLogsShown) Log::showDevDialog(join("META GameEconomy:  ", toJson(row)));
    });
    return prize;
}

}  // namespace game
