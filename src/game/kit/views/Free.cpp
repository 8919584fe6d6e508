#include <ranges>

#include "game/kit/views/View.h"

namespace game {

namespace {

/// Only the outermost: each of them ends those inside it.
void findViewsIn(const Node* object, std::vector<View*>& views) {
    for (const Node* child : std::views::reverse(object->children())) {
        if (auto* view = dynamic_cast<View*>(child->view()))
            views.push_back(view);
        else
            findViewsIn(child, views);
    }
}

}  // namespace

/// Whatever a lesson in it has raised comes back when that ends, and is found the second time.
void freeNode(Node* object) {
    for (int turn = 0; turn < 2; ++turn) {
        std::vector<View*> views;
        findViewsIn(object, views);
        if (views.empty()) break;
        for (View* view : views) free(view);
    }
    object->removeFromParent();
    object->dispose();
}

}  // namespace game
