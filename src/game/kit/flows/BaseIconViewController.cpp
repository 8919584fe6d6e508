/*
 * Holds an icon's place, scale and parent until `createAndAddIcon` builds the icon and applies
 * them. The setters only store values, so they count when called before that; afterwards
 * `updateIconXPosition` and `updateIconYPosition` move the icon itself and leave the stored
 * position as it was. The icon is removed when the step is disposed.
 */
#include "game/kit/flows/BaseIconViewController.h"

#include "engine/assets/AssetManager.h"
#include "frondel/LibraryFrondel.h"
#include "game/app/Application.h"

namespace game {

Atlas* BaseIconViewController::atlas() { return app()->assets->atlas("levelMap"); }
LibraryFrondel* BaseIconViewController::frondelLibrary() { return app()->levelMapAnimationLib; }

BaseIconViewController* BaseIconViewController::setPosition(Point position) {
    _position = position;
    return this;
}

BaseIconViewController* BaseIconViewController::setScale(double scale) {
    _scale = scale;
    return this;
}

BaseIconViewController* BaseIconViewController::setParent(Group* parent) {
    _parent = parent;
    return this;
}

void BaseIconViewController::updateIconYPosition(int y) {
    if (_icon) _icon->setY(y);
}

void BaseIconViewController::updateIconXPosition(int x) {
    if (_icon) _icon->setX(x);
}

// Doesn't fill `_icon` itself: until the caller does, neither the updates nor `dispose` reach the
// icon.
Ref<Node> BaseIconViewController::createAndAddIcon() {
    if (!_parent) return nullptr;
    Ref<Node> icon = createConcreteIcon();
    if (!icon) return nullptr;
    icon->setScale(_scale);
    icon->setPosition(_position);
    _parent->addChild(icon);
    return icon;
}

void BaseIconViewController::dispose() {
    if (const auto icon = std::exchange(_icon, nullptr)) {
        icon->removeFromParent();
        icon->dispose();
    }
    _parent = nullptr;
    BaseViewController::dispose();
}

}  // namespace game
