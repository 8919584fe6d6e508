#pragma once
#include "game/kit/views/Controller.h"

namespace game {

/// Steps the current screen, 60 times a second.
class AppLooper : public Controller {
public:
    void init() { start(); }
    void start();
    void stop();

private:
    void onStep();
};

}  // namespace game
