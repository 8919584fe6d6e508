/*
 * Plays out a plain match: bubbles first, then the removal of its pieces, then the bomb of a long
 * line. The steps depend on each other through the board: removal spares pieces that are getting a
 * bubble, and the bomb needs a cell that removal has emptied.
 */
#include "game/board/actions/MatchAction.h"

#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/actions/SubActions.h"
#include "game/board/turn/TileChanger.h"
#include "game/board/turn/TileManager.h"

namespace game {

void MatchAction::doAction() {
    GameLocation& board = *loc();
    const bool addsBubbles = !_cause.byPuttingBomb && addBubbles();
    board.sounds->matchSound.playSound();
    removeTiles();
    if (isBomb(_match.bonusNum())) {
        // Bomb kinds are counted from 1 here: 17 - 16 + 1 = 2 for a cross.
        board.addCreatedBomb(_match.bonusNum() - TileBomb1 + 1);
        board.actionHandler->startAction(make<BonusCreationAction>(_match));
    }
    // Holds the queue until the bubbles are finished, as nothing may fall before that.
    endAfter(addsBubbles ? BubbleAddingSubAction::length() + 0.2 : FINISH_DELAY);
}

bool MatchAction::addBubbles() {
    const GameLocation& board = *loc();
    bool hasAdded = false;
    for (Cell cell : _match.coordinates) {
        const BackTile* back = board.backMatrix.getValue(cell);
        Tile* tile = board.tileMatrix.getValue(cell);
        if (!tile || !back || !back->isBubbleGenerator()) continue;
        if (!isColor(tile->tileNum) || tile->hasBubble || tile->isBubbleAdding || tile->lockNum() > 0)
            continue;
        make<BubbleAddingSubAction>(tile);
        hasAdded = true;
    }
    return hasAdded;
}

void MatchAction::removeTiles() {
    const GameLocation& board = *loc();
    // Asked once before the loop, as a piece that counts at once can change the goals midway.
    const bool isGoal = board.goals->isColorInTasks(_match.colorNum);
    int flights = 0;
    for (Cell cell : _match.coordinates) {
        Tile* tile = board.tileMatrix.getValue(cell);
        if (!tile || tile->isBubbleAdding) continue;
        // Locked pieces don't fly, and don't use up a delay: the third that flies waits 0.2 s.
        if (isGoal && tile->lockNum() == 0)
            make<MatchAnimationAndFlyingSubAction>(tile->pos, _match.colorNum, DELAY * flights++);
        board.tileManager->removeTile(tile, {.isInTasks = isGoal, .withTileEffect = _cause.withTileEffect});
    }
}

void BonusCreationAction::doAction() {
    if (const std::optional<Cell> place = findPlace()) {
        loc()->tileManager->createTile(
            {.cell = *place, .tileNum = _match.bonusNum(), .howCreated = _match.howCreated});
        loc()->sounds->play(BonusCreatingS);
    }
    endAfter();
}

// For cells A, B, C, D with B swapped, B is chosen if empty, else D, then C, then A. Without an
// empty cell there is no bomb.
std::optional<Cell> BonusCreationAction::findPlace() const {
    const std::vector<Cell>& cells = _match.coordinates;
    const auto isEmpty = [](Cell cell) { return !loc()->tileMatrix.hasValue(cell); };
    const auto swapped =
        std::ranges::find_if(cells, [](Cell cell) { return loc()->tileChanger->isSwapped(cell); });
    if (swapped != cells.end() && isEmpty(*swapped)) return *swapped;
    const auto last = std::find_if(cells.rbegin(), cells.rend(), isEmpty);
    return last == cells.rend() ? std::nullopt : std::optional(*last);
}

}  // namespace game
