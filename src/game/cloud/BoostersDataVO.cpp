/*
 * Copies seven booster counts from the saved data into a plain record and back. In both directions
 * bomb, cross and color stand for the first, second and third bomb.
 */
#include "game/cloud/BoostersDataVO.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/play/timeBoosters/TimeBoostersSavableData.h"

namespace game {

BoostersDataVO BoostersDataVO::getCurrentBoostersState() {
    const AppData& data = *appData();
    const TimeBoostersSavableData& bonuses = *data.timeBoostersData;
    // Filled by position, so this order must stay that of the fields in the struct.
    return {data.bomb1Count(),  data.bomb2Count(),     data.bomb3Count(),      data.mittenCount(),
            bonuses.movesCount, bonuses.verticalCount, bonuses.horizontalCount};
}

void BoostersDataVO::apply() const {
    AppData& data = *appData();
    data.setBomb1Count(bomb);
    data.setBomb2Count(cross);
    data.setBomb3Count(color);
    data.setMittenCount(mitten);
    // These three are assigned directly, so negative counts are raised here: -2 becomes 0.
    data.timeBoostersData->movesCount = std::max(0, bonus_moves);
    data.timeBoostersData->verticalCount = std::max(0, bonus_vertical);
    data.timeBoostersData->horizontalCount = std::max(0, bonus_horizontal);
}

}  // namespace game
