/*
 * Plays the flight of a launched rocket and its end, all in the gameMenu layer. build starts a two
 * second tween along a random path, and step follows that movement to turn the rocket and leave
 * smoke. When the tween completes, burst makes one explosion and a spark for each entry of the
 * table, then destroys the rocket. Smoke, explosion and sparks each end their own lives. Random
 * numbers come from showChance.
 */
#include "game/board/obstacles/large/FlyingFirecracker.h"

#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/pieces/names/common.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/tools/MathUtils.h"
#include "game/names/Sounds.h"

namespace game {
namespace {

// Maps a draw onto the range: 0.25 between -20 and 20 gives -10.
double somewhere(double low, double high) { return low + (high - low) * loc()->showChance.real(); }

class FirecrackerSmoke : public BoardElement {
public:
    explicit FirecrackerSmoke(Point place) : _place(place) {}

protected:
    void build() override {
        BoardElement::build();
        createContent(loc()->layers->gameMenu, _place + Point{somewhere(-20, 20), somewhere(-20, 20)});
        addPicture(common::firerverk_e2);
        // Fading and growing belong to one tween, and its completion destroys the puff.
        tween(_content, 0.5).to(ALPHA, 0).to(SCALE, 2).onComplete(on<&FirecrackerSmoke::destroy>(this));
    }

private:
    Point _place;
};

class FirecrackerExplosion : public BoardElement {
public:
    explicit FirecrackerExplosion(Point place) : _place(place) {}

protected:
    void build() override {
        BoardElement::build();
        createContent(loc()->layers->gameMenu, _place);
        playSound(FireworkExplS);
        playMovie(common::firerverk, {.scale = 1.2});
        // The explosion lives as long as its movie, timed by the movie's length.
        after(lengthOf(common::firerverk), on<&FirecrackerExplosion::destroy>(this));
    }

private:
    Point _place;
};

struct RocketSpark {
    Point offset;
    double degrees;  // against the clock, from the right
    uint32_t tint;
};

constexpr RocketSpark ROCKET_SPARKS[] = {
    {{-32, -55}, 90, 0x0082C2},   {{-8, -48}, 60, 0xFF00FF},    {{2, -32}, 30, 0xFFFF00},
    {{4, -8}, 0, 0xFFAD00},       {{-4, -6}, -30, 0x0084FF},    {{-30, 6}, -100, 0xFF0000},
    {{-42, -6}, -130, 0xFF00FF},  {{-40, -24}, -180, 0xFFFF00}, {{-32, -38}, 150, 0x04DB82},
    {{-40, -24}, -180, 0xFFFF00}, {{-40, -24}, 130, 0x33CCCC}};

/// A spark is thrown out of the burst, and falls off the screen.
class FirecrackerTrace : public BoardElement {
public:
    FirecrackerTrace(Point burst, const RocketSpark& spark) : _burst(burst), _spark(spark) {}

    void step() override {
        // Speed changes by 0.3 a step: a spark thrown straight up at 12 stands still after 40
        // steps, then falls.
        _velocity.y += GRAVITY;
        _content->setPosition(_content->position() + _velocity);
        _content->setRotation(_content->rotation() + _spin);
        // Only the lower edge is tested. A spark that leaves by a side or the top goes on until
        // gravity has brought it below the stage.
        shouldDestroy = _content->y() > DeviceInfo::stageHeight();
    }

protected:
    void build() override {
        BoardElement::build();
        createContent(loc()->layers->gameMenu, _burst + _spark.offset * blockScale());
        addPicture(common::firerverk_e4, {.scale = 2.2})->setColor(_spark.tint);
        const Turn turn = turnBy(toRadians(_spark.degrees));
        // Screen y grows downwards, so the sine is negated: 90 degrees gives {0, -1}, straight up.
        _velocity = Point{turn.cosine, -turn.sine} * somewhere(10, 15);
        _spin = somewhere(-0.1, 0.1);
        startStepping();
    }

private:
    static constexpr double GRAVITY = 0.3;

    Point _burst, _velocity;
    // Kept as a reference, which holds because the table of sparks lasts as long as the program.
    const RocketSpark& _spark;
    double _spin = 0;
};

}  // namespace

void FlyingFirecracker::build() {
    BoardElement::build();
    createContent(loc()->layers->gameMenu, _last);
    addPicture(common::firecracker);
    _content->setRotation(toRadians(_degrees));
    tween(_content, 0.5).to(SCALE, 1.2);
    // _last is still the launch point here, so choosePath starts from it and the first step
    // measures its way from it.
    tween(_content, 2).along(choosePath()).ease("linear").onComplete(on<&FlyingFirecracker::burst>(this));
    startStepping();
}

/// Straight ahead at first, then down the left side or up the right one, and to somewhere near the middle.
Path FlyingFirecracker::choosePath() const {
    const double cell = blockSize();
    const Point middle = {DeviceInfo::stageWidth() / 2, DeviceInfo::stageHeight() / 2};
    const double side = loc()->showChance.coin() ? 1 : -1;
    // With a cell of 100 and a middle x of 500, direction 1 gives 600 to 900 and direction -1
    // gives 100 to 400. Each call draws anew, so the two side points differ.
    const auto aside = [&](double direction) { return middle.x + direction * somewhere(cell, 4 * cell); };
    const Turn nose = turnBy(toRadians(_degrees));
    return Path({_last + Point{nose.cosine, nose.sine} * (2 * cell),
                 {aside(side), aside(side)},
                 {aside(side), aside(-side)},
                 middle + Point{somewhere(-600, 600), somewhere(-600, 600)}});
}

void FlyingFirecracker::step() {
    const Point way = _content->position() - _last;
    _last = _content->position();
    // Without movement the old angle stays; atan2(0, 0) would swing the nose to the right.
    if (way != Point{}) _content->setRotation(std::atan2(way.y, way.x));
    show<FirecrackerSmoke>(_last);
    // The new smoke went into the same layer, so the rocket is added again to lie in front of it.
    _content->parent()->addChild(_content);
}

void FlyingFirecracker::burst() {
    show<FirecrackerExplosion>(_content->position());
    // The sparks read the position from _content, so they are made before destroy.
    for (const RocketSpark& spark : ROCKET_SPARKS) show<FirecrackerTrace>(_content->position(), spark);
    destroy();
}

}  // namespace game
