#include "game/levels/LevelPackIdsConfig.h"

#include <utility>

namespace game {

namespace {

// clang-format off
constexpr std::pair<std::string_view, int> PACK_IDS[] = {
    // Of the campaign and expeditions
    {"MLP", 0}, {"MSRE", 7}, {"FrozenTreasures_LP", 17}, {"LostTreasures_LP", 18}, {"DesertTreasures_LP", 22},
    {"CaveTreasures_LP", 24}, {"UnderwaterTreasuresLP", 47},
    // Of journeys
    {"TravelEvent_GBR", 1}, {"TravelEvent_EGY", 2}, {"TravelEvent_MEX", 3}, {"TravelEvent_COL", 4},
    {"TravelEvent_AUS", 5}, {"TravelEvent_JPN", 6}, {"TravelEvent_BRA", 11}, {"TravelEvent_IND", 12},
    {"TravelEvent_USA", 13}, {"TravelEvent_DEU", 19}, {"TravelEvent_SGP", 20}, {"TravelEvent_TZA", 21},
    {"TravelEvent_GRH", 29}, {"TravelEvent_GRH_2", 30}, {"TravelLevels_LP", 45}, {"GrinchLevels_LP", 46},
    // Of the build event
    {"Halloween_LP", 14}, {"ChristmasFair_LP", 15}, {"ValentinesDay_LP", 16}, {"StPatrick_LP", 25},
    {"AprilDecorLP", 48}, {"MayDecorLP", 49}, {"JuneDecorLP", 50}, {"JulyDecorLP", 51}, {"AugustDecorLP", 52},
    {"AugustDecorLP_1", 53}, {"SeptemberDecorLP", 54}, {"SeptemberDecorLP_1", 55}, {"OctoberDecorLP", 57},
    {"OctoberDecorLP_1", 58}, {"OctoberHalloween", 59}, {"OctoberHalloween_1", 60}, {"NovemberDecorLP", 61},
    {"NovemberDecorLP_1", 62}, {"January_2024_decor", 65},
    // Of its form with cards
    {"SeptemberCardLP", 56}, {"DecemberCard", 63}, {"JanuaryCard", 64}, {"FebruaryCard", 66},
    {"MarchCard", 67}, {"AprilCard", 68}, {"MayCard", 69}, {"JuneCard", 70}, {"JulyCard", 71},
    {"OctoberCard", 72}, {"NovemberCard", 73}, {"AugustCard", 74},
};
// clang-format on

}  // namespace

int LevelPackIdsConfig::getId(std::string_view nameLP) {
    for (const auto& [name, id] : PACK_IDS)
        if (name == nameLP) return id;
    return -1;
}

}  // namespace game
