/*
 * Turns an economy row into one record, adds the last played level, hands it to CloudLog and
 * returns it to the caller. Optional fields are written just when they hold a value, so a row
 * without a stage has no such key.
 */
#include "game/cloud/logs/GameEconomyUtil.h"

#include "game/analytics/LogHelper.h"
#include "game/app/Application.h"
#include "game/cloud/logs/CloudLog.h"

namespace game {

Value GameEconomyUtil::log(const EconomyRow& row) {
    Value fields = Value::record({{"action", row.action},
                                  {"itemType", row.itemType},
                                  {"itemAmount", row.itemAmount},
                                  {"location", row.location},
                                  {"levelNum", app()->logHelper->lastPlayedLevel}});
    if (row.itemPType) fields["itemPType"] = *row.itemPType;
    if (row.itemPAmount) fields["itemPAmount"] = *row.itemPAmount;
    if (row.stage) fields["stage"] = *row.stage;
    CloudLog::logGameEconomy(fields);
    return fields;
}

}  // namespace game
