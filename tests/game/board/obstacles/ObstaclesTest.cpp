/*
 * Tests what single acts do to the obstacles on small boards that are written as text, one sign
 * for a piece. Many tests hand a list of rules to check(), which starts each board anew, acts, and
 * compares the board, the score and what was collected. It does so with the show and without, as
 * both must come to the same end. The other tests start their boards themselves, to look at
 * counters that a rule doesn't cover.
 */
#include "game/board/actions/ActionHandler.h"
#include "game/board/obstacles/BagTile.h"
#include "game/board/obstacles/CandleTile.h"
#include "game/board/obstacles/Gifts.h"
#include "game/levels/booking/GamePlayProgress.h"
#include "tests/game/board/BoardTest.h"
#include "tools/levels/LevelText.h"

namespace game {
namespace {

class ObstaclesTest : public BoardTest {
protected:
    /// One act on a board.
    struct Rule {
        const char *what, *before;
        std::function<void()> act;
        const char* after;
        int score;
        // Only the kinds that are listed here are compared, so a rule without them says nothing
        // about goals.
        std::vector<ElementTask> collected = {};
    };

    /// Brings down the piece that completes the second row.
    const std::function<void()> line = [this] { EXPECT_TRUE(swap({0, 2}, {1, 2})); };
    std::function<void()> strike(Cell cell, int times = 1, MatchType type = MatchType::BY_BOMB1) {
        // The act runs later, when check() has started the board, so the cell, the number and the
        // type are copied into it.
        return [=, this] {
            for (int i = 0; i < times; ++i) hit(cell, type);
        };
    }

    void check(std::initializer_list<Rule> rules) {
        for (const Rule& rule : rules)
            for (const bool isShown : {true, false}) {
                SCOPED_TRACE(join(rule.what, isShown ? "" : ", without the show"));
                // This has to be set before start(), which lays the board.
                hasShow = isShown;
                start(rule.before);
                rule.act();
                EXPECT_TRUE(looksLike(rule.after));
                EXPECT_EQ(score(), rule.score);
                for (const auto [kind, count] : rule.collected)
                    EXPECT_EQ(collected(kind), count) << "of kind " << kind;
            }
    }
};

// The signs V to Z are walls of one to five levels: four blasts bring Z down to V, and the fifth
// clears it. A wall counts for its goal only when it is gone, and under TileIceWall3 whatever its
// strength was. A line of three scores 45, and a piece taken by a blast 5.
TEST_F(ObstaclesTest, WallsLoseALevelForEachPieceBesideThem) {
    check({
        {"a line above three",
         "goals 4:99 walls \n 341 \n 112 \n VXZ",
         line,
         "ooo \n ooo \n oWY",
         45,
         {{TileIceWall3, 1}}},
        {"not across a corner", "341W \n 112. \n 234W", line, "oooW \n ooo. \n 234W", 45},
        {"a locked piece hits nothing", "341 ... ... \n 112 ... 2.. \n WWW ... ...", line,
         "ooo ... ... \n 1oo ... 1.. \n WVV ... ...", 45},
        {"a blast beside it", "34 \n W2", strike({0, 0}), "o4 \n W2", 5},
        {"blasts on it", "34 \n Z2", strike({1, 0}, 4), "34 \n V2", 0},
        {"the last blast",
         "goals 4:99 walls \n 34 \n Z2",
         strike({1, 0}, 5),
         "o4 \n 32",
         0,
         {{TileIceWall3, 1}}},
    });
}

TEST_F(ObstaclesTest, ALineBentRoundAnObstacleHitsItTwice) {
    // The swap puts a 1 into the corner, so that column 0 and row 2 both hold three of them. The
    // obstacle at {1, 1} then lies beside {1, 0} and {2, 1}, and is hit from both.
    const auto bend = [this] { EXPECT_TRUE(swap({3, 0}, {2, 0})); };
    const auto boardWith = [](std::string_view sign) {
        return join("goals 4:99 8:9 walls cookies \n 132 \n 1", sign, "2 \n 211 \n 134");
    };
    // Two hits clear V, W and both cookies, but leave X with one level, so it counts 0. A candle
    // is lit only once, while cones count for each hit.
    for (const auto& [sign, goal, count] : {std::tuple{"V", TileIceWall3, 1},
                                            {"W", TileIceWall3, 1},
                                            {"X", TileIceWall3, 0},
                                            {"k", TileFirstCookiesId, 1},
                                            {"K", TileFirstCookiesId, 1},
                                            {"I", TileCandle, 1},
                                            {"A", TileBaseCone, 2}}) {
        start(boardWith(sign));
        bend();
        EXPECT_EQ(collected(goal), count) << sign;
        EXPECT_EQ(board().spawners.cookies.onStageCount, 0) << sign;
        EXPECT_EQ(board().hits.cookies.grabbed, board().hits.cookies.goal) << sign;
    }
    start(boardWith("C"));
    bend();
    // A chest opens at the third hit, so after two it is still there to be asked.
    EXPECT_EQ(static_cast<BagTile*>(at({1, 1}))->matchedCount(), 2);
}

// Pieces that go into a sock score nothing, hence the zeros, while cups stay out of it and score
// their usual 45. Two socks beside one line each take a level off the same lock, so 3 becomes 1.
TEST_F(ObstaclesTest, WhatASockTakesHitsLittleElse) {
    check({
        {"walls are spared", "341 \n 112 \n SWW", line, "ooo \n 342 \n SWW \n S = sock 6", 0},
        {"two socks free a locked piece, and leave it",
         "341 ... ... \n 112 ... 1.. \n kSS ... ... \n S = sock 9", line, "ooo \n 342 \n 1SS \n S = sock 7",
         0},
        {"each of them takes a level of its lock", "341 ... ... \n 112 ... 3.. \n 2SS ... ... \n S = sock 9",
         line, "3oo ... ... \n 142 ... 1.. \n 2SS ... ... \n S = sock 7", 0},
        {"cups are not taken", "349 \n 992 \n SW4", line, "ooo ... \n 342 ccc \n SV4 ...", 45},
    });
}

TEST_F(ObstaclesTest, AllCanBeDrawnWithoutABoard) {
    for (const int kind :
         {TileCup, TileCandle, TileConePlace, TileBag, TileIceWall1, TileIceWall5, TileSecondCookiesId}) {
        const Ref<Tile> tile = TileFactory::create({.cell = {}, .tileNum = kind});
        // Only the rough size matters here: a width from 130 to 190 passes.
        EXPECT_NEAR(tile->content()->width(), 160, 30) << kind;
        free(tile);
    }
}

// A candle counts at its first hit and a chest at its third, while cones stay and count at each. A
// kind that is no goal gives -1, as in the last rule, which is not the same as a goal with 0
// collected.
TEST_F(ObstaclesTest, CandlesChestsAndConesCountForTheirGoals) {
    check({
        {"a line above them",
         "goals 4:99 8:9 \n 341 \n 112 \n ICA",
         line,
         "ooo \n ooo \n ICA",
         45,
         {{TileCandle, 1}, {TileBag, 0}, {TileBaseCone, 1}}},
        {"a candle is lit once", "34 \n II", strike({1, 0}, 2), "34 \n II", 0, {{TileCandle, 1}}},
        {"a chest stands two hits", "34 \n C2", strike({1, 0}, 2), "34 \n C2", 0, {{TileBag, 0}}},
        {"and leaves at the third", "34 \n C2", strike({1, 0}, 3), "o4 \n 32", 0, {{TileBag, 1}}},
        {"cones never run out",
         "goals 8:9 \n 34 \n A2",
         strike({1, 0}, 4),
         "34 \n A2",
         0,
         {{TileBaseCone, 4}}},
        {"cones that nobody wants", "34 \n A2", strike({1, 0}), "34 \n A2", 0, {{TileBaseCone, -1}}},
    });
}

TEST_F(ObstaclesTest, AChestThatOpensTakesNoMoreHits) {
    start("34 \n C2");
    // The hits go straight to the handler, and the board settles only after the last. So the
    // fourth and the fifth meet a chest that is already opening, and must add nothing to the
    // three.
    for (int i = 0; i < 5; ++i) board().actionHandler->hit(at({1, 0}), {MatchType::BY_ARROW});
    settle();
    EXPECT_EQ(collected(TileBag), 1);
    EXPECT_EQ(board().hits.bag.grabbed, 3);
    EXPECT_EQ(board().hits.bag.goal, 3);
}

TEST_F(ObstaclesTest, ACandleWeighsMoreTheHarderItIsToReach) {
    // The candle in the middle has neighbours on all four sides and weighs 2, the one in the
    // corner has two and weighs 4, and the one with only dots beside it weighs 5.
    start("I23.. ..... .1... \n 2I4.. ..... ..... \n 34W.I ..... .....");
    const auto weight = [](Cell cell) { return static_cast<CandleTile*>(at(cell))->getCandleProgress(); };
    EXPECT_EQ(weight({0, 0}), 4);
    EXPECT_EQ(weight({1, 1}), 2);
    EXPECT_EQ(weight({2, 4}), 5);
    // A lit candle has nothing left to reach, so it weighs 0 and is no aim for the mitten.
    hit({0, 0});
    EXPECT_EQ(weight({0, 0}), 0);
    EXPECT_FALSE(at({0, 0})->canTakeMitten());
}

// K needs two hits and becomes k after the first. Each blast on a cookie scores 5, so clearing K
// gives 10. A ray takes a level off a cookie beside the piece it strikes, but leaves a wall there
// as it was.
TEST_F(ObstaclesTest, CookiesFeelLinesAndRays) {
    check({
        {"a line above both sorts",
         "goals 4:99 cookies \n 341 \n 112 \n kK3",
         line,
         "ooo \n ooo \n 3k3",
         45,
         {{TileFirstCookiesId, 1}}},
        {"they fall, and make no line", "KKK \n 234", strike({1, 0}), "oKK \n K34", 5},
        {"a ray beside one", "3K \n 24", strike({0, 0}, 1, MatchType::BY_COLOR_BOMB), "ok \n 24", 15},
        {"only cookies feel a ray", "3W \n 24", strike({0, 0}, 1, MatchType::BY_COLOR_BOMB), "oW \n 24", 15},
        {"blasts on one",
         "goals 4:99 cookies \n 34 \n K2",
         strike({1, 0}, 2),
         "o4 \n 32",
         10,
         {{TileFirstCookiesId, 1}}},
        {"its bubble goes with it", "34 .. .. \n k2 .. b.", strike({1, 0}), "o4 \n 32", 5, {{TileBubble, 1}}},
    });
}

// Three cups score 45 and four 80, which is 20 for each. In the last rule the first hit turns the
// cup into chocolate and the piece above falls onto it; the second takes that piece and the
// chocolate, so the score is 5 + 5.
TEST_F(ObstaclesTest, CupsSpillChocolate) {
    check({
        {"a line of them, beside a wall", "349 \n 992 \n W34", line, "ooo ... \n 342 ccc \n V34 ...", 45},
        {"four make no bomb", "3493 \n 9929", line, "oooo .... \n 3423 cccc", 80},
        {"on chocolate and snow",
         "goals 4:99 snow \n 349 ... \n 992 c1.",
         line,
         "ooo ... \n 342 ccc",
         45,
         {{TileChocolate, 1}, {TileBackSnowTask, 1}}},
        {"a locked one stays", "349 ... ... \n 992 ... 1..", line, "3oo ... \n 942 .cc", 45},
        {"the next hit clears it",
         "goals 10:5 \n 34 \n 92",
         strike({1, 0}, 2),
         "o4 \n o2",
         10,
         {{TileChocolate, 1}}},
    });
}

TEST_F(ObstaclesTest, ABombThatIsPutOnACupStandsInItsChocolate) {
    start("34 \n 92");
    ASSERT_TRUE(board().putBomb({1, 0}, TileBomb1));
    settle();
    // The cup is gone, and its chocolate lies under the bomb as it would after a hit.
    EXPECT_TRUE(looksLike("34 .. \n *2 c."));
}

TEST_F(ObstaclesTest, ABlastHitsEachObstacleInItOnceAndSparesItems) {
    start("goals 8:9 walls cookies \n 0D00 \n XKC3 \n A*IK \n 0V02");
    ASSERT_TRUE(setOff({2, 1}));
    // X has three levels, so one hit leaves TileIceWall2; a second hit from the same blast would
    // show up here as TileIceWall1.
    EXPECT_EQ(at({1, 0})->describe().tileNum, TileIceWall2);
    // This is one of the three hits that the chest needs, so it is not collected yet.
    EXPECT_EQ(board().hits.bag.grabbed, 1);
    for (const int kind : {TileBaseCone, TileCandle, TileIceWall3}) EXPECT_EQ(collected(kind), 1) << kind;
    EXPECT_EQ(collected(TileDropDown1), 0);
}

// An item leaves from the bottom row or from a square marked h. In the third rule it lands on a
// square that is both, and must still count only once. The last rule shows that a line beside an
// item doesn't collect it.
TEST_F(ObstaclesTest, ItemsLeaveByTheChimneys) {
    check({
        {"two at once", "DE1 \n 112", line, "ooo \n oo2", 45, {{TileDropDown1, 1}, {TileDropDown2, 1}}},
        {"an inner one",
         "D4 .. \n 12 h. \n 23 ..",
         strike({1, 0}),
         "o4 .. \n o2 h. \n 23 ..",
         5,
         {{TileDropDown1, 1}}},
        {"an inner one in the bottom row counts once",
         "D4 .. \n 12 h.",
         strike({1, 0}),
         "o4 .. \n o2 h.",
         5,
         {{TileDropDown1, 1}}},
        {"a line beside one",
         "341 \n 112 \n D34 \n 243",
         line,
         "ooo \n ooo \n D34 \n 243",
         45,
         {{TileDropDown1, 0}}},
    });
}

TEST_F(ObstaclesTest, AnItemThatLeavesMakesRoomForTheNext) {
    // The board has a single row, so an item that drops in already stands at the exit. That is why
    // one hit is enough for both to come and go.
    start("goals 4:99  falling item 2 0 0 1 \n 34");
    hit({0, 0});
    EXPECT_EQ(collected(TileDropDown1), 2);
    EXPECT_EQ(board().spawners.dropDown.onStageCount, 0);
}

TEST_F(ObstaclesTest, AGiftIsFreedWithItsLastSnow) {
    for (const bool isShown : {true, false}) {
        hasShow = isShown;
        start("34 pP \n W2 .. \n 13 q.");
        const Gift* gift = board().gifts->all().at(0);
        // The small p is one layer of snow and the capital P two, so the two gifts need 1 + 2 + 1
        // hits.
        EXPECT_EQ(board().hits.gift.goal, 4);
        hit({0, 0});
        hit({0, 1});
        // The gift may be asked only up to here: the next hit frees it and takes it out of the
        // list, where the other one remains.
        EXPECT_EQ(gift->getGiftCountIndex(), 1);
        EXPECT_EQ(collected(TileGift), 0);
        hit({0, 1});
        EXPECT_EQ(collected(TileGift), 1);
        EXPECT_EQ(board().gifts->all().size(), 1u);
    }
}

TEST_F(ObstaclesTest, WallsAndLocksCountInTheWayToAGift) {
    start("X4I pP. .2.");
    const GamePlayProgress progress;
    hit({0, 0});
    hit({0, 2});
    // Three layers of snow, three levels of the wall and two of the lock all lie in the way.
    EXPECT_EQ(progress.calculateHidedPrizeElementsProgress().goal, 3 + 3 + 2);
    // Only the hit on the wall counts here; the other one lights the candle, which has a progress
    // of its own.
    EXPECT_EQ(progress.calculateHidedPrizeElementsProgress().grabbed, 1);
    EXPECT_EQ(progress.calculateCandleElementsProgress().grabbed, 5);
}

TEST_F(ObstaclesTest, AGiftWithoutSnowLeavesAtTheStartAndAnUnknownOneIsLeftOut) {
    LevelData level = levels::readLevel("34 \n 12");
    level.otherTilesData.push_back({.tType = PlacedType::GIFT, .colorNum = 2});
    // No gift has this number. If it were counted all the same, the goal would ask for two and
    // could not be finished below.
    level.otherTilesData.push_back({.tType = PlacedType::GIFT, .colorNum = 9});
    start(level);
    EXPECT_EQ(collected(TileGift), 1);
    EXPECT_TRUE(board().goals->find(TileGift)->isFinished());
}

}  // namespace
}  // namespace game
