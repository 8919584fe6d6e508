#include "game/board/actions/bombs/Rays.h"

#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/effects/MovieEffect.h"
#include "game/board/names/common.h"
#include "game/board/turn/TileManager.h"

namespace game {
namespace {

constexpr double RAY_TIME = 1;
constexpr int LONGEST_RAY_DELAY_MS = 360;

/// Bows are left to the baskets as long as another colour stands.
int colorToTurnIntoBombs() {
    const int commonest = loc()->getDominateColorOnStage(true);
    const std::vector<Tile*> tiles = loc()->tileMatrix.tiles();
    for (int step = 0; step < TileBaseBow; ++step) {
        const int color = (commonest - 1 + step) % TileBaseBow + 1;
        if (color != TileBaseBow && std::ranges::count(tiles, color, &Tile::tileNum) > 0) return color;
    }
    return commonest;
}

}  // namespace

void RayAction::launchParts() {
    loc()->sounds->play(ColorBombS);
    for (const Cell cell : loc()->tileMatrix.cells()) {
        const Tile* tile = loc()->tileMatrix.getValue(cell);
        if (!tile || !isTarget(*tile)) continue;
        ++_rayCount;
        after(loc()->chance.between(0, LONGEST_RAY_DELAY_MS) / 1000.0,
              [this, home = tile->cell, kind = tile->tileNum] { startRay(home, kind); });
    }
    if (_rayCount == 0) endAfter();
}

void RayAction::startRay(Cell cell, int kind) {
    Tile* tile = loc()->tileMatrix.getValue(cell);
    if (!tile || tile->detonated) return endRay(cell, kind);
    show<MovieEffect>(common::new_color_activation_tile_effect, tile->content()->position(),
                      loc()->layers->tile);
    tile->effectJumping();
    after(RAY_TIME, [this, cell, kind] { endRay(cell, kind); });
}

void RayAction::endRay(Cell cell, int kind) {
    onRayAction(cell, kind);
    if (--_rayCount == 0) endAfter();
}

void Bomb3Action::detonate() {
    if (_target == -1) _target = loc()->getDominateColorOnStage(false);
    launchParts();
    showExplosion(common::new_color_activation, _bomb);
    useUp(_bomb, Ground::SPARED);
}

void Bomb3Action::onRayAction(Cell cell, int kind) {
    loc()->actionHandler->handleMatches({{kind, {cell}}}, {MatchType::BY_COLOR_BOMB});
}

void BigBomb3Action::detonate() {
    useUp(_other);
    useUp(_bomb);
    launchParts();
    showExplosion(common::new_color_plus_color, _bomb);
}

bool BigBomb3Action::isTarget(const Tile& tile) const {
    return tile.traits.hitBy != HitBy::CONTAINER && !tile.traits.isDropDown() && tile.tileNum != TileEmpty;
}

void BigBomb3Action::onRayAction(Cell cell, int kind) {
    const Tile* tile = loc()->tileMatrix.getValue(cell);
    if (isBomb(kind) && (!tile || tile->detonated)) return;
    loc()->actionHandler->handleMatches({{kind, {cell}}}, {MatchType::BY_DOUBLE_COLOR_BOMB});
}

void Bomb3WithBombAction::detonate() {
    beginWith(TileBomb3);
    _target = colorToTurnIntoBombs();
    launchParts();
    showExplosion(common::new_color_activation, _bomb);
    useUp(_bomb, Ground::SPARED);
}

void Bomb3WithBombAction::onRayAction(Cell cell, int /*kind*/) {
    Tile* tile = loc()->tileMatrix.getValue(cell);
    if (!tile) return;
    if (tile->isTileUnlocked())
        turnIntoBomb(tile, _other->tileNum);
    else
        loc()->tileManager->removeTile(tile);
}

}  // namespace game
