/*
 * Turns match records into actions and keeps these in one queue until the last has ended. Each
 * record goes to the obstacles first, then to the bombs, and what neither claims becomes a plain
 * match. Actions report back through onActionEnded(), and when the queue runs empty one of two
 * events tells whether it was a turn's own or the one after it.
 */
#include "game/board/actions/ActionHandler.h"

#include "game/board/GameLocation.h"
#include "game/board/actions/MatchAction.h"
#include "game/board/actions/bombs/BombAction.h"
#include "game/board/obstacles/CupTile.h"
#include "game/board/obstacles/DropDownAction.h"
#include "game/board/obstacles/HitRouting.h"

namespace game {

void ActionHandler::handleMatches(std::vector<MatchData> matches, const Cause& cause) {
    // All records are queued before the first action starts.
    for (MatchData& match : matches) dispatch(match, cause);
    startWaitingActions();
}

void ActionHandler::hit(Tile* tile, const Cause& cause) {
    std::vector<MatchData> one;
    one.push_back({tile->tileNum, {tile->cell}});
    handleMatches(std::move(one), cause);
}

void ActionHandler::dispatch(MatchData& match, const Cause& cause) {
    if (dispatchObstacles(match, cause) || dispatchBombs(match)) return;
    // The score must be added before the record is moved into its action.
    loc()->addScore(match, cause);
    addAction(make<MatchAction>(std::move(match), cause));
}

bool ActionHandler::dispatchObstacles(MatchData& match, const Cause& cause) {
    if (routeToObstacles(match, cause)) return true;
    if (TileFactory::traitsOf(match.colorNum).isDropDown()) {
        addAction(make<DropDownAction>(match));
        return true;
    }
    if (match.colorNum != TileCup) return false;
    loc()->addScore(match);
    addAction(make<CupToChocolateAction>(match));
    return true;
}

bool ActionHandler::dispatchBombs(const MatchData& match) {
    // Null for a record without a free bomb, which then goes on as a plain match, unscored so far.
    const Ref<TileAction> detonation = BombAction::create(match);
    if (!detonation) return false;
    loc()->addScore(match);
    addAction(detonation);
    return true;
}

// ---- the queue

void ActionHandler::addAction(TileAction* action) {
    // A disposed handler takes nothing in, so a late action is destroyed instead of waiting
    // forever.
    if (isDisposed())
        action->destroy();
    else
        _actions.emplace_back(action);
}

void ActionHandler::startAction(TileAction* action) {
    addAction(action);
    if (!isDisposed()) action->start();
}

/// By index, because actions add others.
void ActionHandler::startWaitingActions() {
    // Those already running ignore a second start(). None may end inside its start: erasing it
    // would shift the next one under the index, and that one would be skipped.
    for (size_t i = 0; i < _actions.size(); ++i) _actions[i]->start();
}

void ActionHandler::onActionEnded(TileAction* action) {
    // An action that is no longer in the queue raises no event.
    if (std::erase(_actions, action) == 0 || !_actions.empty()) return;
    if (std::exchange(_actionsAfterTurn, false))
        afterTurnActionsEnded.dispatch();
    else
        allActionsEnded.dispatch();
}

void ActionHandler::destroy() {
    Controller::destroy();
    // The queue is emptied before the actions are freed, so one that still reports its end finds
    // nothing to erase.
    for (const auto& action : std::exchange(_actions, {})) free(action);
}

// ---- after the turn

void ActionHandler::startActionsAfterTurn() {
    if (mayObstaclesAct()) {
        _answeredMoveNum = loc()->moves->moveNum;
        for (Tile* tile : loc()->tileMatrix.tiles()) tile->onAfterTurn();
    }
    // With no action there is no end to wait for, so the event is sent here.
    if (_actions.empty()) return afterTurnActionsEnded.dispatch();
    loc()->turn.isRemovingProcess = _actionsAfterTurn = true;
    startWaitingActions();
}

/// Only a real move wakes them, and only once, however often the board settles: no booster, and nothing after
/// the win.
bool ActionHandler::mayObstaclesAct() const {
    const GameLocation& board = *loc();
    // With move 5 just made and 4 answered, obstacles act; when the board settles again, 5 > 5
    // fails.
    const int done = board.moves->doneMoveCount();
    return board.moves->moveNum > _answeredMoveNum && done > 0 &&
           done > board.turn.doneMoveCountWhenSetBombOrUsedMitten && !board.turn.wasRemovedMinionByMitten &&
           !board.outcome.forceBombExplode && !board.outcome.isCompleted;
}

}  // namespace game
