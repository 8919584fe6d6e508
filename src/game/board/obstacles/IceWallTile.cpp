/*
 * Runs a wall whose level is its only state: the picture, the saved tile number and the reaction
 * to a hit all follow from it. onHit lowers the level, shows the result and holds the falling
 * pieces with a WaitAction; at level 0 it books the goal and removes the tile. showHit picks the
 * effect from the level that is left, so it has to run after the level is lowered.
 */
#include "game/board/obstacles/IceWallTile.h"

#include <algorithm>

#include "game/app/Application.h"
#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/effects/Debris.h"
#include "game/board/obstacles/WaitAction.h"
#include "game/board/pieces/names/common.h"
#include "game/board/turn/TileManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

// The index is the level; the constructor searches this table and describe reads it back.
constexpr int WALLS_BY_LEVEL[] = {TileEmpty,    TileIceWall1, TileIceWall2,
                                  TileIceWall3, TileIceWall4, TileIceWall5};
constexpr int OPEN_CABINET = 4;

}  // namespace

IceWallTile::IceWallTile(const TileSetup& setup)
    : Tile(setup),
      _iceWallNum(static_cast<int>(std::ranges::find(WALLS_BY_LEVEL, tileNum) - WALLS_BY_LEVEL)) {}

TileSetup IceWallTile::describe() const { return {.cell = cell, .tileNum = WALLS_BY_LEVEL[_iceWallNum]}; }

void IceWallTile::createImage() {
    if (hasShow()) _look = addPicture(TileFactory::getTileStrByNum(WALLS_BY_LEVEL[_iceWallNum]));
}

void IceWallTile::onHit(const Hit& hit) {
    // A match that went into a container does no damage, and a wall at 0 must not be counted or
    // removed twice.
    if (hit.match.goesToSock() || _iceWallNum == 0) return;
    --_iceWallNum;
    if (hasShow()) showHit();
    loc()->actionHandler->startAction(make<WaitAction>());
    if (_iceWallNum > 0) return;
    loc()->goals->addCountToElementTask(traits.goal, Goals::BOTH);
    loc()->tileManager->removeTile(this);
}

void IceWallTile::showHit() {
    free(_look);
    // From 5 to 4 the opening movie is the whole effect, without rubble, sound or shaking.
    if (_iceWallNum == OPEN_CABINET) {
        _look = playMovie(common::refre, {-80, -80});
        return;
    }
    if (_iceWallNum > 0) createImage();
    // From 4 to 3 the blocks are already drawn when the cabinet flies apart in front of them.
    if (_iceWallNum == OPEN_CABINET - 1) return burstCabinet();
    Debris::scatter(Rubble::ROCK, pos);
    loc()->sounds->wallBreakingSound.playSound();
    if (_iceWallNum > 0) shake();
}

/// The body flies one way, and the door with its hinges and its handle another.
void IceWallTile::burstCabinet() {
    Group* door = make<Group>();
    door->addChild(ImageUtil::createNewImage(commonAtlas(), common::refre_e3, {.x = 62}));
    door->addChild(ImageUtil::createStaticMovie(common::refre_e2, app()->gameLib, {.x = 4}))->setScaleX(0.57);
    for (const int y : {20, 80})
        door->addChild(ImageUtil::createNewImage(commonAtlas(), common::refre_e4, {.y = y}));
    door->addChild(
        ImageUtil::createNewImage(commonAtlas(), common::refre_e1, {.x = 82, .y = 24, .scaleX = -0.9}));
    throwWreck(ImageUtil::createStaticMovie(common::refre_e5, app()->gameLib), {});
    throwWreck(door, {-36, 16});
}

void IceWallTile::throwWreck(Node* part, Point offset) {
    part->alignPivot();
    part->setScale(blockScale());
    // The offset is in the units of the art, so it is scaled just like the part.
    show<Debris>(part, pos + offset * blockScale(), Debris::WRECK);
}

void IceWallTile::shake() {
    constexpr int JOLTS = 5;
    content()->setScale(1.1);
    // A new hit stops the shaking before it, whose last step would otherwise reset the scale in
    // the middle of this one.
    free(_shaking);
    _shaking = every(
        5 / 60.,
        [this, jolt = 0]() mutable {
            // Calls one to five tilt by up to 10 degrees either way; the sixth restores rotation
            // and scale. Hence JOLTS + 1.
            const bool isOver = ++jolt > JOLTS;
            content()->setRotation(isOver ? 0 : toRadians(loc()->showChance.between(-10, 10)));
            if (isOver) content()->setScale(1);
        },
        JOLTS + 1);
}

}  // namespace game
