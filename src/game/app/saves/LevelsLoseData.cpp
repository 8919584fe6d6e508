#include "game/app/saves/LevelsLoseData.h"

#include "game/app/GameMode.h"

namespace game {

namespace {

/// Nothing for a mode that has no levels.
auto lossesIn(auto& data, int gameMode) -> decltype(&data.mainLevelsData) {
    switch (gameMode) {
        case GameMode::NORMAL:
            return &data.mainLevelsData;
        case GameMode::TRAVEL_EVENT:
            return &data.travelLevelsData;
        case GameMode::BUILD_EVENT:
        case GameMode::CARD_EVENT:
            return &data.buildEventLevelsData;
        case GameMode::EXPEDITION_EVENT:
            return &data.expeditionLevelsData;
        default:
            return nullptr;
    }
}

}  // namespace

void LevelsLoseData::saveLevelLose(int levelNumber, int gameMode, bool win) {
    auto* levels = lossesIn(*this, gameMode);
    if (!levels) return;
    if (!std::ranges::count(*levels, levelNumber, &LevelLoseData::levelNumber))
        levels->push_back({levelNumber});
    for (LevelLoseData& level : *levels)
        if (level.levelNumber == levelNumber) level.loseCount = win ? 0 : level.loseCount + 1;
    // Or every save would carry a record for each level that was ever won.
    std::erase_if(*levels, [](const LevelLoseData& level) { return level.loseCount == 0; });
}

int LevelsLoseData::getLoseCountForLevel(int levelNumber, int gameMode) const {
    if (const auto* levels = lossesIn(*this, gameMode))
        for (const LevelLoseData& level : *levels)
            if (level.levelNumber == levelNumber) return level.loseCount;
    return 0;
}

void LevelsLoseData::resetLevelsLoseData(int gameMode) {
    if (auto* levels = lossesIn(*this, gameMode))
        for (LevelLoseData& level : *levels) level.loseCount = 0;
}

}  // namespace game
