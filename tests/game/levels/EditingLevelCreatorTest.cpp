/*
 * Takes a level from the editor's store to a playable board and checks what the editor's working
 * copy holds afterwards. Each test first chooses a level written as text, then plays it directly
 * or through the level screen. Creating the board also fills the working copy, which can take the
 * stored level's place on the next play.
 */
#include "game/board/building/LevelLayout.h"
#include "game/board/pieces/Tile.h"
#include "game/levels/EditingLevelCreator.h"
#include "game/levels/EditingLevelData.h"
#include "game/map/LevelPack.h"
#include "game/play/LevelScreen.h"
#include "tests/game/levels/LevelsTest.h"
#include "tools/levels/LevelText.h"

namespace game {
namespace {

class EditingLevelCreatorTest : public LevelsTest {
protected:
    void SetUp() override { game.start(); }
    // The board is a single shared instance, so it is destroyed inside the game after each test
    // and can't reach the next one.
    void TearDown() override { game.play(GameLocation::destroyInstance); }

    /// As the list of the editor's levels does.
    static void choose(std::string_view text) {
        LevelData level = levels::readLevel(text);
        level.id = appData()->levelID = 512;
        // An empty level stands first, so the chosen one must be found by its id and not by its
        // position.
        app()->levelDataProvider->levelsDataFromDB = {std::make_shared<LevelData>(),
                                                      std::make_shared<LevelData>(level)};
        appData()->arePlayableLevel = false;
    }
    static GameLocation* playTest() {
        const auto level = app()->levelDataProvider->getLevelData();
        return EditingLevelCreator::create(*appData()->editingLevelData, {.level = level, .hasShow = false});
    }
    static std::string boardOf(const LevelData& level) { return levels::toText(levels::Layout(level)); }
};

TEST_F(EditingLevelCreatorTest, AStoredLevelIsPlayedAndTheEditorGetsItBackAsItWas) {
    const std::string grids = "o3oTT. .pp.c. 1.....\n oC*TTo .pp... .....b\n oMo_9o g...h. ......";
    game.play([&] {
        choose("level 57 moves 12 goals 1:0 2:5\n" + grids);
        const LevelData& played = playTest()->levelData;
        // The played copy has number and version 0 and is known by its id. The 57 from the text
        // goes to appData instead.
        EXPECT_EQ(std::tie(played.num, played.version, played.id, played.moves), std::tuple(0, 0, 512, 12));
        EXPECT_EQ(appData()->levelNum, 57);
        EXPECT_EQ(LevelDataProvider::getLevelPackId(), -1);
        // The goal 1:0 asks for nothing and isn't counted, which leaves 2:5.
        EXPECT_EQ(appData()->editingLevelData->getColorTaskCount(), 1);
        EXPECT_EQ(boardOf(*appData()->editingLevelData), levels::tidy(grids));
        EXPECT_EQ(appData()->editingLevelData->tileMatrixArray[0][3], 4);  // a piece stands there, too
    });
}

TEST_F(EditingLevelCreatorTest, TheEditorsOwnBoardComesFirstAndLosesTheBubblesThatPlayersWouldntSee) {
    game.play([] {
        choose("oIo ... .b.\n ooo ... ...");
        GameLocation* board = playTest();
        EXPECT_FALSE(board->tileMatrix.getValue({0, 1})->hasBubble);

        // The bubble is put back by hand so that the working copy takes it over, and the next play
        // has to drop it once more.
        board->tileMatrix.getValue({0, 1})->createBubble();
        EditingLevelData* working = appData()->editingLevelData;
        working->takeBoard(board->backMatrix, board->tileMatrix);
        // With this flag the working copy wins over the stored level, which the 3 moves prove.
        working->isPriorityData = true;
        working->moves = 3;
        board = playTest();
        EXPECT_FALSE(board->tileMatrix.getValue({0, 1})->hasBubble);
        EXPECT_EQ(board->moves->leftMoves(), 3);
    });
}

TEST_F(EditingLevelCreatorTest, MinionsSurroundAPropagatorThatAsksForThemButArentKept) {
    game.play([] {
        choose("oooQo\n oqooo\n Cooo.\n q = propagator 1");
        const std::vector<Tile*> tiles = playTest()->tileMatrix.tiles();
        // q stands in row 1, column 1, with eight neighbours. C keeps its cell, so seven become
        // minions, and Q, which doesn't ask, gets none.
        EXPECT_EQ(std::ranges::count(tiles, TileMinion, &Tile::tileNum), 7);
        // The minions are made anew for each play. Kept in the working copy, they would be saved
        // as pieces of the level.
        EXPECT_EQ(std::ranges::count(appData()->editingLevelData->otherTilesData, PlacedType::MINION,
                                     &OtherTileData::tType),
                  0);
    });
}

TEST_F(EditingLevelCreatorTest, TheLevelScreenPlaysItUntilALevelOfTheGameIsAskedFor) {
    game.play([] { choose("level 57 moves 12 goals 1:9\n oooo\n oo*o\n oooo"); });
    game.show<LevelScreen>();
    EXPECT_EQ(game.play([] { return loc()->levelData.id; }), 512);
    EXPECT_TRUE(game.play([] { return appData()->editingLevelData->hasBoard(); }));
    // An ordinary start must not pick up the edited level again, although its data is still in the
    // working copy.
    game.startLevel(2);
    EXPECT_EQ(game.play([] { return loc()->levelData.num; }), 2);
    // The map takes the place of the level screen before TearDown destroys the board.
    game.show<LevelPack>(LevelPackInitData());
}

}  // namespace
}  // namespace game
