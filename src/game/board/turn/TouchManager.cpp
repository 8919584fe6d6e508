#include "game/board/turn/TouchManager.h"

#include <numbers>

#include "engine/Display.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/turn/TileChanger.h"

namespace game {

/// Cells take touches, not pictures: a piece that hops or pulses is found all the same.
void TouchManager::build() {
    const Ref<Quad> area = make<Quad>(_board.blockSize * _board.tileMatrix.colCount(),
                                      _board.blockSize * _board.tileMatrix.rowCount());
    area->setAlpha(0);
    _board.layers->tile->addChild(area);
    listen(_board.layers->tile->touched(), on<&TouchManager::onTouch>(this));
}

void TouchManager::onTouch(Object*, const Touch& touch) {
    // A second finger counts only while the first holds nothing.
    const bool isAlone = global<Display>()->touches().fingersDown() <= 1;
    if (touch.phase == TouchPhase::BEGAN && (isAlone || !_held)) _finger = touch.finger;
    if (_finger != touch.finger) return;
    if (touch.phase == TouchPhase::BEGAN) return begin(touch);
    if (touch.phase == TouchPhase::MOVED) return drag(touch);
    Tile* tile = _held ? _board.tileMatrix.getValue(*std::exchange(_held, {})) : nullptr;
    if (!tile) return;
    const bool isTakenAway = touch.position == TouchRouter::FAR_AWAY;
    if (_board.takesTouches() && !isTakenAway) return _board.tileChanger->onReleased(tile);
    tile->lightOff();
    _board.tileChanger->nullFirstTile();
}

void TouchManager::begin(const Touch& touch) {
    _held.reset();
    const Point place = touch.positionIn(_board.layers->tile);
    Tile* tile = _board.tileMatrix.getValue({static_cast<int>(std::floor(place.y / _board.blockSize)),
                                             static_cast<int>(std::floor(place.x / _board.blockSize))});
    if (!tile || !_board.takesTouches()) return;
    if (_board.target) return _board.target(tile->cell);
    _board.tileChanger->onTouched(tile);
    if (_board.takesTouches()) _held = tile->cell;
}

/// Towards a hole or the edge nothing happens, and the finger may still turn.
void TouchManager::drag(const Touch& touch) {
    if (!_held || _board.target || !_board.takesTouches()) return;
    if (std::hypot(touch.position.x - touch.start.x, touch.position.y - touch.start.y) <=
        MIN_DISTANCE_FOR_SWIPE)
        return;
    Tile* from = _board.tileMatrix.getValue(*_held);
    Tile* to = _board.tileMatrix.getValue(_held->towards(directionOf(touch.start, touch.position)));
    if (!from || !to) return;
    _held.reset();
    _board.tileChanger->onSwiped(from, to);
}

/// The angle goes clockwise from the left, which has ten degrees more than its quarter, and down ten fewer.
Direction TouchManager::directionOf(Point from, Point to) {
    const double angle = 180 + std::atan2(to.y - from.y, to.x - from.x) * 180 / std::numbers::pi;
    if (angle <= 45 || angle > 305) return Direction::LEFT;
    return angle <= 135 ? Direction::UP : angle <= 225 ? Direction::RIGHT : Direction::DOWN;
}

}  // namespace game
