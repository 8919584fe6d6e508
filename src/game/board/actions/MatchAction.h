#pragma once
#include "game/board/MatchData.h"
#include "game/board/actions/TileAction.h"

namespace game {

/// A plain match or hit: its pieces leave the board, those of a goal for the panel, and a long line leaves a
/// bomb. A colour on a bubble generator gets a bubble instead.
class MatchAction : public TileAction {
public:
    static constexpr double DELAY = 0.1;  // between the flights of its pieces

    MatchAction(MatchData match, const Cause& cause) : _match(std::move(match)), _cause(cause) {}

protected:
    void doAction() override;

private:
    bool addBubbles();
    void removeTiles();

    MatchData _match;
    Cause _cause;
};

/// Puts the bomb of a long line where the player has moved a piece to, or else at the line's end.
class BonusCreationAction : public TileAction {
public:
    explicit BonusCreationAction(MatchData match) : _match(std::move(match)) {}

protected:
    void doAction() override;

private:
    std::optional<Cell> findPlace() const;

    MatchData _match;
};

}  // namespace game
