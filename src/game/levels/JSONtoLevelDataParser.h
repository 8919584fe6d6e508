#pragma once
#include <string_view>

#include "core/Value.h"
#include "game/board/LevelData.h"

namespace game {

/// A level as its pack file has it, with short keys:
///     {"n":7,"m":25,"c":{"c":[1,2,3,4],"et":[[2,30]],"t":[[4,0,2]],"tm":[[4,4,4],[4,4,4],[4,4,4]]}}
/// Files may come from the server, so all is checked here, and a board can trust what it is given.
class JSONtoLevelDataParser {
public:
    static constexpr int MOST_CELLS_A_SIDE = 32;

    /// Both throw what is wrong with a record that is cut, ragged, out of range or of wrong types.
    static LevelData parseJSONLevel(const core::Value& levelObject);
    static LevelData parseOneLevelDataFromJSON(std::string_view text);

    /// The way back, without what a reader assumes anyway.
    static core::Value toJSONLevel(const LevelData& level);
};

}  // namespace game
