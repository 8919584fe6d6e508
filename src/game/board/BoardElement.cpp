/*
 * Places pictures and movies in an element by spots given in art units, which one shared helper
 * turns into board units. Building hands the element to the engine, which keeps it; stepping is
 * asked for separately. Without the show, pictures come back blank, and played or looped movies as
 * null.
 */
#include "game/board/BoardElement.h"

#include "game/app/Application.h"
#include "game/board/Engine.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

// With a block scale of 0.5, a spot at x 40 of scale 1 ends at x 20 and half size.
void putOnSpot(Node* node, const Spot& spot) {
    const double scale = blockScale();
    node->setPosition(spot.x * scale, spot.y * scale);
    node->setScale(spot.scale * scale);
    node->setRotation(toRadians(spot.rotation));
}

}  // namespace

void BoardElement::build() {
    if (Engine* keeper = engine()) keeper->own(this);
}

void BoardElement::startStepping() {
    if (Engine* stepper = engine()) stepper->addElement(this);
}

Image* BoardElement::addPicture(PictureName name, const Spot& spot) {
    // The blank image isn't null, so callers can use it unchecked, but it isn't added as a child.
    if (!hasShow() || name.empty()) return make<Image>(nullptr);
    Image* picture = ImageUtil::createNewImage(commonAtlas(), name);
    picture->alignPivot();
    putOnSpot(picture, spot);
    return addChild(picture);
}

Image* BoardElement::addCellPicture(PictureName name) {
    Image* picture = addPicture(name);
    if (picture->texture()) picture->setSize(blockSize(), blockSize());
    return picture;
}

StaticMovie* BoardElement::addBaked(StaticMovieName name, const Spot& spot) {
    // This doesn't ask for the show itself, so callers must.
    StaticMovie* baked = ImageUtil::createStaticMovie(name, app()->gameLib);
    putOnSpot(baked, spot);
    return addChild(baked);
}

Movie* BoardElement::playMovie(MovieName name, const Spot& spot) {
    return hasShow() ? addMovie(ImageUtil::createOnePlayMovie(name, app()->gameLib), spot) : nullptr;
}

Movie* BoardElement::loopMovie(MovieName name, const Spot& spot) {
    return hasShow() ? addMovie(ImageUtil::createLoopPlayMovie(name, app()->gameLib), spot) : nullptr;
}

Movie* BoardElement::addMovie(Movie* movie, const Spot& spot) {
    putOnSpot(movie, spot);
    return addChild(movie, ANIMATED);
}

}  // namespace game
