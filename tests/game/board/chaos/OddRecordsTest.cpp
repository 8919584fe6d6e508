/*
 * Feeds random and often contradictory level records through the JSON parser to a board, and plays
 * each of them a little. The seed decides both the record and the acts, and the trace prints the
 * record, so a failure can be repeated. No piece may stand in a hole after the start, and no
 * errors may have been reported after the last turn.
 */
#include "core/Json.h"
#include "game/board/turn/PossibleMoves.h"
#include "game/levels/JSONtoLevelDataParser.h"
#include "tests/game/board/BoardTest.h"

namespace game {
namespace {

/// What the reader lets through, a board must stand: anything anywhere, on holes and on top of each other.
class OddRecordsTest : public BoardTest {
protected:
    static Value oddRecord(Chance& chance) {
        const int rows = chance.between(1, 7), columns = chance.between(1, 7);
        Value content = Value::record({{"c", Value::List{1, 2, 3, 4}}, {"et", Value::List()}});
        for (const char* key :
             {"dc", "mi", "ma", "ms", "bc", "bmi", "bma", "bms", "cc", "cms", "cat", "gt", "apt"})
            content[key] = chance.between(0, 2);
        content["et"].list().push_back(Value::List{chance.between(0, 81), chance.between(0, 50)});
        for (int i = 0; i < rows; ++i) {
            Value::List row;
            for (int j = 0; j < columns; ++j) row.push_back(chance.real() < 0.6 ? 4 : chance.between(-1, 41));
            content["tm"].list().push_back(row);
        }
        for (int count = chance.between(0, 12); count > 0; --count) {
            const int type = chance.between(0, 26);
            // Firecrackers are numbered from 32, so they get 32 to 35, and the other types 1 to 4.
            const int first = PlacedType(type) == PlacedType::FIRECRACKER ? 32 : 1;
            // The place may lie one step outside the grid on either side: with 5 rows it runs from
            // -1 to 5, while only 0 to 4 exist.
            content["t"].list().push_back(Value::List{type, chance.between(-1, rows),
                                                      chance.between(-1, columns),
                                                      first + chance.between(0, 3), chance.between(0, 1)});
        }
        return Value::record({{"m", chance.between(0, 20)}, {"c", content}});
    }
};

TEST_F(OddRecordsTest, AreBuiltAndPlayed) {
    mayShuffle = isRefillRandom = true;
    for (seed = 1; seed <= 100 && !HasFailure(); ++seed) {
        Chance chance(seed);
        const Value record = oddRecord(chance);
        SCOPED_TRACE(toJson(record));
        start(JSONtoLevelDataParser::parseJSONLevel(record));
        // Compared as numbers, this fails in one case only: there is a piece (1) and no back tile
        // (0).
        for (const Cell cell : board().tileMatrix.cells())
            EXPECT_GE(board().backMatrix.hasValue(cell), board().tileMatrix.hasValue(cell)) << "In a hole";
        for (int turn = 0; turn < 8 && !board().outcome.isDecided(); ++turn) {
            if (const auto tiles = board().tileMatrix.tiles(); !tiles.empty()) hit(chance.oneOf(tiles)->cell);
            // The moves are looked up after the hit, which may have changed the board.
            if (const auto moves = findPossibleMoves(board().tileMatrix); !moves.empty())
                swap(moves[0].from, moves[0].to);
        }
        EXPECT_THAT(game.takeErrors(), testing::IsEmpty());
    }
}

}  // namespace
}  // namespace game
