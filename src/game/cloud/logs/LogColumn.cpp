/*
 * Fills a log row with facts about the player, read from the app's data at the moment of the call.
 * withColumns asks cellOf for a name and a value per requested column and writes those that have a
 * value. A missing id or date becomes an empty Value, and that is what leaves the column out.
 */
#include "game/cloud/logs/LogColumn.h"

#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/GameMode.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/cloud/server/Parse.h"

namespace game {

namespace {

constexpr int ANDROID = 2;

Value pointerTo(std::string_view className, const std::string& id) {
    return id.empty() ? Value() : Parse::pointer(className, id);
}

// The names are the server's, and some differ from the enum: LOSSES is written as "loses",
// CANDIES_LEFT as "countLeft". A new column needs a case here, or it falls through to the empty
// member at the end.
Member cellOf(LogColumn column, const AppData& data) {
    using enum LogColumn;
    // clang-format off
    switch (column) {
        case PLAYER:         return {"playerId", pointerTo("Player", data.playerId())};
        case DEVICE:         return {"deviceId", pointerTo("Device", data.deviceId)};
        case VERSION:        return {"version", Config::CONFIG().version};
        case PLATFORM:       return {"platform", ANDROID};
        case INSTALL_DATE:   return {"installDateTime", data.installDateTime.empty() ? Value() : Parse::date(data.installDateTime)};
        case SOCIAL_ID:      return {"fbId", data.facebookUserId.empty() ? Value() : data.facebookUserId};
        case IS_PAID:        return {"isPaid", data.wasAnyPurchase};
        case MAX_DONE_LEVEL: return {"maxDoneLevel", data.maxDoneLevel()};
        case LAST_LEVEL:     return {"levelNum", app()->logHelper->lastPlayedLevel};
        case LEVEL_MODE:     return {"levelMode", app()->logHelper->getLastLevelMode()};
        case LOSSES:         return {"loses", data.levelsLoseData->getLoseCountForLevel(data.levelNum, GameMode::GetMode())};
        case DIAMONDS:       return {"diamonds", data.diamondCount};
        // The same count as DIAMONDS under another name, since the logs differ in what they call
        // it.
        case DIAMONDS_LEFT:  return {"diamondsLeft", data.diamondCount};
        case CANDIES_LEFT:   return {"countLeft", data.collectibleCount()};
        case PURCHASES:      return {"counter", data.iapsCounter};
    }
    // clang-format on
    return {};
}

}  // namespace

// A column with a value replaces a field of the same name in the row; one without a value leaves
// that field as it was.
Value withColumns(Value row, std::initializer_list<LogColumn> columns) {
    for (const LogColumn column : columns)
        if (auto [name, value] = cellOf(column, *appData()); !value.isNone()) row[name] = std::move(value);
    return row;
}

}  // namespace game
