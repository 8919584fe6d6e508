#pragma once
#include <optional>

#include "game/board/pieces/Tile.h"

namespace game {

class MinionTile;
class TouchButton;

/// The snow machine. After every move it turns a piece beside it into a minion; a hit puts it to sleep for
/// two moves, and nothing removes it.
class PropagatorTile : public Tile {
public:
    explicit PropagatorTile(const TileSetup& setup) : Tile(setup), _hasMinions(setup.sockCount == 1) {}

    bool isActive() const { return _turnsToSleep == 0; }
    /// One of its minions was matched away: it makes none after that move.
    void skipTurn(const Cause& cause);

    void onHit(const Hit& hit) override;
    void onAfterTurn() override;
    TileSetup describe() const override;

    // The editor's: a play-test may begin with minions all around it.
    bool hasMinions() const { return _hasMinions; }
    void setHasMinions(bool hasMinions);
    void createStartMinions();

protected:
    void createImage() override;

private:
    class NewMinionAction;

    /// Where it has aimed, unless there is nothing to turn.
    std::optional<Cell> shoot();
    MinionTile* putMinion(Cell target);
    void play(MovieName name);
    void createCheckBox();

    int _turnsToSleep = 0;
    std::optional<int> _skippedAtMovesLeft;
    bool _hasMinions;
    Ref<Node> _look;
    Ref<TouchButton> _checkBox;
};

/// A snow imp blocks its cell until something hits it.
class MinionTile : public Tile {
public:
    using Tile::Tile;

    Weak<PropagatorTile> propagator;  // none for those that the level has placed
    void doAppearing();

    void onHit(const Hit& hit) override;

protected:
    void createImage() override;

private:
    void doDisappearing();

    Ref<Node> _look;
};

}  // namespace game
