#pragma once
#include "engine/scene/Group.h"
#include "game/app/Framework.h"

namespace game {

class Screen;

/// What all buttons have in common. A finger that lifts near the place where it came down has tapped,
/// wherever the button is by then; farther away it has dragged something. Of all taps on a screen one acts at
/// a time.
class Pressable : public Group {
public:
    /// A touch that ends so many units from its start, or farther, is no tap.
    static constexpr double MIN_DISTANCE = 100;

    /// Off, it takes no notice of fingers and springs back if it is held; it looks as before.
    void setEnabled(bool isEnabled);
    bool enabled() const { return _isEnabled; }

    /// Takes touches, as every new button does; or takes none, and springs back if it is held.
    void addListener();
    void removeListener();
    bool isPressed() const { return _isPressed; }

protected:
    virtual void press() = 0;
    virtual void release() = 0;
    virtual void tap() = 0;

    virtual void onTouched(Object* sender, const Touch& touch);
    void letGo();

    /// Nothing before the first screen.
    static Screen* screen();
    /// Keeps the next taps on the screen from acting. False when that was done just before, for another tap.
    static bool lockScreen();

private:
    bool _isPressed = false, _isEnabled = true;
};

}  // namespace game
