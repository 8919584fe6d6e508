/*
 * Checks the course of a turn: what a swap clears and scores, how pieces fall and are refilled,
 * which moves are found and which colours come. Many tests write the board before and after in the
 * level notation, where a digit means that very colour and o a colour left open. Settings of the
 * fixture such as hasShow, falling and isRefillRandom are made before the board is laid.
 */
#include "game/board/BoardSounds.h"
#include "game/board/turn/PossibleMoves.h"
#include "game/board/turn/TileGenerator.h"
#include "game/board/turn/TileManager.h"
#include "tests/game/board/BoardTest.h"
#include "tools/levels/LevelText.h"

namespace game {
namespace {

using TurnTest = BoardTest;

TEST_F(TurnTest, SwapsAndWhatComesOfThem) {
    // A longer line is worth more per piece: 3 x 15 = 45, 4 x 20 = 80, 5 x 25 = 125 and 6 x 30 =
    // 180. In the first case 5, 6 and 7 are the new pieces that fill the gap.
    const struct {
        const char *what, *before;
        Cell from, to;
        const char* after;
        int score;
    } CASES[] = {
        {"a line of three", "113 \n 231", {1, 2}, {0, 2}, "567 \n 233", 45},
        {"no line is taken back", "113 \n 231", {1, 1}, {0, 1}, "113 \n 231", 0},
        {"both pieces make a line", "112 \n 221", {1, 2}, {0, 2}, "ooo \n ooo", 90},
        {"four leave an area bomb where the piece came to",
         "1211 \n 3134",
         {1, 1},
         {0, 1},
         "o*oo \n 3234",
         80},
        {"five leave a cross bomb", "11211 \n 34134", {1, 2}, {0, 2}, "oo+oo \n 34234", 125},
        {"so does a corner", "123 \n 132 \n 211 \n 134", {3, 0}, {2, 0}, "ooo \n o23 \n +32 \n 234", 125},
        {"six leave a colour bomb",
         "2132 \n 3123 \n 1211 \n 4134",
         {3, 1},
         {2, 1},
         "oooo \n 2o32 \n 3@23 \n 4234",
         180},
        {"a lock loses a layer, and its piece stays",
         "113 ... 2.. \n 231 ... ...",
         {1, 2},
         {0, 2},
         "1oo ... 1.. \n 233 ... ...",
         45},
        {"a locked piece isn't swapped",
         "113 ... ..1 \n 231 ... ...",
         {1, 2},
         {0, 2},
         "113 ... ..1 \n 231 ... ...",
         0},
        {"a locked piece counts for the bomb",
         "1211 .... ...1 \n 3134 .... ....",
         {1, 1},
         {0, 1},
         "o*o1 \n 3234",
         80},
        {"snow and chocolate go with the piece",
         "113 12c \n 231 111",
         {1, 2},
         {0, 2},
         "ooo .1. \n 233 111",
         45},
        {"but not under a lock", "113 11. 1.. \n 231 ... ...", {1, 2}, {0, 2}, "1oo 1.. \n 233 ...", 45},
        {"a generator gives a bubble instead",
         "113 g.. \n 231 ...",
         {1, 2},
         {0, 2},
         "1oo g.. b.. \n 233 ... ...",
         45},
        {"and lets a bubble go", "113 g.. b.. \n 231 ... ...", {1, 2}, {0, 2}, "567 g.. \n 233 ...", 45},
        {"only neighbours are swapped", "113 \n 234 \n 321", {2, 2}, {0, 2}, "113 \n 234 \n 321", 0},
    };
    // The outcome mustn't depend on whether there is a show, so the cases run both ways. A swap
    // that scores nothing must cost no move.
    for (const bool isShown : {true, false})
        for (const auto& [what, before, from, to, after, points] : CASES) {
            SCOPED_TRACE(what);
            hasShow = isShown;
            start(before);
            swap(from, to);
            EXPECT_TRUE(looksLike(after));
            EXPECT_EQ(score(), points);
            EXPECT_EQ(movesLeft(), points > 0 ? 29 : 30);
        }
}

TEST_F(TurnTest, ACascadeIsWorthMoreAndLeavesItsBombAtTheEnd) {
    // The three 4s fall beside the 4 at {0, 3} and make a line of four with it. The first line
    // gives 45; the second, worth 80 by itself, counts double.
    falling = {4, 4, 4};
    start("1134 \n 2312");
    swap({1, 2}, {0, 2});
    EXPECT_TRUE(looksLike("ooo* \n 2332"));
    EXPECT_EQ(score(), 45 + 80 + 80);
    EXPECT_EQ(board().statistics.createdBombs, (std::array{1, 0, 0}));
    EXPECT_EQ(movesLeft(), 29);
}

TEST_F(TurnTest, Gravity) {
    // In the first case 1 comes to rest on 2, then 5 and 6 come in from the top, 5 first and so
    // lower. In the last case the 0s stay and let nothing through, so the cells under them fill
    // from the left, and {1, 2} remains empty.
    const struct {
        const char *what, *before, *after;
    } CASES[] = {
        {"a column closes up, and is filled from the top", "1 \n _ \n 2 \n _", "6 \n 5 \n 1 \n 2"},
        {"past a hole to the right first", ".1. \n _2_", ".o. \n 521"},
        {"under a lock from the side", "12 .. 1. \n _3 .. ..", "15 .. 1. \n 23 .. .."},
        {"a piece above its gap goes first", "12 \n 3_", "15 \n 32"},
        {"nothing gets under a locked row", "12 .. 11 \n __ .. ..", "12 .. 11 \n __ .. .."},
        {"new pieces come from under a hole", "12 \n .. \n __ \n __", "12 \n .. \n oo \n oo"},
        {"but not while a lock might open the way", "1. .. 1. \n 2_ .. 1.", "1. .. 1. \n 2_ .. 1."},
        {"a wide shadow is filled step by step", "100 \n 2__ \n 3__ \n 4__", "o00 \n oo_ \n ooo \n 4oo"},
    };
    for (const auto& [what, before, after] : CASES) {
        SCOPED_TRACE(what);
        start(before);
        EXPECT_TRUE(looksLike(after));
        for (const Tile* tile : board().tileMatrix.tiles())
            EXPECT_EQ(tile->content()->x(), board().centerOf(tile->cell).x);
    }
}

TEST_F(TurnTest, PiecesFallEvenlyAndAlikeAtAnyFrameRate) {
    isRefillRandom = true;
    std::string first;
    // The steps go straight to the juggler, so the test itself sets the length of a frame. The
    // random refill must come out the same for all three lengths.
    for (const double frame : {1 / 60.0, 1 / 120.0, 1 / 23.0}) {
        lay(levels::readLevel("_____ \n _0_._ \n _____ \n __0__ \n _____ \n _____"));
        while (!isStill()) board().gameJuggler->advanceTime(frame);
        if (first.empty()) first = text();
        EXPECT_EQ(text(), first);
    }

    lay(levels::readLevel("1 \n _ \n _ \n _"));
    const Node* piece = at({0, 0})->content();
    wait(0.5);
    for (int frame = 1; frame < 21; ++frame) {
        wait(1 / 60.0);
        // 0.5 is the middle of row 0, measured in blocks: the half second passes before the fall
        // begins, and from then on the piece covers one block per MOVE_TIME.
        EXPECT_NEAR(piece->y() / board().blockSize, 0.5 + frame / 60.0 / Tile::MOVE_TIME, 1e-6);
    }
}

TEST_F(TurnTest, APieceHopsWhenItHasLanded) {
    lay(levels::readLevel("1 \n _"));
    const Node* piece = at({0, 0})->content();
    const double rest = board().centerOf({1, 0}).y;
    // settle() returns before the hop is over, which is why the piece is still above its rest 0.08
    // seconds later.
    settle();
    wait(0.08);
    EXPECT_LT(piece->y(), rest - 5);
    wait(0.4);
    EXPECT_EQ(piece->y(), rest);
    EXPECT_EQ(piece->scaleY(), 1);
}

TEST_F(TurnTest, SpawnersWaitForTheirGapAndTheirRoom) {
    const struct {
        const char *falling, *column;  // from the bottom up
    } CASES[] = {{"cookies 2 1 1 9", "oKoKoo"},
                 {"cookies 9 0 0 2", "KKoooo"},
                 {"bubbles 9 1 1 9", "ooboob"},
                 {"bubbles 1 0 0 9  falling cookies 1 1 1 9", "obKooo"}};
    for (const auto& [head, expected] : CASES) {
        start(join("level 1 falling ", head, "\n _ \n _ \n _ \n _ \n _ \n _"));
        // The column is read from row 5 up to row 0, the order in which it fills.
        std::string column;
        for (int i = 5; i >= 0; --i)
            column += at({i, 0})->hasBubble ? 'b' : isColor(at({i, 0})->tileNum) ? 'o' : 'K';
        EXPECT_EQ(column, expected) << head;
    }
}

TEST_F(TurnTest, ManyHitsMakeOneSoundAndABoardWithoutTheShowNone) {
    std::map<std::string, int>& heard = game.device.audio->started;
    start("113 \n 231");
    // Thirteen calls within 12/60 = 0.2 seconds make one sound; the next call, 13/60 seconds after
    // the first, is heard again.
    for (int step = 0; step < 13; ++step, wait(1 / 60.0)) board().sounds->bubbleSound.playSound();
    EXPECT_EQ(heard["BubbleS"], 1);
    board().sounds->bubbleSound.playSound();
    EXPECT_EQ(heard["BubbleS"], 2);

    hasShow = false;
    heard.clear();
    start("113 1c. 1b. \n 231 ... ...");
    swap({1, 2}, {0, 2});
    EXPECT_THAT(heard, testing::IsEmpty());
}

TEST_F(TurnTest, FindsEveryMove) {
    const auto moves = [&](const char* text) { return findPossibleMoves(start(text).tileMatrix); };
    using testing::ElementsAre;
    EXPECT_THAT(moves("1121"), ElementsAre(PossibleMove{{0, 3}, {0, 2}}));
    EXPECT_THAT(moves("121 \n 314"), ElementsAre(PossibleMove{{1, 1}, {0, 1}}));
    EXPECT_THAT(moves("21 \n 13 \n 14"), ElementsAre(PossibleMove{{0, 1}, {0, 0}}));
    EXPECT_THAT(moves("1121 .... 1..."), testing::SizeIs(1)) << "A locked piece may lie in the line";
    for (const char* none : {"1121 .... ...1", "1121 .... ..1.", "1101", "11.1", "kk2k"})
        EXPECT_THAT(moves(none), ElementsAre()) << none;

    // Here + and @ are neighbours and are found as a pair. On the next board no two bombs touch,
    // and + is chosen over * and @.
    EXPECT_THAT(findBombMove(start("*1+ \n 23@").tileMatrix), ElementsAre(Cell{0, 2}, Cell{1, 2}));
    EXPECT_THAT(findBombMove(start("*1+ \n 2@3").tileMatrix), ElementsAre(Cell{0, 2}));
    LevelData lockedBomb = levels::readLevel("12 .. 1.");
    lockedBomb.otherTilesData[0].colorNum = TileBomb1;
    EXPECT_FALSE(hasPossibleMove(start(lockedBomb).tileMatrix));
}

TEST_F(TurnTest, ColoursFallAsOftenAsTheyShould) {
    struct Odds : ITileProbabilityProvider {
        const std::vector<double>& getGeneralProbabilities() override { return general; }
        const std::vector<double>& getPreCompleteProbabilities() override { return atTheEnd; }
        // The chances go by place in the level's colours 2 2 7 5: 10 for the first 2, 0 for the
        // second, 60 for the 7. The 30 missing to 100 go to a 2 as well, which makes 40. Once
        // forceBombExplode is set, the places stand for the colours from 1 on, so the fourth place
        // gives 4 and not 5.
        std::vector<double> general{10, 0, 60}, atTheEnd{0, 0, 0, 100};
    };
    const auto percentsOf = [](ITileGenerator* generator) {
        std::array<double, 7> percents{};
        // 10'000 draws at 0.01 each add up to 100 percent, and at() throws on a colour outside 1
        // to 7.
        for (int draw = 0; draw < 10'000; ++draw) percents.at(generator->getTileColor() - 1) += 0.01;
        return percents;
    };
    const auto about = [](std::array<double, 7> percents) {
        return testing::Pointwise(testing::DoubleNear(2), percents);
    };
    start("level 1 colours 2 2 7 5 \n 1");
    const Ref<ProbabilisticTileGenerator> weighted =
        board().own(make<ProbabilisticTileGenerator>(make<Odds>()));
    // 2 stands twice among the four colours and so comes half of the time.
    EXPECT_THAT(percentsOf(board().tileManager->tileGenerator()), about({0, 50, 0, 0, 25, 0, 25}));
    EXPECT_THAT(percentsOf(weighted), about({0, 40, 0, 0, 0, 0, 60}));
    board().outcome.forceBombExplode = true;
    EXPECT_THAT(percentsOf(board().tileManager->tileGenerator()), about({17, 17, 17, 17, 17, 17, 0}));
    EXPECT_THAT(percentsOf(weighted), about({0, 0, 0, 100, 0, 0, 0}));
    weighted->destroy();
    EXPECT_TRUE(weighted->probabilityProvider->isDisposed());
}

}  // namespace
}  // namespace game
