#include "game/kit/views/motion/SnowManager.h"

#include "game/app/Application.h"

namespace game {

namespace {

/// Percent of the flakes at the back and in the middle; the others are in front.
constexpr int PROBABILITY[] = {40, 35};

}  // namespace

void SnowManager::build() {
    View::build();
    createContent();
    const int back = PROBABILITY[0] * _count / 100, middle = PROBABILITY[1] * _count / 100;
    for (int i = 0; i < _count; ++i) {
        snowflakes.emplace_back(i < back ? 1 : i < back + middle ? 2 : 3);
        addChild(snowflakes.back().content());
    }
}

void SnowManager::step() {
    if (_isPaused) return;
    for (SnowFlake& flake : snowflakes) flake.step(app()->windPower);
}

void SnowManager::changeSnowSpeed(double mult) {
    for (SnowFlake& flake : snowflakes) {
        flake.dx *= mult;
        flake.dy *= mult;
    }
}

}  // namespace game
