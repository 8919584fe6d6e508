#pragma once
#include "game/board/actions/TileAction.h"
#include "game/board/pieces/Tile.h"

namespace game {

/// A cup makes lines like a colour, but nobody collects it: it spills chocolate on its cell.
class CupTile : public Tile {
public:
    using Tile::Tile;

    /// It stays in its cell while it pours. Tells how long that takes.
    double toChocolate();

private:
    void createImage() override;

    Weak<Node> _look;
    bool _isPouring = false;
};

/// Turns the cups of a line, or one that is hit, into chocolate.
class CupToChocolateAction : public TileAction {
public:
    explicit CupToChocolateAction(const MatchData& match) : _cells(match.coordinates) {}

private:
    static constexpr double START_DELAY = 0.1, END_DELAY = 0.4;

    void doAction() override { after(START_DELAY, on<&CupToChocolateAction::spillAll>(this)); }
    void spillAll();
    void spill(Tile* tile);
    void pour(CupTile* cup);

    std::vector<Cell> _cells;
};

}  // namespace game
