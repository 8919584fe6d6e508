#pragma once
#include "game/kit/views/View.h"
#include "game/kit/views/motion/SnowFlake.h"

namespace game {

/// Snow over a screen, which steps it and puts its content where it should fall.
class SnowManager : public View {
public:
    explicit SnowManager(int starSnow = 48) : _count(starSnow) {}

    std::vector<SnowFlake> snowflakes;  // from the back to the front

    void step() override;
    void changeSnowSpeed(double mult);
    void pause(bool isPaused) { _isPaused = isPaused; }

protected:
    void build() override;

private:
    int _count;
    bool _isPaused = false;
};

}  // namespace game
