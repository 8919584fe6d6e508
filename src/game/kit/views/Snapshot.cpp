/*
 * Takes a picture of one object by lending it to the camera: its pose is saved, swapped for one
 * that fits the area to the pixels, painted, and given back before the renderer turns the painting
 * into a bitmap.
 */
#include "game/kit/views/Snapshot.h"

#include "engine/gfx/Renderer.h"
#include "engine/scene/Node.h"

namespace game {

namespace {

/// Where an object stands, to lend it to the camera and put it back.
struct Pose {
    Point position, pivot, scale;
    double rotation = 0;

    static Pose of(const Node& object) {
        return {object.position(),
                {object.pivotX(), object.pivotY()},
                {object.scaleX(), object.scaleY()},
                object.rotation()};
    }
    void giveTo(Node& object) const {
        object.setPosition(position);
        object.setPivot(pivot.x, pivot.y);
        object.setScaleX(scale.x);
        object.setScaleY(scale.y);
        object.setRotation(rotation);
    }
};

}  // namespace

Bitmap takeSnapshot(Node* object, const Rectangle& area, platform::Size pixels) {
    Bitmap picture(pixels.width, pixels.height);
    if (Renderer* renderer = global<Renderer>()) {
        const Pose before = Pose::of(*object);
        // With its pivot on the area's corner and its position at 0, that corner falls on the
        // picture's first pixel. An area 200 wide on 100 pixels gets a scale of 0.5; neither side
        // of it may be 0.
        Pose{{}, {area.x, area.y}, {pixels.width / area.width, pixels.height / area.height}}.giveTo(*object);
        Painter painter;
        painter.paint(*object);
        before.giveTo(*object);
        picture = renderer->drawToBitmap(painter, {pixels.width, pixels.height, 1});
    }
    // Alpha is the last of each pixel's four bytes.
    for (size_t alpha = 3; alpha < picture.pixels.size(); alpha += 4) picture.pixels[alpha] = 255;
    return picture;
}

}  // namespace game
