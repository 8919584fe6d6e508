/*
 * Builds a frame of a given size from small pictures of an atlas. Frame draws an outer ring with
 * repeated tiles, then a plate with stretched middles, then one picture over the whole; later
 * pieces lie on top, so this order counts. add places a piece and its mirror images, and
 * tileLengths shares out the sides of the ring.
 */
#include "game/kit/dialogs/TiledFrame.h"

#include "game/kit/views/ImageUtil.h"
#include "game/names/common.h"

namespace game {

namespace {

constexpr double PLATE_MARGIN = 34, SMALLEST_GAP = 40;

/// Draws pieces that are made for the left and the top; the other sides get them mirrored.
class Frame {
public:
    Frame(const Atlas* atlas, double width, double height)
        : _atlas(atlas), _width(width), _height(height), _group(make<Group>()) {}

    Group* draw() {
        drawRing();
        drawPlate();
        add(common::ui_e3, {0, 0, _width, _height});
        return _group;
    }

private:
    // The values are loop bounds in add: THIS gives one pass, BOTH two.
    enum Sides { THIS, BOTH };

    void drawRing() {
        const Rectangle corner = sizeOf(common::dialogTopLeftBg), top = sizeOf(common::dialogTopBg),
                        left = sizeOf(common::dialogLeftBg);
        add(common::dialogTopLeftBg, corner, BOTH, BOTH);
        // Tiles begin where the corner ends; exchange hands over the old place and moves on by the
        // tile's length.
        double x = corner.width, y = corner.height;
        for (const double width : TiledFrame::tileLengths(_width - 2 * x, top.width))
            add(common::dialogTopBg, {std::exchange(x, x + width), 0, width, top.height}, THIS, BOTH);
        for (const double height : TiledFrame::tileLengths(_height - 2 * y, left.height))
            add(common::dialogLeftBg, {0, std::exchange(y, y + height), left.width, height}, BOTH, THIS);
    }

    void drawPlate() {
        const double margin = PLATE_MARGIN;
        const Rectangle upper = sizeOf(common::dialogTopLeft), lower = sizeOf(common::dialogBottomLeft),
                        side = sizeOf(common::dialogLeft), top = sizeOf(common::dialogTop),
                        bottom = sizeOf(common::dialogBottom);
        // The plate lies 34 inside each edge. One stretched piece fills what two corners leave, so
        // the frame must be larger than margins and corners together.
        const double width = _width - 2 * margin, height = _height - 2 * margin;
        const double bottomY = _height - margin - lower.height;
        add(common::dialogTopLeft, {margin, margin, upper.width, upper.height}, BOTH);
        add(common::dialogTop, {margin + upper.width, margin, width - 2 * upper.width, top.height});
        add(common::dialogBottomLeft, {margin, bottomY, lower.width, lower.height}, BOTH);
        add(common::dialogBottom, {margin + lower.width, bottomY, width - 2 * lower.width, bottom.height});
        add(common::dialogLeft,
            {margin, margin + upper.height, side.width, height - upper.height - lower.height}, BOTH);
        add(common::dialogCenter, {margin + side.width, margin + top.height, width - 2 * side.width,
                                   height - top.height - bottom.height});
    }

    Rectangle sizeOf(PictureName name) const {
        return ImageUtil::createNewImage(_atlas, name)->bounds(nullptr);
    }

    // With BOTH twice, four pieces come out. A negative scale draws leftwards or upwards from the
    // position: in a frame 600 wide, a box at x 34 and 100 wide gets a mirror image at 566 that
    // reaches to 466.
    void add(PictureName name, const Rectangle& box, Sides across = THIS, Sides down = THIS) {
        for (int isRight = 0; isRight <= across; ++isRight)
            for (int isLow = 0; isLow <= down; ++isLow) {
                Image* piece = _group->addChild(ImageUtil::createNewImage(_atlas, name));
                piece->setSize(box.width, box.height);
                piece->setPosition(isRight ? _width - box.x : box.x, isLow ? _height - box.y : box.y);
                // Turns the sign of the scale that setSize has left, so it has to come after it.
                if (isRight) piece->setScaleX(-piece->scaleX());
                if (isLow) piece->setScaleY(-piece->scaleY());
            }
    }

    const Atlas* _atlas;
    double _width, _height;
    Group* _group;
};

}  // namespace

Group* TiledFrame::create(const Atlas* commonAtlas, double width, double height) {
    return Frame(commonAtlas, width, height).draw();
}

std::vector<double> TiledFrame::tileLengths(double length, double tile) {
    const int count = static_cast<int>(length / tile);
    if (count < 1) return {};
    std::vector<double> lengths(count, tile);
    const double left = length - count * tile;
    // With tiles of 100, 350 gives 100, 150, 100, and 450 gives 100, 100, 50, 100, 100. 430 gives
    // 100, 130, 100, 100, as 30 is too small for a piece of its own.
    if (count % 2 == 0 && left > SMALLEST_GAP)
        lengths.insert(lengths.begin() + count / 2, left);
    else
        lengths[(count - 1) / 2] += left;
    return lengths;
}

}  // namespace game
