#pragma once
#include <span>

#include "game/board/MatchData.h"
#include "game/board/TileKind.h"
#include "game/board/actions/TileAction.h"
#include "game/board/pieces/Tile.h"

namespace game {

/// A bomb goes off, or two that were swapped go off together. A bomb that it hits goes off inside that hit.
class BombAction : public TileAction {
public:
    /// What a record of a bomb or a pair becomes. Nothing for any other record, and for a bomb in ice: that
    /// only loses a lock, like every piece.
    static Ref<TileAction> create(const MatchData& match);

    /// The bombs stand in the order of the record; a single one has no `second`.
    struct Bombs {
        Ref<Tile> first, second;
        int swappedWith;  // the kind, or -1
    };

    explicit BombAction(const Bombs& bombs) : _bomb(bombs.first), _other(bombs.second) {}

protected:
    /// Whether snow and chocolate under a bomb feel it.
    enum class Ground { HIT, SPARED };

    virtual void detonate() = 0;

    /// Hits what stands at these steps from a bomb, and lights the cells up.
    static void explodeBonus(const Tile* bomb, std::span<const Cell> steps, const Cause& cause);
    /// A bomb has done its work: it leaves, and counts for a goal of its kind.
    static void useUp(Tile* bomb, Ground ground = Ground::HIT);
    static void showExplosion(MovieName movie, const Tile* bomb, const Spot& spot = {});
    /// Makes the bomb of this kind the first.
    void beginWith(int kind);

    Ref<Tile> _bomb, _other;

private:
    void doAction() final;
};

/// The piece is taken as if it were hit, and a bomb stands in its place.
void turnIntoBomb(Tile* tile, int bombNum, BombOrigin origin = BombOrigin::CASCADE);

}  // namespace game
