/*
 * Throws crumbs upwards and lets them fall under gravity until they leave the screen. The shared
 * backTraceCount goes up in build() and down in step(), and scatter() compares it with each
 * crumb's crowd limit.
 */
#include "game/board/pieces/BackTrace.h"

#include <numbers>

#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/kit/device/DeviceInfo.h"

namespace game {

void BackTrace::scatter(std::span<const Crumb> crumbs, Cell cell) {
    if (!hasShow()) return;
    for (const Crumb& crumb : crumbs)
        if (loc()->turn.backTraceCount < crumb.crowd) make<BackTrace>(crumb, centerOf(cell));
}

void BackTrace::build() {
    BoardElement::build();
    Chance& chance = loc()->showChance;
    const auto angle = [&](int low, int high) { return chance.between(low, high) * std::numbers::pi / 180; };
    createContent(layers()->effect, Point{_middle.x + _crumb.offset.x * blockScale(),
                                          _middle.y + _crumb.offset.y * blockScale()});
    addPicture(_crumb.image, {.scale = _crumb.scaleX})->setScaleY(_crumb.scaleY * blockScale());
    _content->setRotation(angle(0, 360));
    const double direction = angle(70, 110), speed = chance.between(10, 15);
    // Y grows downwards, so the minus sends the crumb up, within 20 degrees of vertical.
    _speed = {speed * std::cos(direction), -speed * std::sin(direction)};
    _spin = angle(-3, 3);
    ++loc()->turn.backTraceCount;
    startStepping();
}

void BackTrace::step() {
    // A crumb rising at 12 slows to 10.8 on its first step and stops climbing on the tenth, 54
    // units up.
    _speed.y += GRAVITY;
    _content->setPosition(_content->x() + _speed.x, _content->y() + _speed.y);
    _content->setRotation(_content->rotation() + _spin);
    const Point place = loc()->toScreen(_content->position());
    // The top edge isn't tested, because a crumb above it still falls back into view.
    if (place.y <= DeviceInfo::stageHeight() && place.x >= 0 && place.x <= DeviceInfo::stageWidth()) return;
    --loc()->turn.backTraceCount;
    destroy();
}

}  // namespace game
