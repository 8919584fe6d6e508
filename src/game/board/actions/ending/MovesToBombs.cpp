#include "game/board/actions/ending/MovesToBombs.h"

#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/actions/SubActions.h"
#include "game/board/effects/flights/FlyingTile.h"
#include "game/board/names/common.h"
#include "game/board/pieces/Tile.h"
#include "game/board/turn/TileManager.h"
#include "game/names/common.h"

namespace game {

void OneMoveToBomb::build() {
    BoardElement::build();
    after(_delay, on<&OneMoveToBomb::takeOff>(this));
}

void OneMoveToBomb::takeMove() {
    if (!std::exchange(_hasTakenMove, true)) loc()->moves->onMove();
}

void OneMoveToBomb::takeOff() {
    constexpr double SPEED = 2000;
    takeMove();
    const Point from = loc()->movesCounterPlace() - loc()->toScreen({});
    const double seconds = (_tile->pos - from).length() / SPEED;
    after(seconds, on<&OneMoveToBomb::arrive>(this));
    if (!hasShow()) return;

    createContent(loc()->layers->bomb, from);
    addPicture(common::bomb1)->setScale(1);
    content()->setScale(0.55);
    tween(content(), seconds).to(X, _tile->pos.x).to(Y, _tile->pos.y);
    tween(content(), seconds / 2).to(SCALE, 1.5);
    tween(content(), seconds / 2).delay(seconds / 2).to(SCALE, 0.5);
    startStepping();
}

/// Its fuse leaves sparks.
void OneMoveToBomb::step() { show<TileEffect>(content()->localToGlobal({}), common::fire_particle); }

void OneMoveToBomb::arrive() {
    if (isDisposed()) return;
    takeMove();
    loc()->sounds->play(BonusCreatingS);
    if (loc()->goals->isColorInTasks(_tile->tileNum))
        make<MatchAnimationAndFlyingSubAction>(_tile->pos, _tile->tileNum, 0);
    _tile->removeBubble();
    loc()->tileManager->forceChangeTile(_tile, TileBomb1);
    destroy();
    addedEvent.dispatch();
}

std::vector<Tile*> MovesToBombs::chooseTargets(int count) {
    if (count <= 0) return {};
    std::vector<Tile*> tiles = loc()->tileMatrix.tiles();
    std::erase_if(tiles, [](const Tile* tile) { return !isColorOrCup(tile->tileNum); });
    for (int last = std::ssize(tiles) - 1; last > 0; --last)
        std::swap(tiles[last], tiles[loc()->chance.between(0, last)]);
    tiles.resize(std::min<size_t>(tiles.size(), count));
    return tiles;
}

void MovesToBombs::build() {
    constexpr double GAP = 0.3;
    BoardElement::build();
    for (Tile* tile : _targets) {
        _moves.push_back(own(make<OneMoveToBomb>(tile, GAP * std::ssize(_moves))));
        listen(_moves.back()->addedEvent, on<&MovesToBombs::onAdded>(this));
    }
}

void MovesToBombs::skip() {
    for (OneMoveToBomb* move : _moves) move->arrive();
}

void MovesToBombs::onAdded() {
    if (++_addedCount == _moves.size()) destroy();
}

}  // namespace game
