#include "game/kit/buttons/Pressable.h"

#include "engine/input/Touch.h"
#include "game/app/Application.h"
#include "game/kit/buttons/LockableGroup.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

void Pressable::addListener() { touched().addListener(on<&Pressable::onTouched>(this)); }

void Pressable::removeListener() {
    touched().removeListener(on<&Pressable::onTouched>(this));
    letGo();
}

void Pressable::setEnabled(bool isEnabled) {
    _isEnabled = isEnabled;
    if (!isEnabled) letGo();
}

void Pressable::onTouched(Object*, const Touch& touch) {
    if (!_isEnabled) return;
    if (touch.phase == TouchPhase::BEGAN) {
        press();
        _isPressed = true;
    } else if (touch.phase == TouchPhase::ENDED && _isPressed) {
        letGo();
        if (LockableGroup::isLockedAround(this)) return;
        if ((touch.position - touch.start).length() < MIN_DISTANCE) tap();
    }
}

void Pressable::letGo() {
    if (!_isPressed) return;
    release();
    _isPressed = false;
}

Screen* Pressable::screen() { return app()->screenManager->currentScreen; }

bool Pressable::lockScreen() {
    if (!screen()) return true;
    if (screen()->isTouchLocked()) return false;
    screen()->lockTouch();
    return true;
}

}  // namespace game
