#include "game/kit/views/QuickView.h"

namespace game {

void QuickView::build() {
    View::build();
    createContent();
}

/// A movie runs with the level.
void QuickView::addDrawn(Node* object) { addChild(object, dynamic_cast<Movie*>(object) ? ANIMATED : STILL); }

void QuickView::destroy() {
    const bool isRepeated = isDisposed();  // perhaps by a listener, while the end is being told
    destroyDisposables();
    View::destroy();
    if (isRepeated) return;
    _onDestroyed.dispatch();
    _onDestroyed.destroy();
}

}  // namespace game
