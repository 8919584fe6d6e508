#pragma once
#include <climits>
#include <span>

#include "game/board/BoardElement.h"

namespace game {

/// One crumb of a burst, as it lies in its cell.
struct Crumb {
    PictureName image;
    Point offset;
    double scaleX, scaleY;
    int crowd = INT_MAX;  // it is left out when so many are in the air
};

/// A crumb of snow or chocolate that hops up and tumbles off the screen.
class BackTrace : public BoardElement {
public:
    static constexpr double GRAVITY = 1.2;

    static void scatter(std::span<const Crumb> crumbs, Cell cell);

    BackTrace(const Crumb& crumb, Point middle) : _crumb(crumb), _middle(middle) {}

    void step() override;

protected:
    void build() override;

private:
    Crumb _crumb;
    Point _middle, _speed;
    double _spin = 0;
};

}  // namespace game
