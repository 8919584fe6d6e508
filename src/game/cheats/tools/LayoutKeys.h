#pragma once
#include "game/app/Framework.h"

namespace game {

/// Places an object by hand. F1 to F3 choose whether the arrows move, scale or turn what LayoutHelper holds;
/// 1 to 4 choose how far; the digits of the keypad put its pivot where they lie.
class LayoutKeys {
public:
    void press(int code);

private:
    void arrow(Node& object, int code) const;
    void move(Node& object, int code) const;
    void scale(Node& object, int code) const;

    struct Steps {
        double units = 10, factor = 1.05, degrees = 15;
    };

    enum Mode { MOVE, SCALE, ROTATE } _mode = MOVE;
    Steps _steps;
};

}  // namespace game
