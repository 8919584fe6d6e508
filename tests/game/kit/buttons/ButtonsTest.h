#pragma once
#include "game/kit/screens/Screen.h"
#include "game/kit/screens/ScreenManager.h"
#include "tests/support/ViewsTest.h"

namespace game {

/// A stage with fingers, for buttons that stand at 500 500. There is no screen until `openScreen`.
class ButtonsTest : public ViewsTest {
protected:
    using ViewsTest::ViewsTest;

    void openScreen() {
        screen = make<Screen>();
        app()->screenManager->currentScreen = screen;
    }
    void stepScreen(int steps) {
        for (; steps > 0; --steps) screen->step();
    }

    void tap(double x = 500, double y = 500, double dragX = 0) {
        press(x, y);
        lift(x + dragX, y);
    }

    static auto count(int& number) {
        return always([&number] { ++number; });
    }

    Ref<Screen> screen;
};

}  // namespace game
