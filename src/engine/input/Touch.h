#pragma once
#include <vector>

#include "engine/scene/Node.h"

namespace engine {

enum class TouchPhase : uint8_t { BEGAN, MOVED, ENDED };

/// One finger at one moment. A touch belongs to the object it began on, wherever the finger goes.
struct Touch {
    int finger = 0;
    TouchPhase phase = TouchPhase::BEGAN;
    Point position;  // in stage units, like `start`
    Point start;
    Ref<Node> target;
    std::vector<Ref<Group>> ancestors;  // of the target, nearest first, as they stood when the event was sent

    Point positionIn(const Node* space) const { return space->globalToLocal(position); }
    /// Whether it belongs to the object or to something inside it.
    bool isOn(const Node* node) const;
};

/// A key of a keyboard, or the device's back key. The codes are the classic ones: letters 65 to 90, digits 48
/// to 57, arrows 37 to 40, Ctrl 17, Alt 18, Escape 27, keypad 96 to 105, F1 to F12 112 to 123.
struct Key {
    int code = 0;
    bool isCtrl = false, isShift = false, isAlt = false;
};

}  // namespace engine
