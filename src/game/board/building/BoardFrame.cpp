#include "game/board/building/BoardFrame.h"

#include "game/app/Application.h"
#include "game/board/names/common.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

constexpr double F_SIZE = 16;

/// One side of a cell, and the corner at which it ends on the way round. All is told for the left side and
/// the upper left corner, from the cell's middle, and then turned.
struct FrameSide {
    Cell cell;
    int quarterTurns;

    Cell neighbour(int down, int right) const {
        for (int turn = 0; turn < quarterTurns; ++turn) down = std::exchange(right, -down);
        return cell + Cell{down, right};
    }

    Image* picture(PictureName name, double x, double y, int ownTurns = 0) const {
        for (int turn = 0; turn < quarterTurns; ++turn) y = std::exchange(x, -y);
        const Point middle = centerOf(cell);
        return ImageUtil::createNewImage(
            app()->commonAtlas, name,
            {.x = middle.x + x, .y = middle.y + y, .rotation = 90.0 * (quarterTurns + ownTurns)});
    }
};

}  // namespace

void drawBoardFrame(const BackMatrix& cells, MeshBatch& batch) {
    const double edge = -blockSize() / 2;
    const auto bake = [&](const Image* picture) {
        if (batch.canAdd(*picture)) batch.add(*picture);
    };
    // The inner corners come last, because they lie over the ends of two edges.
    for (const bool isHole : {false, true})
        for (Cell cell : cells.cells())
            for (int turns = 0; turns < 4 && cells.hasValue(cell) != isHole; ++turns) {
                const FrameSide side{cell, turns};
                const bool hasLeft = cells.hasValue(side.neighbour(0, -1));
                const bool hasUpper = cells.hasValue(side.neighbour(-1, 0));
                if (isHole && hasLeft && hasUpper)
                    bake(side.picture(common::frame3, edge, edge + F_SIZE, -1));
                if (isHole || hasLeft) continue;
                Image* line = side.picture(common::frame1, edge - F_SIZE, edge);
                line->setScaleY(blockSize() / line->bounds(line).height);
                bake(line);
                if (!hasUpper && !cells.hasValue(side.neighbour(-1, -1)))
                    bake(side.picture(common::frame2, edge - F_SIZE, edge - F_SIZE));
            }
}

}  // namespace game
