/*
 * Translates pack names to ids by walking a constant table from its start. The ids are neither
 * sorted nor without gaps, so a pack's place in the table says nothing about its id.
 */
#include "game/levels/LevelPackIdsConfig.h"

namespace game {

namespace {

// clang-format off
constexpr LevelPackIdsConfig::Pack PACKS[] = {
    {"MLP", 0, 0}, {"MSRE", 7, 0}, {"FrozenTreasures_LP", 17, 0}, {"LostTreasures_LP", 18, 0},
    {"DesertTreasures_LP", 22, 0}, {"CaveTreasures_LP", 24, 0}, {"UnderwaterTreasuresLP", 47, 0},
    {"TravelEvent_GBR", 1, 1}, {"TravelEvent_EGY", 2, 1}, {"TravelEvent_MEX", 3, 1}, {"TravelEvent_COL", 4, 1},
    {"TravelEvent_AUS", 5, 1}, {"TravelEvent_JPN", 6, 1}, {"TravelEvent_BRA", 11, 1}, {"TravelEvent_IND", 12, 1},
    {"TravelEvent_USA", 13, 1}, {"TravelEvent_DEU", 19, 1}, {"TravelEvent_SGP", 20, 1}, {"TravelEvent_TZA", 21, 1},
    {"TravelEvent_GRH", 29, 1}, {"TravelEvent_GRH_2", 30, 1}, {"TravelLevels_LP", 45, 1}, {"GrinchLevels_LP", 46, 1},
    {"Halloween_LP", 14, 2}, {"ChristmasFair_LP", 15, 2}, {"ValentinesDay_LP", 16, 2}, {"StPatrick_LP", 25, 2},
    {"AprilDecorLP", 48, 2}, {"MayDecorLP", 49, 2}, {"JuneDecorLP", 50, 2}, {"JulyDecorLP", 51, 2},
    {"AugustDecorLP", 52, 2}, {"AugustDecorLP_1", 53, 2}, {"SeptemberDecorLP", 54, 2}, {"SeptemberDecorLP_1", 55, 2},
    {"OctoberDecorLP", 57, 2}, {"OctoberDecorLP_1", 58, 2}, {"OctoberHalloween", 59, 2},
    {"OctoberHalloween_1", 60, 2}, {"NovemberDecorLP", 61, 2}, {"NovemberDecorLP_1", 62, 2},
    {"January_2024_decor", 65, 2},
    {"SeptemberCardLP", 56, 3}, {"DecemberCard", 63, 3}, {"JanuaryCard", 64, 3}, {"FebruaryCard", 66, 3},
    {"MarchCard", 67, 3}, {"AprilCard", 68, 3}, {"MayCard", 69, 3}, {"JuneCard", 70, 3}, {"JulyCard", 71, 3},
    {"OctoberCard", 72, 3}, {"NovemberCard", 73, 3}, {"AugustCard", 74, 3},
};
// clang-format on

}  // namespace

// The span views the constant table itself, so it stays valid for the whole run.
std::span<const LevelPackIdsConfig::Pack> LevelPackIdsConfig::packs() { return PACKS; }

// Names must match in full and in case: "TravelEvent_GRH" gives 29 and "TravelEvent_GRH_2" gives
// 30. No name occurs twice, so the order of rows doesn't affect the result.
int LevelPackIdsConfig::getId(std::string_view nameLP) {
    for (const Pack& pack : PACKS)
        if (pack.name == nameLP) return pack.id;
    // 0 can't stand for an unknown name, as it is the id of "MLP".
    return -1;
}

}  // namespace game
