#include <map>
#include <set>

#include "engine/Display.h"
#include "game/editor/format/XMLtoLevelDataParser.h"
#include "tests/game/editor/EditorTest.h"

namespace game {
namespace {

using PaintingTest = EditorTest;

constexpr Cell MIDDLE{1, 1};

TEST_F(PaintingTest, EachToolMakesOfACellWhatItsPictureShows) {
    // The second column is the cell before: its piece, floor and cover.
    const struct {
        Palette palette;
        int num;
        const char *before, *after;
    } cases[] = {{Palette::BACK, 0, "o1.", "..."},   {Palette::BACK, 1, "I2.", "_.."},
                 {Palette::BACK, 3, "o..", "_2."},   {Palette::BACK, 5, "o.2", "o12"},
                 {Palette::BACK, 4, "I1.", "o.."},   {Palette::BACK, 7, "o..", "_g."},
                 {Palette::BACK, 9, "o1b", "oc."},   {Palette::BACK, 12, "oc.", "_h."},
                 {Palette::LOCK, 3, "_1.", "o.3"},   {Palette::LOCK, 2, "oc.", "oc2"},
                 {Palette::LOCK, 1, "I..", "I.."},   {Palette::LOCK, 0, "9.3", "9.."},
                 {Palette::BOMB, 2, "...", "+.."},   {Palette::BOMB, 0, "*12", "o12"},
                 {Palette::FIXED, 3, "oc1", "3c1"},  {Palette::FIXED, 9, "o.b", "9.b"},
                 {Palette::FIXED, 1, "...", "1.."},  {Palette::OTHER, 2, "o22", "I2."},
                 {Palette::OTHER, 0, "I2.", "o2."},  {Palette::OTHER, 20, "o.2", "o.b"},
                 {Palette::OTHER, 20, "I..", "I.."}, {Palette::OTHER, 20, "M..", "M.."},
                 {Palette::OTHER, 20, "3..", "3.b"}, {Palette::OTHER, 20, "k..", "k.b"},
                 {Palette::OTHER, 8, "_..", "Z.."},  {Palette::OTHER, 17, "o..", "M.."},
                 {Palette::OTHER, 28, "...", "x.."}};
    const auto around = [](const char* cell) {
        return join("oooo .... ....\no", cell[0], "oo .", cell[1], ".. .", cell[2],
                    "..\noooo .... ....\noooo .... ....\n");
    };
    for (const auto& [palette, num, before, after] : cases) {
        SCOPED_TRACE(join(static_cast<int>(palette), ' ', num, " on ", before));
        open(around(before));
        use(palette, num, MIDDLE);
        isNow(around(after));
    }
}

TEST_F(PaintingTest, LargePiecesNeedRoomAndLeaveColoursWhereTheyAreCut) {
    open("ooooo .....\n oIooo .12..\n oooBo .....\n ooooo .....\n ooooo .....");
    use(Palette::OTHER, OtherTool::BIG_SOCK, {1, 2});   // it would cover the basket
    use(Palette::OTHER, OtherTool::TALL_SOCK, {3, 0});  // there are two rows only
    isNow("ooooo .....\n oIooo .12..\n oooBo .....\n ooooo .....\n ooooo .....");
    use(Palette::OTHER, OtherTool::BIG_SOCK, MIDDLE);
    isNow("ooooo .....\n oTToo .11..\n oTTBo .11..\n ooooo .....\n ooooo .....\n T = bigSock 20");
    use(Palette::OTHER, 25, {3, 3});
    use(Palette::OTHER, 25, {3, 3});  // on a pie there is no other
    use(Palette::OTHER, 2, {2, 2});   // a touch on any part is one on the whole
    isNow("ooooo .....\n oIooo .11..\n oooBo .11..\n oooPP .....\n oooPP .....");
    EXPECT_TRUE(level().applePieTask);
}

TEST_F(PaintingTest, RopesGrowFromTheirReelAndAreCut) {
    open("oooo\n oooo\n oooo\n oooo");
    use(Palette::OTHER, OtherTool::GARLAND_TAIL, {0, 1});
    isNow("oooo\n oooo\n oooo\n oooo");
    use(Palette::OTHER, OtherTool::GARLAND_HEAD, {0, 0});
    take(Palette::OTHER, OtherTool::GARLAND_TAIL);
    for (const Cell cell : {Cell{0, 1}, {0, 3}, {0, 2}, {1, 2}}) touch(cell);
    isNow("Grro\n oodo\n oooo\n oooo");
    EXPECT_TRUE(level().garlandTask);
    use(Palette::OTHER, OtherTool::BUBBLE, {0, 1});
    use(Palette::LOCK, 1, {0, 1});
    isNow("Grro\n oodo\n oooo\n oooo");
    use(Palette::BACK, 4, {0, 2});
    isNow("Groo\n oooo\n oooo\n oooo");
    use(Palette::OTHER, OtherTool::GARLAND_HEAD, {0, 0});
    EXPECT_EQ(at({0, 0})->describe().colorNum, 0);  // after the white one
    use(Palette::BACK, 1, {0, 0});
    isNow("_ooo\n oooo\n oooo\n oooo");
}

TEST_F(PaintingTest, WhatCountsIsCountedAndRocketsAreTurned) {
    open("Sooo\n oo<o\n oooo\n oooM");
    const auto count = [&](int tool, Cell cell, const char* signs) {
        use(Palette::OTHER, tool, cell);
        for (; *signs; ++signs) {
            game.wait(0.2);
            const Rectangle button = game.play([&] {
                return at(cell)->content()->childByName({signs, 1})->bounds(nullptr);
            });
            game->tap(Point{button.x + button.width / 2, button.y + button.height / 2});
        }
        return at(cell)->describe().sockCount;
    };
    EXPECT_EQ(count(OtherTool::SOCK, {0, 0}, "++-"), 10);
    EXPECT_EQ(count(OtherTool::SNOWMAN, {3, 3}, "----"), 0);
    game.play([] { global<Display>()->stage()->keyDown.dispatch(Key{18}); });
    touch({1, 2});
    isNow("Sooo\n oo^o\n oooo\n oooM\n S = sock 10\n M = snowman 0");
}

TEST_F(PaintingTest, ASnowMachineIsSwitchedWithoutBeingPaintedOver) {
    open("oooo\n oQoo\n oooo\n oooo");
    take(Palette::BACK, 0);
    game->tap("hasMinions");
    isNow("oooo\n oQoo\n oooo\n oooo\n Q = propagator 1");
    touch({1, 1});
    isNow("oooo\n o.oo\n oooo\n oooo");
}

TEST_F(PaintingTest, AFixedPieceCountsOnlyWhileItIsMarked) {
    open("oooo\n oooo\n oooo\n oooo");
    take(Palette::OTHER, 2);
    const auto tapCell = [&](const char* cell) {
        game.wait(0.2);
        game->tap(cell);
    };
    tapCell("fixed elements 4");
    touch({0, 0});
    tapCell("fixed elements 4");
    touch({0, 1});  // no candle: the other elements begin anew
    tapCell("locks 2");
    tapCell("locks 2");
    touch({0, 2});
    isNow("4ooo ....  ..2.\n oooo ....  ....\n oooo ....  ....\n oooo ....  ....");
}

TEST_F(PaintingTest, GiftsLieUnderPiecesAndBesideEachOther) {
    open("oooo\n oo_o\n oooo\n oooo");
    take(Palette::GIFT, 2);
    for (const Cell cell : {Cell{0, 0}, {1, 0}, {0, 2}, {2, 0}, {3, 2}}) touch(cell);
    ASSERT_EQ(board().gifts.size(), 2u);
    EXPECT_EQ(board().gifts[1]->cell, (Cell{2, 0}));
    use(Palette::GIFT, 0, {1, 1});
    EXPECT_EQ(board().gifts.size(), 1u);
    use(Palette::GIFT, 4, {0, 3});
    game.play([] { global<Display>()->stage()->keyDown.dispatch(Key{18}); });
    touch({0, 3});  // lying down it would leave the board
    EXPECT_EQ(board().gifts.back()->rotateNum(), Gift::ROTATE_NONE);
    EXPECT_EQ(std::ranges::count(level().otherTilesData, PlacedType::GIFT, &OtherTileData::tType), 2);
}

TEST_F(PaintingTest, ADragPaintsAllThatItPassesAndTheSecondTapTakesOnlyTheMark) {
    open("oooo\n oooo\n oooo\n oooo");
    take(Palette::BACK, 0);
    game.play([&] { screen->tools()->choose(Tool::of(Palette::BACK, 0)); });
    EXPECT_FALSE(screen->tools()->marked());
    game->drag(placeOf({1, 0}), placeOf({1, 3}), 0.5);
    game->drag(placeOf({3, 3}), placeOf({3, 0}), 0.02);
    isNow("oooo\n ....\n oooo\n ....");
}

TEST_F(PaintingTest, RowsAndColumnsComeAndGoAtTheEnd) {
    open("ooooo\n ooooo\n ooooo\n ooooo\n oTToo\n oTToo");
    game->tap("rows -");
    isNow("ooooo\n ooooo\n ooooo\n ooooo\n ooooo");
    for (int tap = 0; tap < 6; ++tap) {
        game.wait(0.2);
        game->tap("rows +");
        game.wait(0.2);
        game->tap("columns -");
    }
    isNow("oooo\n oooo\n oooo\n oooo\n oooo\n oooo\n oooo\n oooo\n oooo");
}

/// Ten thousand touches and drags with everything there is, by a seed.
TEST_F(PaintingTest, WhateverIsPaintedIsABoardThatCanBeKept) {
    Chance chance(5);
    screen = game.show<EditorScreen>();
    const std::span<const Tool> tools = Tool::all();
    const auto finger = [&](TouchPhase phase, Cell cell) {
        const Point place =
            board().layers->tile->localToGlobal(centerOf(cell) + Point{chance.real(), chance.real()} * 70);
        global<Display>()->touches().touch(0, phase, place);
    };
    std::set<int> kinds;
    const auto anyCell = [&] { return Cell{chance.between(0, 8), chance.between(0, 8)}; };
    for (int round = 0; round < 2000; ++round) {
        game.play([&] {
            screen->tools()->choose(chance.oneOf(tools));
            Stage* stage = global<Display>()->stage();
            (chance.coin() ? stage->keyDown : stage->keyUp).dispatch(Key{18});
            if (chance.between(0, 9) == 0) board().resize(chance.between(3, 10), chance.between(3, 10));
            for (int touch = 0; touch < 5; ++touch) {
                finger(TouchPhase::BEGAN, anyCell());
                if (chance.coin()) finger(TouchPhase::MOVED, anyCell());
                finger(TouchPhase::ENDED, anyCell());
            }
            for (const Cell cell : board().tileMatrix.cells()) {
                const Tile* tile = at(cell);
                ASSERT_TRUE(tile && !tile->isDisposed());
                kinds.insert(tile->tileNum);
                EXPECT_TRUE(board().backMatrix.hasValue(cell) || tile->tileNum == Tool::EMPTY);
            }
            const std::string written = XMLtoLevelDataParser::traceEditorMatrix(level());
            const LevelData read = XMLtoLevelDataParser::parseOneLevelDataFromXML(*parseXml(written));
            ASSERT_EQ(XMLtoLevelDataParser::traceEditorMatrix(read), written);
        });
        game.wait(0.02);
        if (HasFatalFailure()) return;
    }
    for (const Tool& tool : tools)
        EXPECT_TRUE(tool.piece < Tool::EMPTY || kinds.contains(tool.piece))
            << tool.piece << " was never laid";
    const std::string before = text();
    screen = game.show<EditorScreen>();
    isNow(before);
    std::map<std::string_view, int> alive;
    for (const auto& [name, count] : livingObjects()) alive[name] = count;
    EXPECT_EQ(alive["EditorLocation"], 1);
    EXPECT_LE(alive["BackTile"], EditorLocation::MAX_SIDE * EditorLocation::MAX_SIDE)
        << "Some are left behind";
}

}  // namespace
}  // namespace game
