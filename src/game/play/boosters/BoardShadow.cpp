#include "game/play/boosters/BoardShadow.h"

#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"

namespace game {

namespace {

Point cornerOf(Cell cell) { return loc()->toScreen(Point{1. * cell.j, 1. * cell.i} * loc()->blockSize); }

}  // namespace

double BoardShadow::boardBottom() { return cornerOf({loc()->tileMatrix.rowCount(), 0}).y; }

void BoardShadow::build() {
    const TileMatrix& cells = loc()->tileMatrix;
    const Point screen{DeviceInfo::stageWidth(), DeviceInfo::stageHeight()};
    const Point first = cornerOf({0, 0}),
                last = cornerOf({cells.rowCount(), cells.colCount()}) + Point{0, _litBand};
    darken({0, 0}, {screen.x, first.y});
    darken({0, first.y}, {first.x, last.y});
    darken({last.x, first.y}, {screen.x, last.y});
    darken({0, last.y}, screen);
    for (const Cell cell : cells.cells())
        if (!_isLit(cell)) darken(cornerOf(cell), cornerOf(cell + Cell{1, 1}));
}

void BoardShadow::darken(Point from, Point to) {
    Image* dark = addChild(ImageUtil::createNewImage(app()->uiAtlas, ui::blackBackReal, {.touchable = true}));
    dark->setAlpha(0.74);
    dark->setPosition(from);
    dark->setSize(std::max(0.0, to.x - from.x), std::max(0.0, to.y - from.y));
}

}  // namespace game
