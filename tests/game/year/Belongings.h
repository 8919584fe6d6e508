#pragma once
#include <map>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/wallet/TimeBoostersManager.h"

/// What somebody owns, and has done, as the year's book counts it.
namespace game {

using Goods = std::map<std::string, int>;  // by their names in the code

/// What the player's record calls them.
inline const std::map<std::string, std::string> RECORDED = {{"bomb1", "bomb"},
                                                            {"bomb2", "cross"},
                                                            {"bomb3", "color"},
                                                            {"mitten", "mitten"},
                                                            {"moves", "bonus_moves"},
                                                            {"vertical", "bonus_vertical"},
                                                            {"horizontal", "bonus_horizontal"}};

inline Goods owned() {
    Goods goods{{"diamonds", appData()->diamondCount},
                {"bomb1", appData()->bomb1Count()},
                {"bomb2", appData()->bomb2Count()},
                {"bomb3", appData()->bomb3Count()},
                {"mitten", appData()->mittenCount()}};
    for (const TimeBooster::Id type : TimeBooster::TYPES)
        goods[std::string(TimeBooster::of(type).boosterName)] =
            app()->timeBoostersManager->getBoosterCount(type);
    return goods;
}

/// Of the campaign and of the events that have their own.
inline int levelsWon() {
    const AppData* data = appData();
    return data->maxDoneLevel() + data->buildEventCompletedLevelsCounter +
           data->cardEventCompletedLevelsCounter + data->expeditionCompletedLevelsCounter +
           data->travelCompletedLevelsCounter;
}

}  // namespace game
