#include "game/map/avatars/UsersBook.h"

#include <ranges>

#include "game/kit/buttons/ButtonUtil.h"
#include "game/names/ui.h"

namespace game {

namespace {

constexpr Point PILED{10, -16};
constexpr int MOST_SEEN_BEHIND = 2;  // or a large pile would grow over the next level
constexpr double FANNED = 128, AVATAR_SIDE = 120, TOP_MARGIN = 100, FAN_TIME = 0.5;

}  // namespace

void UsersBook::show(std::vector<Ref<Node>> avatars, bool canOpen) {
    _avatars = std::move(avatars);
    _anchor = _avatars.back()->position();
    canOpen = canOpen && _avatars.size() > 1;
    _isOpen = _isOpen && canOpen;
    for (int index = 1; index < std::ssize(_avatars); ++index) _avatars[index]->setPosition(placeOf(index));
    if (canOpen)
        layArea();
    else
        _area = free(_area);
    bringToFront();
}

void UsersBook::layArea() {
    if (!_area) {
        _area = own(ButtonUtil::createButton(ui::blackBack, {}, {},
                                             tied<TouchButton*>([this] { fan(!_isOpen); }), nullptr, false));
        _area->setName("friends");
        _area->setAlpha(0);
    }
    globalClock()->removeTweens(_area);
    const auto [x, y, width, height] = extent();
    _area->setPosition(x, y);
    _area->setSize(width, height);
}

void UsersBook::bringToFront() {
    Group* layer = _avatars.back()->parent();
    for (Node* avatar : std::views::reverse(_avatars))
        if (avatar->parent() == layer) layer->addChild(avatar);
    if (_area) layer->addChild(_area);
}

void UsersBook::fan(bool isOpen) {
    if (std::exchange(_isOpen, isOpen) == isOpen) return;
    if (isOpen) {
        openingEvent.dispatch();
        bringToFront();
    }
    for (int index = 1; index < std::ssize(_avatars); ++index) {
        globalClock()->removeTweens(_avatars[index]);
        tween(_avatars[index], FAN_TIME).to(X, placeOf(index).x).to(Y, placeOf(index).y).ease("easeInOut");
    }
    globalClock()->removeTweens(_area);
    tween(_area, FAN_TIME).to(Y, extent().y).to(HEIGHT, extent().height);
}

Point UsersBook::placeOf(int index) const {
    if (!_isOpen) return _anchor + PILED * std::min(index, MOST_SEEN_BEHIND);
    const double pitch = FANNED * _avatars.back()->scale();
    const bool hasRoomAbove = _anchor.y - std::ssize(_avatars) * pitch >= TOP_MARGIN;
    return _anchor + Point{0, (hasRoomAbove ? -pitch : pitch) * index};
}

Rectangle UsersBook::extent() const {
    const Node* last = _avatars.back();
    const double side = AVATAR_SIDE * last->scale(), lastY = placeOf(std::ssize(_avatars) - 1).y;
    return {_anchor.x, std::min(_anchor.y, lastY) - last->pivotY() * last->scale(), side,
            side + std::abs(lastY - _anchor.y)};
}

}  // namespace game
