#pragma once
#include "game/board/MatchData.h"
#include "game/board/actions/TileAction.h"

namespace game {

/// Santa or his reindeer has come down to an exit, below the bottom row or within the board, and goes down
/// the chimney. It counts when it has vanished.
class DropDownAction : public TileAction {
public:
    explicit DropDownAction(const MatchData& match);

private:
    void doAction() override;
    // Both tell how long it takes.
    double slideIntoChimney();
    double whirlDownInnerChimney();
    void count();

    Cell _cell;
    bool _isSanta, _isInner;
    Weak<Tile> _item;
};

}  // namespace game
