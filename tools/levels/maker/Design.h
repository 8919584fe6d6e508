#pragma once
#include "tools/levels/maker/Templates.h"

namespace levels {

/// One shape, one leading motif and perhaps a supporting one, laid over each other.
struct Design {
    static constexpr int LEAST_PRESSURE = -1, MOST_PRESSURE = 3;

    /// More pressure means more layers and higher counts. Moves and stars are still to be fitted.
    LevelData toLevel(int levelNum, int colorCount, int pressure) const;
    bool isValid() const;

    const Shape* shape;
    const Stencil *lead, *support;
    Layout layout;
    bool wantsColorGoal = false;
    int currency = 0;  // a colour that is a goal whatever the others are
};

}  // namespace levels
