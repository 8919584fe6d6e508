#pragma once
// Nothing calls it yet: it is for things that one drags onto each other.
#include "game/app/Framework.h"

namespace game {

/// Whether objects touch each other, and whether fingers touch them.
class CollisionUtil {
public:
    CollisionUtil() = delete;

    /// By their boxes on the screen; a common edge is enough. Both must be on a stage.
    static bool overlap(const Node* one, const Node* other);

    /// Catches touches and isn't seen. It covers an object's box, so many times as wide and high, once it
    /// lies beside the object. A multiplier of 0 is that of the width, and at first 1.
    static Image* createBlackBackInvisibleImage(const Node* objectToCopySize = nullptr,
                                                double scaleMultiplier = 0, double scaleMultiplierY = 0);
};

}  // namespace game
