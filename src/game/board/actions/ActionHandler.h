#pragma once
#include "game/board/MatchData.h"
#include "game/board/actions/TileAction.h"

namespace game {

/// The board's one queue of actions. It shows each record to the obstacles that it touches, turns it into
/// actions, and tells when the last of all has ended.
class ActionHandler : public Controller {
public:
    /// Starts all that waits, also from inside another call: so bombs set each other off.
    void handleMatches(std::vector<MatchData> matches, const Cause& cause = {});
    /// The same for one piece.
    void hit(Tile* tile, const Cause& cause);

    /// It starts with the others, when the records in hand are done.
    void addAction(TileAction* action);
    void startAction(TileAction* action);  // at once
    const std::vector<Ref<TileAction>>& actions() const { return _actions; }

    void startActionsAfterTurn();

    EventSender<> allActionsEnded{this}, afterTurnActionsEnded{this};

    void destroy() override;

private:
    friend class TileAction;

    void dispatch(MatchData& match, const Cause& cause);
    // Each tells whether the record was of its sort, and so is no plain match.
    bool dispatchBombs(const MatchData& match);
    bool dispatchObstacles(MatchData& match, const Cause& cause);

    void startWaitingActions();
    void onActionEnded(TileAction* action);
    bool mayObstaclesAct() const;

    std::vector<Ref<TileAction>> _actions;
    bool _actionsAfterTurn = false;
    int _answeredMoveNum = 0;  // the last move after which obstacles have acted
};

}  // namespace game
