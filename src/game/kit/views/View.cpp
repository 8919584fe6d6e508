/*
 * Ties a view's logic to a group on the screen. createContent makes the group and points it back
 * to the view, children go into whatever getContainer answers, and destroy ends the controller
 * first and frees the content after it. Adding or removing without a container, or handing over a
 * null or a view without content, throws.
 */
#include "game/kit/views/View.h"

#include "frondel/Movie.h"
#include "game/kit/views/Transform.h"
#include "game/kit/views/motion/LiveContent.h"

namespace game {

View::View() = default;
View::~View() = default;

void View::createContent(Group* layer, std::optional<Point> pos) {
    _content = make<Group>();
    _content->setView(this);
    if (layer) layer->addChild(_content);
    // A place given here isn't kept in _position, so a later updatePosition with a stored one
    // moves the content there.
    if (pos)
        _content->setPosition(*pos);
    else
        updatePosition();
}

void View::setPosition(Point position) {
    _position = position;
    updatePosition();
}

void View::updatePosition() {
    // Position and content may come in either order: one that is set early waits until
    // createContent asks for it.
    if (_content && _position) _content->setPosition(_position->x, _position->y);
}

View* View::setTransform(const Transform& transform) {
    Transform::set(_content, transform);
    return this;
}

Node* View::displayOf(Node* object) {
    if (!object) throw Error("Empty object in parameters");
    return object;
}

Node* View::displayOf(const View* view) { return displayOf(view ? view->content() : nullptr); }

void View::add(Node* object, Animation animation) {
    Group* container = getContainer();
    if (!container) throw Error("Can't add child, no container");
    container->addChild(object);
    if (animation == STILL) return;
    auto* movie = dynamic_cast<Movie*>(object);
    if (!movie) return tweenLive(object);
    levelClock()->add(movie);
}

void View::removeChild(Node* object, Then then) {
    Group* container = getContainer();
    if (!container) throw Error("Can't remove child, no container");
    container->removeChild(displayOf(object), then);
}

void View::removeChild(View* view, Then then) {
    // Asked before the removal, which changes the parent. The content is only taken out, since it
    // belongs to the view and is freed by its destroy.
    const bool isChild = displayOf(view)->parent() == getContainer();
    removeChild(displayOf(view));
    if (isChild && then == Then::DISPOSE) free(view);
}

void View::tweenLive(Node* object) { own(make<LiveContent>(displayOf(object))); }

void View::destroy() {
    Controller::destroy();
    free(_content);
}

}  // namespace game
