#include "game/cloud/player/PurseKinds.h"

#include "game/app/AppData.h"
#include "game/app/GamePlayConfig.h"
#include "game/wallet/DiamondsManager.h"
#include "game/wallet/TimeBoostersSavableData.h"

namespace game {

namespace {

template <auto COUNT, auto SET>
constexpr PurseKind booster(std::string_view name, std::string_view member,
                            int atFirst = AppData::START_BOMB_COUNT) {
    return {.name = name,
            .column = "boosters",
            .member = member,
            .atFirst = atFirst,
            .count = [] { return (appData()->*COUNT)(); },
            .set = [](int count) { (appData()->*SET)(count); }};
}

template <auto COUNT>
constexpr PurseKind startBooster(std::string_view name, std::string_view member) {
    return {.name = name,
            .column = "boosters",
            .member = member,
            .atFirst = TimeBoostersSavableData::START_COUNT,
            .count = [] { return (*appData()->timeBoostersData).*COUNT; },
            .set = [](int count) { (*appData()->timeBoostersData).*COUNT = count; }};
}

using Names = GamePlayConfig;
using ForStart = TimeBoostersSavableData;

constexpr PurseKind KINDS[] = {
    {.name = Names::BONUS_DIAMONDS,
     .column = "newDiamonds",
     .formerly = "diamonds",
     .atFirst = AppData::START_DIAMOND_COUNT,
     .count = [] { return appData()->diamondCount; },
     .set = [](int count) { DiamondsManager::getInstance()->setDiamondCount(count); }},
    booster<&AppData::bomb1Count, &AppData::setBomb1Count>(Names::BONUS_BOMB1, "bomb"),
    booster<&AppData::bomb2Count, &AppData::setBomb2Count>(Names::BONUS_BOMB2, "cross"),
    booster<&AppData::bomb3Count, &AppData::setBomb3Count>(Names::BONUS_BOMB3, "color"),
    booster<&AppData::mittenCount, &AppData::setMittenCount>(Names::BONUS_MITTEN, "mitten"),
    startBooster<&ForStart::movesCount>(Names::BONUS_MOVES, "bonus_moves"),
    startBooster<&ForStart::verticalCount>(Names::BONUS_VERTICAL, "bonus_vertical"),
    startBooster<&ForStart::horizontalCount>(Names::BONUS_HORIZONTAL, "bonus_horizontal"),
    booster<&AppData::collectibleCount, &AppData::setCollectibleCount>(Names::BONUS_CANDY, "candy",
                                                                       AppData::START_CANDY_COUNT),
};

}  // namespace

std::span<const PurseKind> purseKinds() { return KINDS; }

}  // namespace game
