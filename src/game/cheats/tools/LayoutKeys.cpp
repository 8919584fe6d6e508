/*
 * Turns key codes into small changes of the object that LayoutHelper holds. press() first updates
 * the mode and the step sizes, which stay for later presses, and then applies the pivot or arrow
 * keys to the object. Mode and steps can thus be chosen before there is an object.
 */
#include "game/cheats/tools/LayoutKeys.h"

#include "engine/scene/Node.h"
#include "game/kit/device/DeviceAdapt.h"
#include "game/kit/tools/LayoutHelper.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

namespace {

constexpr int F1 = 112, F3 = 114, KEYPAD_0 = 96, KEYPAD_9 = 105;
constexpr int LEFT = 37, UP = 38, RIGHT = 39, DOWN = 40;
constexpr double FULL_SCALE = 4;  // at which a unit is a pixel

bool isBetween(int code, int first, int last) { return first <= code && code <= last; }

/// 7 is the upper left corner, 3 the lower right one, and 0 the object's own origin.
void setPivot(Node& object, int digit) {
    // The keypad counts from the bottom row up, so the rows are turned round: 7 gives column 0 and
    // row 0, 5 gives 1 and 1, 3 gives 2 and 2. The casts need Align to count from left to right
    // and from top to bottom in the same way.
    if (digit == 0) return object.setPivot(0, 0);
    const int column = (digit - 1) % 3, row = 2 - (digit - 1) / 3;
    object.alignPivot(static_cast<Align>(column), static_cast<Align>(row));
}

}  // namespace

void LayoutKeys::press(int code) {
    // The first preset moves by one pixel: at a scale factor of 2 that is 4 / 2 = 2 units.
    const Steps presets[] = {
        {FULL_SCALE / DeviceAdapt::scaleFactor(), 1.01, 5}, {10, 1.05, 10}, {50, 1.1, 15}, {100, 1.5, 30}};
    // Mode must keep the order of the keys, because F1 becomes 0, F2 becomes 1 and F3 becomes 2.
    if (isBetween(code, F1, F3)) _mode = static_cast<Mode>(code - F1);
    if (isBetween(code, '1', '4')) _steps = presets[code - '1'];
    Node* object = LayoutHelper::objectToOperate();
    if (!object) return;
    if (isBetween(code, KEYPAD_0, KEYPAD_9)) setPivot(*object, code - KEYPAD_0);
    if (isBetween(code, LEFT, DOWN)) arrow(*object, code);
}

void LayoutKeys::arrow(Node& object, int code) const {
    const bool isBack = code == LEFT || code == UP;
    if (_mode == MOVE) move(object, code);
    if (_mode == SCALE) scale(object, code);
    if (_mode == ROTATE)
        object.setRotation(object.rotation() + toRadians(isBack ? -_steps.degrees : _steps.degrees));
}

void LayoutKeys::move(Node& object, int code) const {
    // The y axis points down, so up is a step back just as left is.
    const double by = code == LEFT || code == UP ? -_steps.units : _steps.units;
    if (code == LEFT || code == RIGHT)
        object.setX(object.x() + by);
    else
        object.setY(object.y() + by);
}

/// Across by units, up and down by a factor, of which two decimals count. The shape stays.
void LayoutKeys::scale(Node& object, int code) const {
    if (code == LEFT || code == RIGHT) {
        object.setWidth(object.width() + (code == LEFT ? -_steps.units : _steps.units));
        // Setting the width has changed the scale across only. Taking it for both directions keeps
        // the shape.
        object.setScale(object.scaleX());
        return;
    }
    const double scale = code == UP ? object.scaleX() * _steps.factor : object.scaleX() / _steps.factor;
    // Cuts and doesn't round: with the factor 1.05, a scale of 1.05 becomes 1.1025 and then 1.1.
    // One step down from there gives 1.04, so up and down don't cancel out exactly.
    object.setScale(std::trunc(scale * 100) / 100);
}

}  // namespace game
