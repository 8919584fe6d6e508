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
    return (centerOf(tile.cell) + centerOf(tile.cell + Cell{tile.traits.rows - 1, tile.traits.columns - 1})) *
           0.5;
}

}  // namespace

void EditorTouchManager::build() {
    Stage* stage = global<Display>()->stage();
    listen(_board->layers->tile->touched(), on<&EditorTouchManager::onTouch>(this));
    listen(stage->keyDown, [this](Object*, const Key& key) { _isPressedAlt |= key.code == ALT; });
    listen(stage->keyUp, [this] { _isPressedAlt = false; });
}

void EditorTouchManager::onTouch(Object*, const Touch& touch) {
    if (touch.phase == TouchPhase::ENDED || isOnButton(touch)) return;
    const Point place = touch.positionIn(_board->layers->tile);
    if (Tile* tile = touch.phase == TouchPhase::BEGAN ? tileUnder(place) : tileNear(place))
        newSelectedTileEvent.dispatch(tile);
}

Tile* EditorTouchManager::tileUnder(Point place) const {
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
