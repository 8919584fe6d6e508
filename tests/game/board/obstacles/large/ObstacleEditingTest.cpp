/*
 * Checks the obstacles as pieces to be edited: their buttons, their turning and the laying of
 * garlands. Tiles are created from a TileSetup and kept in a small matrix, changed by touches or
 * through GarlandController, and read back with describe(), which gives the setup again. The
 * fixture owns the tiles, so whatever leaves a cell has to be freed there.
 */
#include "game/board/obstacles/large/FirecrackerTile.h"
#include "game/board/obstacles/large/GarlandController.h"
#include "game/board/obstacles/large/PropagatorTile.h"
#include "game/board/obstacles/large/SnowmanPlace.h"
#include "game/kit/buttons/TouchButton.h"
#include "tests/game/board/BoardTest.h"

namespace game {
namespace {

/// Pieces without a running board, as the editor has them.
class ObstacleEditing : public BoardTest {
protected:
    // The matrix holds plain pointers, so the tiles still in it are freed here.
    ~ObstacleEditing() override {
        for (Tile* tile : tiles.tiles()) free(tile);
    }

    // The old tile of the cell is freed first, so pointers to it are dead afterwards. The result
    // is null if the setup makes a piece of another kind than Piece.
    template <typename Piece = Tile>
    Piece* put(const TileSetup& setup) {
        free(tiles.getValue(setup.cell));
        Tile* tile = TileFactory::create(setup);
        tiles.setValue(setup.cell, tile);
        return dynamic_cast<Piece*>(tile);
    }
    // Gives null when the piece shows no such button, which the tests use to see that it is not
    // selected.
    static TouchButton* button(Tile* tile, std::string_view name) {
        return dynamic_cast<TouchButton*>(tile->content()->childByName(name));
    }

    void tap(Tile* tile, std::string_view name) {
        button(tile, name)->makeTouch();
        game.wait(1);
    }

    TileMatrix tiles{4, 4};
};

// From 1 the taps lead to 0, 0 and 1. Without the stop at zero the last would end at 0.
TEST_F(ObstacleEditing, TheButtonsOfTheSelectedPieceChangeItsCountDownToZero) {
    auto* sock = put<CountedTile>({.cell = {0, 0}, .tileNum = TileSock1, .sockCount = 1});
    auto* place = put<SnowmanPlace>({.cell = {0, 1}, .tileNum = TileSnowmanPlace});
    place->createSnowman();
    Weak<CountedTile> selected;

    sock->onTileTouched(selected);
    for (const char* sign : {"-", "-", "+"}) tap(sock, sign);
    EXPECT_EQ(sock->describe().sockCount, 1);

    place->onTileTouched(selected);
    // A second touch of the selected piece must leave its buttons in place. The sock lost its own,
    // since both pieces share the one selection.
    place->onTileTouched(selected);
    EXPECT_FALSE(button(sock, "+"));
    tap(place, "+");
    EXPECT_EQ(place->describe().sockCount, 4);
}

// It starts at the third kind, so the step from the fourth back to the first is covered.
TEST_F(ObstacleEditing, AFirecrackerTurnsAllTheWayRound) {
    auto* rocket = put<FirecrackerTile>({.cell = {0, 0}, .tileNum = TileFirecracker3});
    for (int kind : {TileFirecracker4, TileFirecracker1, TileFirecracker2}) {
        rocket->tileNumUp();
        EXPECT_EQ(rocket->describe().tileNum, kind);
    }
}

TEST_F(ObstacleEditing, TheCheckBoxOfASnowMachineAsksForMinions) {
    Tile* machine = put({.cell = {0, 0}, .tileNum = TilePropagator});
    for (int count : {1, 0}) {
        tap(machine, "hasMinions");
        EXPECT_EQ(machine->describe().sockCount, count);
    }
}

TEST_F(ObstacleEditing, GarlandsAreLaidCellByCellAndCutFromAnyPlace) {
    // Hats fill the board beforehand, so a bell found later can only have come from the
    // controller's callback.
    for (Cell cell : tiles.cells()) put({cell, TileBaseHat});
    GarlandController garlands(tiles, always([this](Cell cell) { put({cell, TileBaseBell}); }));
    const auto addHead = [&](Cell cell) {
        auto* head = put<GarlandHeadTile>({.cell = cell, .tileNum = TileGarlandHead, .colorNum = 4});
        garlands.addGarlandHead(head);
        return head;
    };
    const auto addTail = [&](Cell cell) {
        // The question comes before put(), which would free the tile being asked about.
        if (!garlands.isCanAddTail(tiles.getValue(cell))) return false;
        garlands.createGarlandTail(put<GarlandTailTile>({cell, TileGarlandTail}));
        return true;
    };

    // This head takes garland index 0, so the one tested below gets 1.
    GarlandHeadTile* first = addHead({3, 3});
    GarlandHeadTile* head = addHead({0, 0});
    // A tail must lie beside the garland's last cell, and {1, 1} touches the head only at a
    // corner.
    EXPECT_FALSE(addTail({1, 1}));
    for (Cell cell : {Cell{0, 1}, {1, 1}, {1, 2}}) EXPECT_TRUE(addTail(cell));
    // Now the cell belongs to the rope already and is refused for that.
    EXPECT_FALSE(addTail({1, 1}));
    EXPECT_EQ(tiles.getValue({1, 2})->describe().garlandIndex, 1);
    EXPECT_EQ(tiles.getValue({1, 2})->describe().positionIndex, 2);
    head->changeColor();
    EXPECT_EQ(head->describe().colorNum, 0);

    // Cutting at {1, 1} also removes {1, 2} behind it, and the callback refills the cells. The
    // rope ends at {0, 1}.
    garlands.removeGarlandTail(head->rope()[1]);
    EXPECT_EQ(head->getLastTile()->cell, (Cell{0, 1}));
    EXPECT_EQ(tiles.getValue({1, 2})->tileNum, TileBaseBell);

    garlands.removeGarlandHead(first);
    put({{3, 3}, TileBaseHat});
    // Index 1 is still in use, so the new head must get the freed 0; an index taken from the
    // number of garlands would clash.
    EXPECT_EQ(addHead({3, 0})->garlandIndex, 0) << "no two garlands share an index";

    // Selected first, so that its removal has a selection to clear.
    garlands.changeSelection(head);
    garlands.removeGarlandHead(head);
    EXPECT_EQ(tiles.getValue({0, 1})->tileNum, TileBaseBell);
    EXPECT_FALSE(garlands.selectedGarland());
}

}  // namespace
}  // namespace game
