#pragma once
#include "game/board/actions/bombs/BombAction.h"

/// What a colour bomb does, alone and with each of the three bombs.
namespace game {

/// The base of them all. A ray marks its piece after a short while, and acts on the cell a second later.
class RayAction : public BombAction {
public:
    using BombAction::BombAction;

protected:
    /// To each cell whose piece is wanted.
    void launchParts();
    virtual bool isTarget(const Tile& tile) const = 0;
    /// The kind is that of the piece that the ray was sent to.
    virtual void onRayAction(Cell cell, int kind) = 0;

private:
    void startRay(Cell cell, int kind);
    void endRay(Cell cell, int kind);

    int _rayCount = 0;
};

/// A colour bomb hits all pieces of the kind that it was swapped with, or else of the commonest colour.
class Bomb3Action : public RayAction {
public:
    explicit Bomb3Action(const Bombs& bombs) : RayAction(bombs), _target(bombs.swappedWith) {}

private:
    void detonate() override;
    bool isTarget(const Tile& tile) const override { return tile.tileNum == _target; }
    void onRayAction(Cell cell, int kind) override;

    int _target;
};

/// Two colour bombs hit the whole board.
class BigBomb3Action : public RayAction {
public:
    using RayAction::RayAction;

private:
    void detonate() override;
    bool isTarget(const Tile& tile) const override;
    void onRayAction(Cell cell, int kind) override;
};

/// A colour bomb with an area or a cross bomb: all pieces of one colour become such bombs. They don't go off,
/// and neither does the one that was swapped.
class Bomb3WithBombAction : public RayAction {
public:
    using RayAction::RayAction;

private:
    void detonate() override;
    bool isTarget(const Tile& tile) const override { return tile.tileNum == _target; }
    void onRayAction(Cell cell, int kind) override;

    int _target = 0;
};

}  // namespace game
