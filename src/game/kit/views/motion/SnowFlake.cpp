/*
 * Gives a flake a random place, size and speed within its layer's limits, then moves it by a fixed
 * way and the wind in each step.
 */
#include "game/kit/views/motion/SnowFlake.h"

#include "game/app/Application.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/gate.h"

namespace game {

namespace {

constexpr double SNOW_SPEED_MULTIPLIER = 0.75;
constexpr double TOP = -32;

struct Kind {
    int minScale, maxScale;  // in percent
    double alpha;
    int minSpeed, maxSpeed;  // units in a step
    bool isTurning;
};
constexpr Kind KINDS[] = {{20, 30, 0.4, 3, 4, false}, {40, 60, 0.7, 4, 6, true}, {70, 80, 1, 7, 9, true}};

double anyX() { return MathUtils::getRandomInt(0, DeviceInfo::stageWidth()); }

/// In tenths of a degree.
int randomTurn() {
    return MathUtils::getRandomInt(0, 1) == 1 ? MathUtils::getRandomInt(10, 20)
                                              : MathUtils::getRandomInt(-20, -10);
}

}  // namespace

SnowFlake::SnowFlake(int layerNum) : _image(ImageUtil::createNewImage(app()->gateAtlas, gate::snowflake)) {
    // The layer must be from 1 to 3, or this reads outside the table.
    const Kind& kind = KINDS[layerNum - 1];
    _image->alignPivot();
    _image->setPosition(anyX(), MathUtils::getRandomInt(TOP, DeviceInfo::stageHeight()));
    _image->setScale(MathUtils::getRandomInt(kind.minScale, kind.maxScale) * 0.01);
    _image->setAlpha(kind.alpha);
    // One to two degrees a step, either way round.
    if (kind.isTurning) _rotSpeed = toRadians(randomTurn() * 0.1);

    // Whole units: in the back layer 4 * 0.75 gives 3, and 3 * 0.75 = 2.25 gives 2.
    const int speed = toInt32(MathUtils::getRandomInt(kind.minSpeed, kind.maxSpeed) * SNOW_SPEED_MULTIPLIER);
    // From -110 to -70 degrees. The sine is negative there, so `dy` comes out positive, which is
    // down; sideways goes at most about a third of the speed.
    const double direction = toRadians(180 - MathUtils::getRandomInt(250, 290));
    dx = speed * std::cos(direction);
    dy = -speed * std::sin(direction);
}

void SnowFlake::step(double windPower) {
    // Wind moves large flakes farther: a power of 2 adds 1.6 at scale 0.8, but 0.4 at scale 0.2.
    _image->setPosition(_image->x() + dx + windPower * _image->scale(), _image->y() + dy);
    _image->setRotation(_image->rotation() + _rotSpeed);
    // Above the screen doesn't count, since flakes begin there.
    const bool hasLeft =
        _image->y() > DeviceInfo::stageHeight() || _image->x() > DeviceInfo::stageWidth() || _image->x() < 0;
    if (hasLeft) _image->setPosition(anyX(), TOP);
}

}  // namespace game
