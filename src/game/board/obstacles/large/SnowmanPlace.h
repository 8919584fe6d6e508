#pragma once
#include "game/board/obstacles/large/CountedTile.h"

namespace game {

class Snowman;

/// A trampoline that stays for the whole level. The snowman on it takes one hit a wave, and jumps to a free
/// one after each but his last.
class SnowmanPlace : public CountedTile {
public:
    static constexpr int DEFAULT_COUNT = 3;

    explicit SnowmanPlace(const TileSetup& setup) : CountedTile(setup), _startCount(setup.sockCount) {}

    /// He stands here, or is on his way.
    bool hasSnowman() const { return _snowman; }
    /// What is seen of him, if anything.
    Node* figure() const;
    void createSnowman(int count = DEFAULT_COUNT);
    int leftCount() const override;

    void onHit(const Hit& hit) override;
    bool canBeBlasted() const override { return hasSnowman(); }
    bool canTakeMitten() const override { return hasSnowman(); }
    void onLevelCreated() override;

protected:
    void build() override;
    void setCount(int count) override;

private:
    void sendSnowmanOn();
    void catchSnowman();

    int _startCount;
    Ref<Snowman> _snowman;
};

}  // namespace game
