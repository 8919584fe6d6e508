#include "game/kit/views/View.h"

namespace game {

namespace {

/// Only the outermost: each of them ends those inside it.
void findViewsIn(const Node* object, std::vector<View*>& views) {
    const auto* group = dynamic_cast<const Group*>(object);
    for (int i = group ? group->childCount() : 0; i-- > 0;) {
        const Node* child = group->childAt(i);
        if (auto* view = dynamic_cast<View*>(child->view()))
            views.push_back(view);
        else
            findViewsIn(child, views);
    }
}

}  // namespace

void freeNode(Node* object) {
    std::vector<View*> views;
    findViewsIn(object, views);
    for (View* view : views) free(view);
    object->removeFromParent();
    object->dispose();
}

}  // namespace game
