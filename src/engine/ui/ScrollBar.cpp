/*
 * Keeps a thumb on its track and the scroll position of an area in step: a dragged thumb only sets
 * the position, and the area's `refreshed` then places the thumb.
 */
#include "engine/ui/ScrollBar.h"

namespace engine {

void ScrollBar::build() {
    Group::build();
    addChild(_track);
    addChild(_thumb);
    _thumb->touched().addListener(on<&ScrollBar::onThumbTouched>(this));
    _area->refreshed.addListener(on<&ScrollBar::placeThumb>(this));
}

void ScrollBar::placeThumb() {
    const double way = _area->maxScrollY() - _area->minScrollY();
    const double part = way > 0 ? (_area->scrollY() - _area->minScrollY()) / way : 0;
    // An elastic area can be pulled beyond its ends; the clamp keeps the thumb on the track
    // meanwhile.
    _thumb->setY(std::clamp(part, 0.0, 1.0) * freeWay());
}

void ScrollBar::onThumbTouched(Object*, const Touch& touch) {
    const double finger = touch.positionIn(this).y;
    if (touch.phase == TouchPhase::BEGAN) _grip = finger - _thumb->y();
    if (touch.phase != TouchPhase::MOVED || !_area || freeWay() <= 0) return;
    // With 100 of free way, a grip of 10 and the finger at 60, this is 0.5.
    const double part = std::clamp((finger - _grip) / freeWay(), 0.0, 1.0);
    _area->setScrollY(_area->minScrollY() + part * (_area->maxScrollY() - _area->minScrollY()));
}

}  // namespace engine
