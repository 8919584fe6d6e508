// Serves until the real one is merged, and goes then.
#include "engine/input/TouchRouter.h"

#include "engine/scene/Stage.h"

namespace engine {
TouchRouter::TouchRouter(Stage* stage) : _stage(stage) {}
void TouchRouter::touch(int finger, TouchPhase phase, Point position) {
    if (phase == TouchPhase::BEGAN) _touches[finger] = Touch{finger, phase, position, position, _stage->hit(position), {}};
    const auto found = _touches.find(finger);
    if (found == _touches.end()) return;
    found->second.phase = phase;
    found->second.position = position;
    const Touch touch = found->second;
    if (phase == TouchPhase::ENDED) _touches.erase(found);
    send(touch);
}
void TouchRouter::cancelAll() { _touches.clear(); }
void TouchRouter::reset() { _touches.clear(); }
void TouchRouter::send(Touch touch) {
    for (Node* node = touch.target; node; node = node->parent()) node->touched().dispatch(touch);
}
}  // namespace engine
