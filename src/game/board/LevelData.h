#pragma once
#include <array>
#include <string>
#include <vector>

namespace game {

/// A goal: so many pieces of a kind.
struct ElementTask {
    int colorNum = 0, count = 0;

    bool operator==(const ElementTask&) const = default;
};

/// What can be placed on a board, in the order in which level files count it.
enum class PlacedType {
    BUBBLE,
    FIXED_TILE,
    DROP_DOWN2,
    BASKET,
    DROP_DOWN,
    CANDLE,
    CONE_PLACE,
    BAG,
    ROCK1,
    ROCK2,
    ROCK3,
    SOCK1,
    SOCK2,
    SOCK3,
    FIRECRACKER,
    SNOWMAN_PLACE,
    PROPAGATOR,
    ROCK4,
    ROCK5,
    EMPTY_TILE,
    GIFT,
    COOKIES,
    COOKIES2,
    APPLE_PIE,
    GARLAND_HEAD,
    GARLAND_TAIL,
    MINION
};

/// Something that stands on the board from the start.
struct OtherTileData {
    PlacedType tType = PlacedType::BUBBLE;
    int i = 0, j = 0;  // of its upper left cell
    int colorNum = 0;  // the kind of a fixed piece or a firecracker, a gift's shape, a garland's colour
    /// What fills a sock or basket, a snowman's hits, a gift's turn; 1 for a propagator's minions.
    int sockCount = 0;
    bool hasSnowman = false;
    int garlandIndex = 0, positionIndex = 0;

    bool operator==(const OtherTileData&) const = default;
};

/// What falls in from above now and then. Gaps count the plain pieces between two, not moves.
struct SpawnerData {
    int count = 0, minMoves = 0, maxMoves = 0, maxOnStage = 0;

    bool operator==(const SpawnerData&) const = default;
};

/// One level, as the whole game sees it.
struct LevelData {
    int num = 0;   // within its pack
    int name = 0;  // how hard it is, from 0 to 10
    int version = 1, abTest = 0, id = 0;
    std::string levelPackName, author;
    int levelPackId = 0;

    int moves = 0;
    /// Of the three stars: scores on a score level, else percents of all that the goals ask for.
    std::array<int, 3> percents = {100, 125, 150};
    bool starsScoreLevel = false;

    std::vector<int> colors;                        // one that is listed twice falls twice as often
    std::vector<std::vector<int>> tileMatrixArray;  // cell codes, the top row first
    std::vector<OtherTileData> otherTilesData;
    SpawnerData dropDown{.maxOnStage = 1}, dropDown2{.maxOnStage = 1}, bubble, cookies, tournamentItem;

    std::vector<ElementTask> elementTasks;
    // Most obstacles are goals unasked; these only when the level says so.
    bool cookiesAtTask = false, applePieTask = false, garlandTask = false, snowTask = false, iceTask = false,
         iceWallTask = false;

    int rowCount() const { return static_cast<int>(tileMatrixArray.size()); }
    int colCount() const { return tileMatrixArray.empty() ? 0 : static_cast<int>(tileMatrixArray[0].size()); }

    bool operator==(const LevelData&) const = default;
};

}  // namespace game
