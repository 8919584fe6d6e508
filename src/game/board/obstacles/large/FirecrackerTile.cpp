/*
 * Counts hits on a crated rocket and hands over to a flying one when the count is full. onHit
 * filters and counts, showHit only changes what is seen, and launch runs a moment later, when it
 * removes the tile and credits the task. The count does not depend on the show, so a board without
 * pictures plays the same.
 */
#include "game/board/obstacles/large/FirecrackerTile.h"

#include "frondel/Movie.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/obstacles/WaitAction.h"
#include "game/board/obstacles/large/FlyingFirecracker.h"
#include "game/board/pieces/names/common.h"
#include "game/board/turn/TileManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/names/Sounds.h"

namespace game {

bool FirecrackerTile::canMatch(Direction side) const {
    // Indexed by quarter turns clockwise from the left: after one quarter the open side is UP,
    // after three it is DOWN. A hit from ALL passes whatever the turn.
    constexpr Direction OPEN_SIDES[] = {Direction::LEFT, Direction::UP, Direction::RIGHT, Direction::DOWN};
    return side == Direction::ALL || side == OPEN_SIDES[_quarters];
}

TileSetup FirecrackerTile::describe() const {
    TileSetup setup = Tile::describe();
    // Reverses the constructor, which takes the quarters from tileNum: two quarters give
    // TileFirecracker1 + 2.
    setup.tileNum = TileFirecracker1 + _quarters;
    return setup;
}

void FirecrackerTile::tileNumUp() {
    _quarters = (_quarters + 1) % 4;
    updateImage();
}

void FirecrackerTile::createImage() {
    if (!hasShow()) return;
    addPicture(common::firecrackerBack, {.rotation = degrees()});
    addPicture(common::firecrackerShadow, {.x = -3, .y = 12, .scale = 2, .rotation = degrees()});
    _rocket = addChild(make<Group>());
    _rocket->addChild(addPicture(common::firecracker));
    _rocket->setRotation(toRadians(degrees()));
}

void FirecrackerTile::onLevelCreated() { loc()->hits.firecracker.goal += START_COUNT; }

void FirecrackerTile::onHit(const Hit& hit) {
    if (hit.match.goesToSock() || detonated || !canMatch(hit.side)) return;
    ++loc()->hits.firecracker.grabbed;
    // Set before showHit, which picks its sound by it, and at once rather than in launch, so that
    // hits during the delay are not counted.
    detonated = ++_matchedCount == START_COUNT;
    if (hasShow()) showHit();
    if (!detonated) return;

    constexpr double START_DELAY = 0.1;
    after(START_DELAY, on<&FirecrackerTile::launch>(this));
    // The wait outlasts the launch delay by FINISH_DELAY, so the tile is gone before the wait
    // ends.
    loc()->actionHandler->startAction(make<WaitAction>(START_DELAY + TileAction::FINISH_DELAY));
}

void FirecrackerTile::showHit() {
    playSound(detonated ? FireworksActiveS : FireworksLightS);
    if (_matchedCount == 1) {
        // The fire reaches into the next cell, so from now on the rocket lies above all pieces.
        loc()->layers->effect->addChild(own(_rocket))->setPosition(pos);
        light(common::wicks, {-78, 12, 2});
    } else if (_matchedCount == 2) {
        light(common::wicks2, {-96, 8, 2});
        tween(_rocket, 7. / 60).to(ROTATION, toRadians(degrees() - 1.8)).repeat(0, true);
    }
}

void FirecrackerTile::light(MovieName wick, const Spot& spot) {
    free(_wick);
    _wick = loopMovie(wick, spot);
    if (!_wick) return;
    _rocket->addChild(_wick);
    loc()->gameJuggler->add(_wick);
}

void FirecrackerTile::launch() {
    // The first hit moved the rocket out of this tile into the effect layer, so it is freed by
    // itself here.
    free(_rocket);
    loc()->tileManager->removeTile(this);
    loc()->goals->addCountToOtherTask(TileFirecracker1, 1, Goals::BOTH);
    show<FlyingFirecracker>(loc()->toScreen(pos), degrees());
}

}  // namespace game
