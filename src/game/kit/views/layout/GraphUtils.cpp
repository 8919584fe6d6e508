/*
 * Frees a branch from the deepest nodes up, each group after its children; the loop counts on
 * `free` taking a node out of its parent.
 */
#include "game/kit/views/layout/GraphUtils.h"

namespace game {

void GraphUtils::deepDispose(Group* container) {
    if (!container) return;
    while (container->childCount() > 0) {
        Node* child = container->childAt(container->childCount() - 1);
        if (auto* inner = dynamic_cast<Group*>(child))
            deepDispose(inner);
        else
            free(child);
    }
    free(container);
}

Group* GraphUtils::removeChildrenFromParent(Group* sprite) {
    while (sprite->childCount() > 0) sprite->removeChildAt(0);
    return sprite;
}

}  // namespace game
