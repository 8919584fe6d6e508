#include "engine/input/TouchRouter.h"

#include "engine/scene/Stage.h"

namespace engine {

TouchRouter::TouchRouter(Stage* stage) : _stage(stage) {}

void TouchRouter::touch(int finger, TouchPhase phase, Point position) {
    if (phase == TouchPhase::BEGAN) return begin(finger, position);
    if (phase == TouchPhase::ENDED) return end(finger, position);
    const auto found = _touches.find(finger);
    if (found == _touches.end()) return;
    found->second.phase = phase;
    found->second.position = position;
    send(found->second);
}

void TouchRouter::begin(int finger, Point position) {
    end(finger, FAR_AWAY);  // in case the system never told that it went up
    if (!_stage) return;
    const Touch touch{finger, TouchPhase::BEGAN, position, position, _stage->hit(position), {}};
    _touches[finger] = touch;
    send(touch);
}

void TouchRouter::end(int finger, Point position) {
    auto ended = _touches.extract(finger);
    if (!ended) return;
    ended.mapped().phase = TouchPhase::ENDED;
    ended.mapped().position = position;
    send(std::move(ended.mapped()));
}

void TouchRouter::cancelAll() {
    while (!_touches.empty()) end(_touches.begin()->first, FAR_AWAY);
}

void TouchRouter::send(Touch touch) {
    for (Group* above = touch.target->parent(); above; above = above->parent())
        touch.ancestors.emplace_back(above);
    Stage* stage = _stage;
    if (stage && touch.target->stage() != stage) touch.ancestors.emplace_back(stage);
    touch.target->tellTouch(touch);
    for (Group* above : touch.ancestors) above->tellTouch(touch);
}

}  // namespace engine
