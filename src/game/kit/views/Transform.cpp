/*
 * Gives nodes a place and look, and carries them between parents. A Transform is filled by chained
 * calls or by name, and set() hands on only the fields that have a value. The ways into another
 * parent work out the new position, and where needed the scale, through matrices between the two
 * spaces, and add the node to its new parent last. The node's own rotation value isn't converted.
 */
#include "game/kit/views/Transform.h"

#include "engine/scene/Stage.h"
#include "game/kit/texts/TextFieldWithShadow.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

namespace {

// A SmartTextField takes both values by its own setters. With a shadow, the colour goes to the
// front text only, so the shadow keeps its own, while the width goes to both so that they stay
// alike. Anything that isn't a text is passed over.
void setTextLook(Node* object, const Transform& look) {
    if (auto* smart = dynamic_cast<SmartTextField*>(object)) {
        if (look.color) smart->setColor(*look.color);
        if (look.textMaxWidth) smart->setMaxWidth(*look.textMaxWidth);
        return;
    }
    auto* text = dynamic_cast<TextField*>(object);
    auto* shadowed = dynamic_cast<TextFieldWithShadow*>(object);
    if (shadowed) text = shadowed->frontTextField;
    if (!text) return;
    if (look.color) text->setColor(*look.color);
    if (look.textMaxWidth) TextUtil::applyMaxWidth(text, *look.textMaxWidth);
    if (look.textMaxWidth && shadowed) TextUtil::applyMaxWidth(shadowed->backTextField, *look.textMaxWidth);
}

void movePivot(Node* object, Point pivot) {
    // A node's position is where its pivot lies in the parent. So the new pivot's place there is
    // asked for while the old pivot still holds, and becomes the position.
    const Point place = object->matrix().apply(pivot);
    object->setPivot(pivot.x, pivot.y);
    object->setPosition(place);
}

/// From the space in which the object stands to another one, wherever the two are.
Matrix fromParent(const Node* object, const Node* space) {
    // An object without a parent stands in the topmost space, and the way down from there is the
    // inverse of the other space's way up.
    return object->parent() ? object->parent()->matrixTo(space) : space->matrixTo(nullptr).inverse();
}

/// How long the diagonal of a unit is on both axes of the other space.
Point unitIn(const Matrix& otherSpace) { return otherSpace.apply({1, 1}) - otherSpace.apply({0, 0}); }

void addAt(Node* object, Group* target, int childIndex) {
    target->addChildAt(object, childIndex == Transform::ON_TOP ? target->childCount() : childIndex);
}

}  // namespace

Transform& Transform::scaleHV(double horizontal, double vertical) {
    scaleX = horizontal;
    scaleY = vertical;
    return *this;
}

Transform& Transform::setSize(double newWidth, double newHeight) {
    width = newWidth;
    height = newHeight;
    return *this;
}

Transform& Transform::setAlpha(double value) {
    alpha = value;
    return *this;
}

Transform& Transform::rotateDeg(double degrees) {
    rotation = degrees;
    return *this;
}

// Turns round only a scaleX that is already set, so scaleHV has to come first; a plain scale isn't
// touched. Two calls cancel each other.
Transform& Transform::flipX() {
    if (scaleX) scaleX = -*scaleX;
    return *this;
}

Transform& Transform::flipY() {
    if (scaleY) scaleY = -*scaleY;
    return *this;
}

// The order decides what wins, as later lines write over earlier ones: {.scale = 2, .scaleX = 3}
// ends at 3 across and 2 down.
void Transform::set(Node* object, const Transform& look) {
    if (look.x) object->setX(*look.x);
    if (look.y) object->setY(*look.y);
    if (look.rotation) object->setRotation(toRadians(*look.rotation));
    if (look.scale) object->setScale(*look.scale);
    if (look.scaleX) object->setScaleX(*look.scaleX);
    if (look.scaleY) object->setScaleY(*look.scaleY);
    if (look.width) object->setWidth(*look.width);
    if (look.height) object->setHeight(*look.height);
    if (look.alpha) object->setAlpha(*look.alpha);
    if (look.color || look.textMaxWidth) setTextLook(object, look);
}

Point Transform::getTechnicalCenter(const Node* object) {
    const Rectangle bounds = object->bounds(object->parent());
    return {bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
}

void Transform::centerPivotAndCompensatePos(Node* object) {
    const Rectangle own = object->bounds(object);
    movePivot(object, {own.x + own.width / 2, own.y + own.height / 2});
}

void Transform::resetPivotAndCompensatePos(Node* object) { movePivot(object, {0, 0}); }

void Transform::moveToAnotherParent(Node* object, Group* target) {
    // Must come before addChild: with another parent, the object's matrix would no longer tell
    // where it was.
    object->setPosition(object->matrixTo(target).apply({0, 0}));
    target->addChild(object);
}

void Transform::changeParent(Node* object, Group* target, int childIndex) {
    // How much larger a unit of the old parent is than one of the target: from a parent at scale 2
    // into a target at 0.5 it is 4, and the object's scale grows fourfold. The x axis speaks for
    // both.
    const double unit = unitIn(fromParent(object, target)).x;
    object->setPosition(object->matrixTo(target).apply({0, 0}));
    object->setScale(object->scale() * unit);
    addAt(object, target, childIndex);
}

void Transform::swapParent(Node* object, Group* target, int childIndex) {
    // Thrown before anything has changed, so the object stays as it was.
    if (!object->stage()) throw Error("Object is not yet on Display Tree");
    // Unlike changeParent, it converts the position itself and each axis by its own unit. From a
    // parent at x 100 with scale 2 into a target at 0 with scale 1, position 30 becomes 160 and
    // scale 1 becomes 2.
    const Matrix toTarget = fromParent(object, target);
    const Point unit = unitIn(toTarget);
    object->setPosition(toTarget.apply(object->position()));
    object->setScaleX(object->scaleX() * unit.x);
    object->setScaleY(object->scaleY() * unit.y);
    addAt(object, target, childIndex);
}

Point Transform::getLocalCoordinates(const Node* receiver, const Node* source, Point sourceOffset) {
    // A group's offset is counted in its own space, so its scale and rotation apply to it. For any
    // other node the offset is added to its position, in units of the parent.
    if (dynamic_cast<const Group*>(source)) return source->matrixTo(receiver).apply(sourceOffset);
    return fromParent(source, receiver).apply(source->position() + sourceOffset);
}

void Transform::stretchToScreen(Node* object) {
    const Stage* stage = object->stage();
    if (!stage || !object->parent()) throw ArgumentError("Object must be added to stage");
    // The screen's corners are carried into the parent's space, which undoes its shift and scale.
    // In a parent at x 50 with scale 2, a stage 800 wide reaches from -25 to 375, so the object
    // becomes 400 wide.
    const Point start = object->parent()->globalToLocal({0, 0});
    const Point end = object->parent()->globalToLocal({stage->stageWidth(), stage->stageHeight()});
    object->setPosition(start);
    object->setSize(end.x - start.x, end.y - start.y);
}

}  // namespace game
