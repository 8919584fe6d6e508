/*
 * Checks a board against the game's own rules and throws an Error at the first breach, with the
 * cell or the two numbers that disagree. auditRules walks over the cells, sends a filled one to
 * auditPiece and an empty one to auditGap, and then compares the counts and the outcome.
 * auditEndPhase and auditPicture are separate checks for later moments, and look at what a won
 * board has left and at how it is drawn. Each check holds only at its own moment: auditRules, for
 * one, reports a piece that is still falling.
 */
#include "tests/game/board/chaos/BoardAudit.h"

#include "game/board/GameLocation.h"
#include "game/board/building/LevelLayout.h"
#include "game/board/obstacles/CandleTile.h"
#include "game/board/obstacles/Gifts.h"
#include "game/board/pieces/Tile.h"
#include "game/board/turn/PossibleMoves.h"

namespace game {
namespace {

void demand(bool isSo, const char* fault, Cell cell) {
    if (!isSo) throw Error(join(fault, " at ", cell.i, " ", cell.j));
}

void demandCount(int is, int should, const char* what, int kind) {
    if (is != should) throw Error(join(what, " of kind ", kind, ": ", is, " instead of ", should));
}

// An empty cell is right only when no free piece could move into it. A free piece right above
// could always drop. One diagonally above counts only when the way from above is shut, by a piece
// or by a hole. For a gap at {3, 2} the cell above is {2, 2}, and the diagonal ones are {2, 1} and
// {2, 3}.
void auditGap(const GameLocation& board, Cell gap) {
    const auto isFree = [&](Cell step) {
        const Tile* tile = board.tileMatrix.getValue(gap + step);
        return tile && tile->isFree();
    };
    const Cell above = gap.towards(Direction::UP);
    const bool isShut = board.tileMatrix.hasValue(above) || !board.backMatrix.hasValue(above);
    // Row 0 has no row above it to wait for, so an empty cell there fails at once.
    demand(gap.i > 0 && !isFree({-1, 0}) && !(isShut && (isFree({-1, -1}) || isFree({-1, 1}))),
           "A gap that could be filled", gap);
}

void auditPiece(const GameLocation& board, const Tile& tile, Cell cell) {
    // A large piece is found from each cell that it covers, so the offset from its own cell has to
    // lie within its size. A piece of 2 by 2 at {2, 3}, seen from {3, 4}, gives {1, 1} and passes;
    // a stale position gives a negative or too large offset.
    const Cell part = {cell.i - tile.cell.i, cell.j - tile.cell.j};
    demand(part.i >= 0 && part.i < tile.traits.rows && part.j >= 0 && part.j < tile.traits.columns,
           "A piece that thinks it is elsewhere", cell);
    demand(!tile.isDisposed() && !tile.isRemoving && !tile.detonated, "A dead piece", cell);
    demand(!tile.isFalling && !tile.isBubbleAdding, "A restless piece", cell);

    // Items leave through the bottom row or a square with a drop-down place, so none may rest
    // there. The back tile is read without a check: call this only for cells that have one, as
    // auditRules does.
    const bool isExit =
        cell.i == board.tileMatrix.rowCount() - 1 || board.backMatrix.getValue(cell)->hasDropDownPlace;
    demand(!tile.traits.isDropDown() || !isExit, "An item that hasn't left", cell);

    const auto isAlike = [&](Cell step) {
        const Tile* other = board.tileMatrix.getValue(cell + step);
        return other && other->tileNum == tile.tileNum;
    };
    // It is enough to ask the middle piece, as auditRules comes to each cell: a line over columns
    // 0 to 2 is reported at column 1.
    const bool isInLine = (isAlike({0, -1}) && isAlike({0, 1})) || (isAlike({-1, 0}) && isAlike({1, 0}));
    demand(!isColorOrCup(tile.tileNum) || !isInLine, "A line", cell);
}

/// All that was there is collected, still there, or still to come.
void auditCounts(const GameLocation& board) {
    // The pieces are counted anew from the board as it stands, so that the running counters have
    // something independent to be compared with.
    const Census standing(levelOf(board));
    const auto& [bubble, cookies, dropDown, dropDown2] = board.spawners;
    std::map<int, int> remaining;
    for (const Goal& goal : board.goals->all()) remaining[goal.colorNum] = standing[goal.colorNum];
    for (const auto& [spawner, kind] : {std::pair{&bubble, TileBubble},
                                        {&cookies, TileFirstCookiesId},
                                        {&dropDown, TileDropDown1},
                                        {&dropDown2, TileDropDown2}}) {
        demandCount(spawner->onStageCount, standing[kind], "Spawned pieces", kind);
        // Pieces that a spawner still has to send are not on the board yet, but they can still be
        // collected.
        remaining[kind] += spawner->leftAdditionCount;
    }
    // This replaces the number from the census, because a gift counts as long as it is in the
    // list.
    remaining[TileGift] = std::ssize(board.gifts->all());
    // A lit candle stays on the board though it has already been collected, so it must not count
    // as remaining.
    for (const Tile* tile : board.tileMatrix.tiles())
        if (const auto* candle = dynamic_cast<const CandleTile*>(tile))
            remaining[TileCandle] -= candle->isFired();

    for (const Goal& goal : board.goals->all()) {
        const int kind = goal.colorNum, left = remaining[kind];
        // Generators make more bubbles, a pie goes slice by slice, and the end phase takes pieces with their
        // ice.
        if (goal.isElement || (kind == TileBubble && !board.backMatrix.getBubbleGeneratorTiles().empty()) ||
            (kind == TileApplePie && left > 0) || (kind == TileLockIceTask && board.outcome.isCompleted))
            continue;
        // With a goal of 10 and 3 pieces still to come, exactly 7 must have been collected.
        demandCount(goal.grabbedDataCount, goal.goalCount - left, "Collected pieces", kind);
    }
}

void auditOutcome(const GameLocation& board) {
    const int granted = board.levelData.moves + board.outcome.continuesUsed * Moves::PER_CONTINUE;
    if (board.moves->moveNum + board.moves->leftMoves() != granted) throw Error("The moves don't add up");
    // The checks below hold only for a game that goes on; a decided one may well have met its
    // goals or run out of moves.
    if (board.outcome.isDecided()) return;
    if (board.goals->allTasksFinished()) throw Error("The goals are met, and nobody has noticed");
    if (board.moves->leftMoves() <= 0) throw Error("The moves have run out, and nobody has noticed");
    if (!board.takesTouches()) throw Error("It is still, and takes no touches");
    if (!hasPossibleMove(board.tileMatrix)) throw Error("There is no move, and no shuffle");
}

bool isAnythingFlying(const GameLocation& board) {
    return board.turn.flyingTileCount != 0 || board.turn.burstCount != 0;
}

}  // namespace

void auditRules(const GameLocation& board) {
    if (board.outcome.noPossibleMoves) return;  // it lies as the last shuffle has left it
    for (const Cell cell : board.tileMatrix.cells()) {
        const Tile* tile = board.tileMatrix.getValue(cell);
        // Holes are sorted out first, because auditPiece reads the back tile of its cell.
        if (!board.backMatrix.hasValue(cell))
            demand(!tile, "A piece in a hole", cell);
        else if (tile)
            auditPiece(board, *tile, cell);
        else
            auditGap(board, cell);
    }
    auditCounts(board);
    auditOutcome(board);
}

void auditEndPhase(const GameLocation& board) {
    for (const Tile* tile : board.tileMatrix.tiles()) {
        demand(!isBomb(tile->tileNum), "A bomb that hasn't gone off", tile->cell);
        // Moves may be left over only if no plain piece or cup remains to spend them on.
        demand(board.moves->leftMoves() == 0 || !isColorOrCup(tile->tileNum), "Room for a move that is left",
               tile->cell);
    }
    if (!board.isStill() || isAnythingFlying(board)) throw Error("The win is told too early");
}

void auditPicture(const GameLocation& board) {
    // The shown count can lag behind the data while a piece flies, so the flights have to be over
    // before the two are compared.
    if (isAnythingFlying(board)) throw Error("A collected piece never lands");
    for (const Goal& goal : board.goals->all())
        demandCount(goal.grabbedViewCount, goal.grabbedDataCount, "Shown pieces", goal.colorNum);
    if (!board.setup.hasShow || board.outcome.noPossibleMoves) return;

    for (const Tile* tile : board.tileMatrix.tiles()) {
        const Group& picture = *tile->content();
        demand(picture.stage() && picture.isVisible() && picture.alpha() == 1 && picture.scaleX() > 0.85,
               "A piece that can't be seen", tile->cell);
        // A piece of more than one row covers more than its own cell, so its picture isn't
        // measured against the centre of that cell.
        const bool isLarge = tile->traits.rows > 1;
        demand(isLarge || (picture.position() - board.centerOf(tile->cell)).length() < 0.01,
               "A piece that is drawn beside its cell", tile->cell);
    }
}

}  // namespace game
