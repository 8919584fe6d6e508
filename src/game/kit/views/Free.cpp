#include "game/kit/views/View.h"

namespace game {

std::nullptr_t free(Node* object) {
    if (object) {
        object->removeFromParent();
        object->dispose();
    }
    return nullptr;
}

std::nullptr_t free(View* view) {
    if (!view) return nullptr;
    view->destroy();
    return free(view->content());
}

}  // namespace game
