/*
 * Turns touches on the tile layer into events that name the piece under the finger. A first touch
 * is looked up by its cell, while a movement is walked in short steps from the last point to the
 * new one, searching for a piece whose middle is near. Both ways end in one method that remembers
 * the cell and sends the event.
 */
#include "game/editor/board/EditorTouchManager.h"

#include "engine/Display.h"
#include "engine/scene/Stage.h"
#include "game/kit/buttons/Pressable.h"

namespace game {

namespace {

constexpr int ALT = 18;

bool isOnButton(const Touch& touch) {
    return std::ranges::any_of(touch.ancestors, [](const auto& above) {
        return dynamic_cast<const Pressable*>(above.get()) != nullptr;
    });
}

Point middleOf(const Tile& tile) {
    // Halfway between the centres of the first and last cell, so a piece of one cell gives its own
    // centre.
    return (centerOf(tile.cell) + centerOf(tile.cell + Cell{tile.traits.rows - 1, tile.traits.columns - 1})) *
           0.5;
}

}  // namespace

void EditorTouchManager::build() {
    Stage* stage = global<Display>()->stage();
    listen(_board->layers->tile->touched(), on<&EditorTouchManager::onTouch>(this));
    // Or-ing keeps the state when another key goes down while Alt is held. The release of any key
    // clears it.
    listen(stage->keyDown, [this](Object*, const Key& key) { _isPressedAlt |= key.code == ALT; });
    listen(stage->keyUp, [this] { _isPressedAlt = false; });
}

/// A quick finger is told of in leaps, and leaves out no cell all the same.
void EditorTouchManager::onTouch(Object*, const Touch& touch) {
    constexpr double STEP = 40;
    if (touch.phase == TouchPhase::ENDED || isOnButton(touch)) return;
    // Takes the former point and stores the new one in one go. Touches turned away above leave the
    // stored point as it was.
    const Point from = std::exchange(_last, touch.positionIn(_board->layers->tile));
    if (touch.phase == TouchPhase::BEGAN) return select(tileUnder(_last));
    // A leap of 100 gives 1 + 2 = 3 steps of about 33, so a step stays below 40.
    const int steps = 1 + static_cast<int>((_last - from).length() / STEP);
    for (int step = 1; step <= steps; ++step) {
        Tile* tile = tileNear(from + (_last - from) * (1.0 * step / steps));
        // On the way a piece is told of only when its cell differs from the last one; the end
        // point is told of even if the cell is the same.
        if (step == steps || (tile && tile->cell != _selected)) select(tile);
    }
}

void EditorTouchManager::select(Tile* tile) {
    if (!tile) return;  // the finger lies beside the board
    _selected = tile->cell;
    newSelectedTileEvent.dispatch(tile);
}

Tile* EditorTouchManager::tileUnder(Point place) const {
    // Rounds down, because a plain cast would turn -0.5 into 0 and take a touch just outside for
    // the first row or column.
    return _board->tileMatrix.getValue({static_cast<int>(std::floor(place.y / blockSize())),
                                        static_cast<int>(std::floor(place.x / blockSize()))});
}

/// Between two cells the first one counts; where four meet, none does.
Tile* EditorTouchManager::tileNear(Point place) const {
    constexpr double REACH = 80;
    for (Tile* tile : _board->tileMatrix.tiles())
        if ((middleOf(*tile) - place).length() < REACH) return tile;
    return nullptr;
}

}  // namespace game
