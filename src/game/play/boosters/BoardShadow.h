#pragma once
#include <functional>

#include "engine/scene/Group.h"
#include "game/app/Framework.h"
#include "game/board/Cell.h"

namespace game {

/// Darkens the screen but for some cells of the board, and swallows the touches on all that is dark.
class BoardShadow : public Group {
public:
    /// A band of that height under the board is lit, too.
    explicit BoardShadow(std::function<bool(Cell)> isLit, double litBand = 0)
        : _isLit(std::move(isLit)), _litBand(litBand) {}

    /// On the screen.
    static double boardBottom();

protected:
    void build() override;

private:
    void darken(Point from, Point to);

    std::function<bool(Cell)> _isLit;
    double _litBand;
};

}  // namespace game
