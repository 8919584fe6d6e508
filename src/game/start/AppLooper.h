#pragma once
#include "game/kit/views/Controller.h"

namespace game {

class Screen;

/// Steps the current screen, 60 times a second.
class AppLooper : public Controller {
public:
    void init() { start(); }
    void start();
    void stop();

    /// From now on the screen manager's current screen is stepped.
    void onNewScreenAdded();
    /// The curtain has closed: nothing is stepped until the next screen.
    void destroyCurrentScreen() { _screen = nullptr; }

private:
    void onStep();

    Ref<Screen> _screen;
};

}  // namespace game
