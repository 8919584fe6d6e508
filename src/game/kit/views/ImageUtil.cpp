/*
 * Builds images, panels and circles from atlas pictures, and images from bitmaps. imageOf() finds
 * the picture, colorAndTouch() and place() give it its look, and the public methods combine these
 * with pieces that are turned, mirrored or stretched. Single atlas images are placed on whole
 * units, while createSpecImage() keeps fractions.
 */
#include "game/kit/views/ImageUtil.h"

#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/StandIn.h"

namespace game {

namespace {

void place(Node& object, const ImageLook& look) {
    object.setPosition(look.x, look.y);
    object.setScaleX(look.scaleX);
    object.setScaleY(look.scaleY);
    object.setRotation(toRadians(look.rotation));
}

// Cuts the fractions off the place only, 10.7 to 10; scale and rotation stay exact.
ImageLook atWholeUnits(ImageLook look) {
    look.x = toInt32(look.x);
    look.y = toInt32(look.y);
    return look;
}

void colorAndTouch(Image& image, const ImageLook& look) {
    // White sets nothing, so the image keeps the colour it came with.
    if (look.color != WHITE) image.setColor(look.color);
    image.setTouchable(look.touchable);
}

Image* imageOf(const Atlas* atlas, PictureName name) {
    Texture* texture = atlas ? atlas->texture(name) : nullptr;
    return texture ? make<Image>(texture).get() : StandIn::forImage(name);
}

}  // namespace

Image* ImageUtil::createNewImage(const Atlas* atlas, PictureName name, const ImageLook& look) {
    Image* image = imageOf(atlas, name);
    colorAndTouch(*image, look);
    place(*image, atWholeUnits(look));
    return image;
}

// The point replaces whatever place the look names.
Image* ImageUtil::createImage(const Atlas* atlas, PictureName name, Point pos, ImageLook look) {
    look.x = pos.x;
    look.y = pos.y;
    return createNewImage(atlas, name, look);
}

Image* ImageUtil::createSpecImage(Texture* texture, const ImageLook& look) {
    Image* image = make<Image>(texture);
    colorAndTouch(*image, look);
    place(*image, look);
    return image;
}

Image* ImageUtil::createSquare(const Atlas* atlas, PictureName name, const SquareLook& look) {
    Image* image = createNewImage(atlas, name, {.x = look.x, .y = look.y, .touchable = look.touchable});
    image->setSize(look.width, look.height);
    return image;
}

// Three pictures make nine pieces: four corners, four lines and the back. The pictures have to
// show the upper left corner and the left edge, as those are the ones used without a turn.
Group* ImageUtil::createPanelFromParts(const Atlas* atlas, const PanelParts& parts, int width, int height,
                                       uint32_t color, bool isTouchable) {
    const double right = width, bottom = height;
    // These three images only serve to measure the pictures and never join the panel.
    const Rectangle corner = imageOf(atlas, parts.corner)->bounds(nullptr);
    const Rectangle line = imageOf(atlas, parts.line)->bounds(nullptr);
    const Rectangle back = imageOf(atlas, parts.back)->bounds(nullptr);
    const double innerWidth = right - 2 * corner.width, innerHeight = bottom - 2 * corner.height;
    const struct {
        PictureName name;
        double rotation, x, y, scaleX = 1, scaleY = 1;
    } pieces[] = {
        {parts.corner, 0, 0, 0},
        {parts.corner, 90, right, 0},
        {parts.corner, -90, 0, bottom},
        {parts.corner, 180, right, bottom},
        {parts.line, 0, 0, corner.height, 1, innerHeight / line.height},
        {parts.line, 180, right, bottom - corner.height, 1, innerHeight / line.height},
        {parts.line, 90, right - corner.width, 0, 1, innerWidth / line.height},
        {parts.line, -90, corner.width, bottom, 1, innerWidth / line.height},
        {parts.back, 0, corner.width, corner.height, innerWidth / back.width, innerHeight / back.height},
    };
    Group* panel = make<Group>();
    for (const auto& [name, rotation, x, y, scaleX, scaleY] : pieces) {
        const ImageLook look{.scaleX = scaleX,
                             .scaleY = scaleY,
                             .rotation = rotation,
                             .touchable = isTouchable,
                             .color = color};
        // Placed only now, because createNewImage() would cut fractions off the coordinates, and
        // the pieces might no longer meet.
        panel->addChild(createNewImage(atlas, name, look))->setPosition(x, y);
    }
    return panel;
}

// The picture is the upper left quarter, and the others are its mirror images. Colour and touch go
// to each quarter, place, scale and rotation to the whole circle.
Group* ImageUtil::createCircleFrom4Parts(const Atlas* atlas, PictureName name, const ImageLook& look) {
    Group* circle = make<Group>();
    for (const double scaleY : {1, -1})
        for (const double scaleX : {1, -1}) {
            Image* quarter = circle->addChild(imageOf(atlas, name));
            colorAndTouch(*quarter, look);
            // A negative scale draws to the left of the position: a quarter 50 wide, put at 100,
            // covers 50 to 100 and meets the first one in the middle.
            if (scaleX < 0) quarter->setX(2 * quarter->width());
            if (scaleY < 0) quarter->setY(2 * quarter->height());
            quarter->setScaleX(scaleX);
            quarter->setScaleY(scaleY);
        }
    place(*circle, atWholeUnits(look));
    return circle;
}

MeshBatchSafe* ImageUtil::createTwoVertImages(const Atlas* atlas, PictureName name, const ImageLook& look) {
    MeshBatchSafe* pair = createMeshBatchSafe();
    // One image serves for both halves: it is added, then mirrored and added again. This relies on
    // add() taking the image's state at that moment.
    Image* image = imageOf(atlas, name);
    colorAndTouch(*image, look);
    if (pair->canAdd(*image)) pair->add(*image);
    image->setX(2 * image->width());
    image->setScaleX(-1);
    if (pair->canAdd(*image)) pair->add(*image);
    place(*pair, look);
    return pair;
}

Texture* ImageUtil::createTextureFromBitmap(const Bitmap* bitmap) {
    if (!bitmap) return nullptr;
    // Works on a copy, since the caller's bitmap must stay as it is.
    Bitmap opaque = *bitmap;
    for (size_t i = 0; i < opaque.pixels.size(); i += 4) {
        // Lays the pixel on white, for colours already multiplied by their alpha. A pixel of 100,
        // 50, 0 with alpha 128 gets 127 more in each channel and becomes 227, 177, 127 with alpha
        // 255, thus opaque. The limit of 255 keeps brighter values from wrapping around.
        const int white = 255 - opaque.pixels[i + 3];  // what shines through
        if (white == 0) continue;
        for (size_t channel = i; channel < i + 4; ++channel)
            opaque.pixels[channel] = static_cast<uint8_t>(std::min(255, opaque.pixels[channel] + white));
    }
    const auto page = make<TexturePage>(bitmap->width, bitmap->height);
    page->write(std::move(opaque));
    return make<Texture>(page);
}

// Without a bitmap there is no image either: the caller gets null.
Image* ImageUtil::createImageFromBitmap(const Bitmap* bitmap) {
    Texture* texture = createTextureFromBitmap(bitmap);
    return texture ? createSpecImage(texture) : nullptr;
}

void ImageUtil::scaleImage(Node* object, double size) {
    // The longer side gets this length, and the other side takes over its scale, which keeps the
    // picture's proportions: 200 by 100 at size 50 becomes 50 by 25. An uneven scale from before
    // is lost.
    const int length = toInt32(size);
    if (object->height() > object->width()) {
        object->setHeight(length);
        object->setScaleX(object->scaleY());
    } else {
        object->setWidth(length);
        object->setScaleY(object->scaleX());
    }
}

// Changes the node in place and returns the same one, so that the call can stand inside another.
Node* ImageUtil::applyBlackWhiteFilter(Node* object) {
    object->setFilter(ColorMatrix().adjustBrightness(0.3).tint(0xC8CCCC));
    return object;
}

}  // namespace game
