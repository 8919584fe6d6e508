#pragma once
#include "game/board/pieces/Tile.h"

namespace game {

/// A cookie falls and is swapped like a colour, but makes no line. One hit takes its glaze, if it has any,
/// and the next one crumbles it.
class CookiesTile : public Tile {
public:
    explicit CookiesTile(const TileSetup& setup);

    int health() const { return _health; }
    void onHit(const Hit& hit) override;
    void onLevelCreated() override;
    TileSetup describe() const override;
    void startRemoving(bool isInTasks, bool withTileEffect) override;
    void destroy() override;

private:
    void createImage() override;
    void showBreaking(MovieName name);
    void leaveStage();

    int _health;
    Weak<Node> _look;
};

}  // namespace game
