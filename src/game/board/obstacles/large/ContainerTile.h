#pragma once
#include <span>

#include "game/board/obstacles/large/CountedTile.h"
#include "game/names/SoundClass.h"

namespace game {

class ElementCounter;
struct HitCount;

/// What sets the socks and the basket apart. Places are from the middle of the upper left cell.
struct ContainerKind {
    Point counterCorner;
    Point mouth;  // pieces fly to above it, and drop
    int dropDepth;
    double endScale;
    std::span<const SoundClass> landingSounds;
};

/// A sock or a basket. It swallows what is matched or blasted beside it, and leaves when it has had enough.
class ContainerTile : public CountedTile {
public:
    ContainerTile(const TileSetup& setup, const ContainerKind& kind)
        : CountedTile(setup), _kind(kind), _startCount(setup.sockCount) {}

    int leftCount() const override { return _startCount; }

    void onHit(const Hit& hit) override;
    void onLevelCreated() override;

protected:
    static constexpr double LEAVING_TIME = 0.3;

    void build() override;
    void setCount(int count) override;

    virtual bool accepts(int colorNum) const = 0;
    virtual HitCount& hitCount() const = 0;
    /// How long the turn waits after the last landing.
    virtual double closingTime() const = 0;

    // What is seen of a batch.
    virtual void playOpeningAnimation() {}
    virtual void onFlyingTileStart() = 0;  // a piece is above the mouth
    virtual void playClosingAnimation() {}
    virtual void removeFireplace() {}

private:
    /// Answers with the time until the last has landed.
    double swallow(const std::vector<Cell>& cells);
    void onLanded();
    void leave();

    const ContainerKind& _kind;
    int _startCount;
    int _flyingTileCount = 0;
    bool _isFull = false;
    Ref<ElementCounter> _counter;
};

}  // namespace game
