#pragma once
// Nothing calls it yet: it is for groups that are emptied, and not freed.
#include "engine/scene/Group.h"
#include "game/kit/views/Transform.h"

namespace game {

/// What is done to whole branches of the display tree.
class GraphUtils {
public:
    GraphUtils() = delete;

    /// As `free`, and the branch falls apart: nothing in it has a parent afterwards.
    static void deepDispose(Group* container);
    /// They stay usable. Gives back the sprite.
    static Group* removeChildrenFromParent(Group* sprite);

    static void centerPivotAndCompensatePos(Node* object) { Transform::centerPivotAndCompensatePos(object); }
    static Point getTechnicalCenter(const Node* object) { return Transform::getTechnicalCenter(object); }
};

}  // namespace game
