#pragma once
#include "core/Json.h"
#include "game/levels/booking/LevelReport.h"
#include "tests/support/TestGame.h"

namespace game {

/// The parameters of the last event of that name that went to "analytics" or to "attribution".
inline Value told(TestGame& game, std::string_view client, std::string_view event) {
    Value last;
    for (const Value& record : game.device.telemetry->sent)
        if (record[client] == Value(event)) last = record["parameters"];
    return last;
}

/// Some members of a record, as JSON.
inline std::string excerpt(const Value& record, std::initializer_list<std::string_view> names) {
    return toJson(fieldsOf(record, names));
}

}  // namespace game
