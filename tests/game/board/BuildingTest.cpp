/*
 * Lays levels written as text, or as LevelData changed by hand, and checks what comes of them:
 * pieces, colours, goals, frame and generator weight. A text goes through levels::readLevel into a
 * LevelData, lay makes the board from that, and looksLike compares the board with the same
 * notation. A line of the text is a row, and the blocks parted by spaces are layers over the same
 * cells. Goals are worked out from the LevelData alone, without a board.
 */
#include <climits>
#include <set>

#include "game/board/LevelLayers.h"
#include "game/board/building/LevelLayout.h"
#include "game/board/turn/MatchManager.h"
#include "game/levels/JSONtoLevelDataParser.h"
#include "game/play/dialogs/DialogTaskView.h"
#include "tests/game/board/BoardTest.h"
#include "tools/levels/LevelText.h"

namespace game {
namespace {

using BuildingTest = BoardTest;

TEST_F(BuildingTest, ABoardIsLaidAsItsLevelSays) {
    const char* text = R"(
        .12*+@9_  .12....c  .b1.....
        VWXYZCIA  ........  ........
        DEkKQx0m  hg......  ..b.....
        TTUUPPSB  ........  ........
        TTUUPP<M  ........  ........
        34UUGrr5  gc....2h  z......2)";
    lay(levels::readLevel(text));
    EXPECT_TRUE(looksLike(text));
    // Both cells lie in the block of U, rows 3 to 5 and columns 2 to 3: a large piece is one tile,
    // found from its far corner as well as from its first cell.
    EXPECT_EQ(at({5, 3}), at({3, 2}));
}

TEST_F(BuildingTest, EveryKindComesThroughTextAndFileOntoTheBoard) {
    for (const TileTraits& row : TileFactory::kinds()) {
        // A rope needs its head, and no level is drawn with marshmallows.
        if (!row.make || row.kind == TileBubble || row.kind == TileGarlandTail || row.kind == TileMarshmallow)
            continue;
        SCOPED_TRACE(join("kind ", row.kind));
        // The layout is exactly as large as the piece, so a large kind fills it and reads back as
        // one piece at {0, 0}.
        levels::Layout layout(row.rows, row.columns);
        for (const Cell cell : layout.cells()) layout[cell].kind = row.kind;
        const std::string drawn = levels::toText(layout);
        ASSERT_NE(drawn[0], '?') << "Give it a letter among the SIGNS of tools/levels/LevelText.cpp";
        const LevelData level = levels::readLevel(drawn);
        ASSERT_EQ(levels::Layout(level).at({0, 0}).kind, row.kind)
            << "Its letter " << drawn[0] << " stands twice among the SIGNS of tools/levels/LevelText.cpp";
        lay(JSONtoLevelDataParser::parseJSONLevel(JSONtoLevelDataParser::toJSONLevel(level)));
        ASSERT_TRUE(at({0, 0}));
        EXPECT_EQ(at({0, 0})->describe().tileNum, row.kind);
    }
}

/// On the map, too, where the art of the board isn't loaded.
TEST_F(BuildingTest, DialogsHaveAPictureOfEveryGoal) {
    for (const TileTraits& row : TileFactory::kinds()) {
        if (!row.isGoalUnasked()) continue;
        free(make<DialogTaskView>(Goal{row.kind, 1}, DialogTaskView::WITHOUT_MARK));
        EXPECT_THAT(game.takeErrors(), testing::IsEmpty())
            << "Give art/ui/borrowed.txt a line common/" << row.image.text();
    }
}

TEST_F(BuildingTest, ColoursStartWithoutALineAndDifferBySeed) {
    std::set<std::string> boards;
    // The set drops duplicates, so twenty seeds must give twenty different texts, while the digits
    // stay as the level has them.
    for (seed = 0; seed < 20; ++seed) {
        lay(levels::readLevel("level 1 colours 1 2 3 4 5 \n oooooo \n o11ooo \n oooo2o \n oooooo \n oooo2o"));
        EXPECT_TRUE(MatchManager(board()).searchMatch3().empty()) << text();
        EXPECT_EQ(at({1, 2})->tileNum, 1);
        boards.insert(text());
    }
    EXPECT_EQ(boards.size(), 20u);
}

TEST_F(BuildingTest, GoalsFollowFromWhatIsLaid) {
    const auto goals = [](const char* text) {
        std::string all;
        for (const Goal& goal : goalsOf(levels::readLevel(text)))
            all += join(goal.colorNum, ":", goal.goalCount, " ");
        return all;
    };
    // What is asked and what is laid add up: 4 asked of kind 10 and two c on the board make 6. In
    // the next level c and b aren't asked for, and they are appended with their own counts.
    EXPECT_EQ(goals("level 1 goals 3:20 10:4 1:5 \n oo cc"), "3:20 10:6 1:5 ");
    EXPECT_EQ(goals("level 1 goals 3:20 \n oo c. .b"), "3:20 10:1 -1:1 ");
    EXPECT_EQ(goals("MmC<>ISBDE"), "19:1 21:1 20:1 28:1 22:1 32:2 24:1 36:1 ");
    // These pieces become goals only when the head of the level names them: the same board yields
    // nothing here and six goals below.
    EXPECT_EQ(goals("PPGrkVo ......2 ......3 \n PPooKZo ......1 ......."), "");
    EXPECT_EQ(goals("level 1 goals snow ice walls cookies pie garlands  falling cookies 3 1 1 1 \n"
                    "PPGrkVo ......2 ......3 \n PPooKZo ......1 ......."),
              "43:5 45:8 46:1 80:2 81:1 27:2 ");
}

TEST_F(BuildingTest, TheBubbleAndTheLockWhosePlaceAnObstacleTakesAreNoGoals) {
    LevelData level = levels::readLevel("level 1 goals ice \n oIk ... 2bb \n ooo");
    // Only the first row of pieces is overwritten, so the other layers keep what the text put
    // there. Of the bubbles in columns 1 and 2, the one over a 14 no longer counts and the one
    // over the 4 does.
    level.tileMatrixArray[0] = {14, 14, 4};
    EXPECT_EQ(Census(level)[TileBubble], 1);
    EXPECT_EQ(Census(level)[TileLockIceTask], 1);
}

TEST_F(BuildingTest, WhatIsBrokenIsPassedOverOrRefused) {
    LevelData level = levels::readLevel("ooo \n ooo");
    // The unknown 77 becomes a coloured piece and -3 a hole, the short row is filled up with
    // holes, and the fourth number of the long row is dropped.
    level.tileMatrixArray = {{4, 77, -3}, {4}, {4, 4, 4, 4}};
    level.otherTilesData = {{PlacedType::CANDLE, -1, 0},
                            {PlacedType::APPLE_PIE, 2, 0},
                            {PlacedType::SOCK3, INT_MAX, 0},
                            {PlacedType::FIRECRACKER, 0, 0, TileBag},
                            {PlacedType::FIXED_TILE, 0, 0, TileGift},
                            {PlacedType::BUBBLE, 1, 2}};
    EXPECT_TRUE(goalsOf(level).empty());
    lay(level);
    EXPECT_TRUE(looksLike("oo. \n o.. \n ooo"));

    level.colors = {};
    level.num = 7;
    EXPECT_THAT([&] { lay(level); }, testing::ThrowsMessage<Error>("No level found: 7"));
    EXPECT_FALSE(loc());
}

TEST_F(BuildingTest, TheFrameRunsAroundTheBoardInTheMiddleOfTheScreen) {
    start("12. \n 3.4 \n 123");
    const Rectangle frame = board().layers->backMeshBatch->bounds(nullptr);
    EXPECT_NEAR(frame.width, 3 * board().blockSize + 32, 1);
    EXPECT_NEAR(frame.height, frame.width, 1);
    EXPECT_NEAR(frame.x + frame.width / 2, 1536 / 2, 1);
}

TEST_F(BuildingTest, FewGeneratorsWeighMore) {
    // The counts stand on both sides of the steps: 11 gives 3 and 12 gives 2, 19 gives 2 and 20
    // gives 1.
    for (const auto& [generators, weight] : {std::pair{0, 0}, {11, 3}, {12, 2}, {19, 2}, {20, 1}}) {
        LevelData level = levels::readLevel("o");
        level.tileMatrixArray.assign(10, std::vector(10, 4));
        for (int n = 0; n < generators; ++n) level.tileMatrixArray[n / 10][n % 10] = 26;
        EXPECT_EQ(lay(level).backMatrix.getBubbleGeneratorZKCoefficient(), weight);
    }
}

}  // namespace
}  // namespace game
