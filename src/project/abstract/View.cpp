/*
 * Makes the group that holds what a view shows, and takes it off its layer when the view is
 * destroyed.
 */
#include "project/abstract/View.h"

namespace game {

void View::createContent(Group* layer) {
    _content = make<Group>();
    _content->setView(this);
    if (layer) layer->addChild(_content);
}

void View::destroy() {
    if (_content) {
        _content->removeFromParent();
        _content->dispose();
    }
    Controller::destroy();
}

}  // namespace game
