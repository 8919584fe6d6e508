#pragma once
#include "game/board/pieces/Tile.h"

namespace game {

/// A pie on two by two cells. Every hit takes a slice; after the last the plate spins away.
class ApplePieTile : public Tile {
public:
    static constexpr int PIECE_AMOUNT = 8;

    using Tile::Tile;

    /// Those that no hit has claimed yet.
    int piecesAmount() const { return _piecesAmount; }

    void onHit(const Hit& hit) override;
    TileSetup describe() const override;

protected:
    void createImage() override;

private:
    class ApplePieAction;

    /// Answers with the time for which the turn waits.
    double liftSlice();

    int _piecesAmount = PIECE_AMOUNT;
    int _liftedCount = 0;
    std::vector<Weak<ApplePieAction>> _actions;
    Ref<Movie> _plate;
    std::vector<Ref<Node>> _slices;  // the next one last
};

}  // namespace game
