/*
 * Compares the boxes of two nodes in one common space, and makes unseen images that catch touches,
 * sized after another node. The comparison throws on a null or a node without a stage instead of
 * answering false.
 */
#include "game/kit/views/layout/CollisionUtil.h"

#include "engine/scene/Stage.h"
#include "game/app/Application.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"

namespace game {

namespace {

std::string nameOf(const Node* object) {
    return object ? join(object->className(), " ", object->name()) : "null";
}

}  // namespace

bool CollisionUtil::overlap(const Node* one, const Node* other) {
    if (!one || !other)
        throw Error(join("tesk: non-existing object, do1=", nameOf(one), " do2=", nameOf(other)));
    if (!one->stage()) throw Error("tesk: object 1 not added to stage");
    if (!other->stage()) throw Error("tesk: object 2 not added to stage");
    // Both are measured in the first one's stage, whatever their parents' scales are.
    const Rectangle a = one->bounds(one->stage()), b = other->bounds(one->stage());
    return a.x <= b.right() && b.x <= a.right() && a.y <= b.bottom() && b.y <= a.bottom();
}

Image* CollisionUtil::createBlackBackInvisibleImage(const Node* objectToCopySize, double scaleMultiplier,
                                                    double scaleMultiplierY) {
    Image* image = ImageUtil::createNewImage(app()->uiAtlas, ui::blackBack, {.touchable = true});
    image->setAlpha(0);
    if (!objectToCopySize) return image;
    // With 2 and 0 both sides double; with 0 and 0 the size is copied.
    const double timesWidth = scaleMultiplier == 0 ? 1 : scaleMultiplier;
    const double timesHeight = scaleMultiplierY == 0 ? timesWidth : scaleMultiplierY;
    const double width = objectToCopySize->width(), height = objectToCopySize->height();
    image->setSize(width * timesWidth, height * timesHeight);
    // Half of the surplus goes to each side: a width of 100 doubled to 200 gives x -50.
    image->setPosition((width - image->width()) / 2, (height - image->height()) / 2);
    return image;
}

}  // namespace game
