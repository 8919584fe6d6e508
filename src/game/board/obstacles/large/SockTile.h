#pragma once
#include "game/board/obstacles/large/ContainerTile.h"

namespace game {

struct SockSize;

/// A sock in one of three sizes, which swings in its fireplace and takes every colour.
class SockTile : public ContainerTile {
public:
    explicit SockTile(const TileSetup& setup);

protected:
    void createImage() override;

    bool accepts(int) const override { return true; }
    HitCount& hitCount() const override;
    double closingTime() const override { return 0.4; }
    void onFlyingTileStart() override;
    void removeFireplace() override;

private:
    void createFireplace();
    void hangSock();
    void startSwinging(Node* hook);

    const SockSize& _size;
    Ref<Group> _fireplace, _sock;
};

}  // namespace game
