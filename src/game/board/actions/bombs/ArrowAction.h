#pragma once
#include <optional>

#include "engine/scene/Geometry.h"
#include "game/board/MatchData.h"
#include "game/board/actions/TileAction.h"

namespace game {

/// A line clear: an arrow runs to the edge of the board, and hits each piece as it passes its middle. Nothing
/// stops it.
class ArrowAction : public TileAction {
public:
    struct Line {
        Cell from;  // the first cell that it hits
        Direction direction;
        MatchType matchType;
        /// It glides from there to its first cell before it begins.
        std::optional<Point> glidesFrom = {};
        double lead = 0;  // in cells: how far ahead of that one's middle it stands then
    };

    /// Queues one, and starts it.
    static void send(const Line& line);

    explicit ArrowAction(const Line& line) : _line(line) {}

private:
    void doAction() override;
    void run();
    void hit(Tile* tile, Cell cell);
    /// From the start until it is beyond a place, which lies so many cells from the middle of the first.
    double timeToPass(double cells) const;
    int cellCount() const;

    Line _line;
};

}  // namespace game
