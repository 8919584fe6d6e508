/*
 * Lets a container swallow the pieces of a match, count them down and leave when it is full. onHit
 * adds the container to the match and has swallow send the free pieces off; timers then call
 * onLanded for each. The last landing closes the container and, if the count is 0, starts its
 * departure, which ends in leave. The flying pictures are only for show: the counting hangs on the
 * timers, and WaitActions hold the turn throughout.
 */
#include "game/board/obstacles/large/ContainerTile.h"

#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/obstacles/WaitAction.h"
#include "game/board/obstacles/large/ElementCounter.h"
#include "game/board/turn/TileManager.h"

namespace game {
namespace {

/// A swallowed piece hops to above the container's mouth, and drops in.
class FlyingTileInSock : public BoardElement {
public:
    static constexpr double SPACING = 0.2, HOP_TIME = 0.3, DROP_TIME = 0.3;

    FlyingTileInSock(int colorNum, Point from, Point container, const ContainerKind& kind, double delay)
        : _colorNum(colorNum),
          _from(from),
          _mouth(container + kind.mouth * blockScale()),
          _kind(kind),
          _delay(delay) {}

protected:
    void build() override {
        BoardElement::build();
        createContent(loc()->layers->effect, _from);
        addPicture(TileFactory::getTileStrByNum(_colorNum));
        tween(_content, HOP_TIME)
            .delay(_delay)
            .to(X, _mouth.x)
            .to(Y, _mouth.y - 0.9 * blockSize())
            .to(SCALE, 0.8)
            .ease("easeInOut")
            .onComplete(on<&FlyingTileInSock::drop>(this));
    }

private:
    void drop() {
        // The sound comes 0.2 seconds into the drop of 0.3, just before the piece is in.
        after(0.2, [this] { playSound(loc()->showChance.oneOf(_kind.landingSounds)); });
        tween(_content, DROP_TIME)
            .to(Y, _mouth.y - _kind.dropDepth * blockScale())
            .to(SCALE, _kind.endScale)
            .ease("easeIn")
            .onComplete(on<&FlyingTileInSock::destroy>(this));
    }

    int _colorNum;
    Point _from, _mouth;
    const ContainerKind& _kind;
    double _delay;
};

}  // namespace

void ContainerTile::build() {
    CountedTile::build();
    if (hasShow()) _counter = addChild(make<ElementCounter>(_startCount, _kind.counterCorner));
}

void ContainerTile::setCount(int count) {
    _startCount = count;
    _counter->update(count);
}

// Runs after the count is set, as it adds that count to the level's goal.
void ContainerTile::onLevelCreated() { hitCount().goal += _startCount; }

void ContainerTile::onHit(const Hit& hit) {
    // Several cells of one match can touch the same container; hasTile lets it take the match only
    // once.
    if (_isFull || hit.match.hasTile(this) || !accepts(hit.match.colorNum)) return;
    // HitRouting breaks a lock once for each entry in this list.
    hit.match.tiles.emplace_back(this);
    loc()->actionHandler->startAction(make<WaitAction>(swallow(hit.match.coordinates) + closingTime()));
}

/// All pieces are in flight from this moment on: no batch can land in a container that has left.
double ContainerTile::swallow(const std::vector<Cell>& cells) {
    using Flight = FlyingTileInSock;
    // A batch that arrives while others are still in flight finds the container open.
    if (hasShow() && _flyingTileCount == 0) playOpeningAnimation();
    double delay = 0, landing = 0;
    for (Cell from : cells) {
        const Tile* piece = loc()->tileMatrix.getValue(from);
        // Empty cells and locked pieces send nothing and take up no delay.
        if (!piece || !piece->isTileUnlocked()) continue;
        ++_flyingTileCount;
        // Three free pieces start at 0, 0.2 and 0.4 and land at 0.6, 0.8 and 1.0, so swallow
        // returns 1.0. With none it returns 0.
        landing = delay + Flight::HOP_TIME + Flight::DROP_TIME;
        after(landing, on<&ContainerTile::onLanded>(this));
        show<Flight>(piece->tileNum, piece->pos, pos, _kind, delay);
        if (hasShow()) after(delay + Flight::HOP_TIME, on<&ContainerTile::onFlyingTileStart>(this));
        delay += Flight::SPACING;
    }
    return landing;
}

void ContainerTile::onLanded() {
    // Surplus pieces land without counting: with two wanted and three landing, grabbed grows by
    // two.
    if (_startCount > 0) {
        --_startCount;
        ++hitCount().grabbed;
    }
    if (_counter) _counter->update(_startCount, ANIMATED);
    // Overlapping batches share this count, so the container closes once, after the last piece of
    // all.
    if (--_flyingTileCount > 0) return;

    if (hasShow()) playClosingAnimation();
    // Set only now, so a container whose count has reached 0 still takes matches while pieces are
    // in the air.
    _isFull = _startCount == 0;
    if (!_isFull) return;
    removeFireplace();
    after(LEAVING_TIME, on<&ContainerTile::leave>(this));
    // Outlasts leave by FINISH_DELAY, so the cells are free before the turn goes on.
    loc()->actionHandler->startAction(make<WaitAction>(LEAVING_TIME + TileAction::FINISH_DELAY));
}

void ContainerTile::leave() {
    // The goal flight starts halfway between the container's own cell and its far corner: for two
    // by two cells, the point where all four meet.
    const Point opposite = loc()->centerOf(cell + Cell{traits.rows - 1, traits.columns - 1});
    loc()->tileManager->removeTile(this);
    loc()->collect(tileNum, (pos + opposite) * 0.5);
}

}  // namespace game
