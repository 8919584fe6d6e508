/*
 * Throws up the fragments of something broken and lets them fall until they are below the screen.
 * `scatter()` picks a heap by its `Rubble`, and makes a `Debris` from each fragment's picture, its
 * place and the heap's toss. `build()` then draws the angle, speed and spin by chance, and
 * `step()` moves the fragment. They share `turn.backTraceCount`, the number of fragments in the
 * air, which `scatter()` holds against the limit of each fragment.
 */
#include "game/board/effects/Debris.h"

#include <climits>

#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/effects/names/common.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"

namespace game {
namespace {

struct Fragment {
    PictureName picture;
    Point place;          // from the middle of the cell
    Point scale = {};     // without one: any from 1 to 2
    int limit = INT_MAX;  // it is left out while so many others are in the air
};

struct Heap {
    std::span<const Fragment> fragments;
    Debris::Toss toss;
    bool isWhole = false;  // its fragments start as they lay: upright, and placed by their corners
};

constexpr Fragment LOCK_SPLINTERS[] = {{common::lock_e2, {-46, -82}},
                                       {common::lock_e2, {-22, -26}},
                                       {common::lock_e2, {48, -70}},
                                       {common::lock_e2, {-74, -46}},
                                       {common::lock_e2, {32, 16}}};
constexpr Fragment LOCK_PANES[] = {{common::lockPart1, {-82, -78}, {2, 2}},
                                   {common::lockPart2, {-28, -80}, {2, 2}},
                                   {common::lockPart3, {-80, 10}, {2, 2}},
                                   {common::lockPart4, {-8, -34}, {2, 2}}};
// The limits thin out the snow when much breaks at once: with 25 fragments in the air, the last
// two are left out and the other five still fly.
constexpr Fragment SNOW_CLODS[] = {
    {common::snow2_e2, {-44, -52}, {1.6, 2}},     {common::snow2_e2, {-54, -24}, {2, 2}},
    {common::snow2_e2, {50, -46}, {2, 1}, 40},    {common::snow2_e2, {42, 38}, {1.6, 2}, 40},
    {common::snow2_e1, {12, -32}, {2, 2}, 30},    {common::snow2_e1, {-34, 34}, {2.68, 2.9}, 20},
    {common::snow2_e1, {6, 74}, {1.68, 1.68}, 20}};
// The negative scale of the last crumb mirrors its picture.
constexpr Fragment CHOCOLATE_CRUMBS[] = {{common::choco_particle_1, {-76, -80}, {2, 2}},
                                         {common::choco_particle_2, {2, -80}, {2, 2}},
                                         {common::choco_particle_3, {-54, -32}, {2, 2}},
                                         {common::choco_particle_1, {-80, 18}, {2, 2}},
                                         {common::choco_particle_1, {76, -12}, {-2, 2}}};
constexpr Fragment ROCK_SPLINTERS[] = {{common::rock3_e1, {-72, -60}}, {common::rock3_e2, {-22, -72}},
                                       {common::rock3_e1, {16, -60}},  {common::rock3_e3, {-20, 28}},
                                       {common::rock3_e3, {44, -14}},  {common::rock3_e2, {-56, 26}}};

/// In the order of `Rubble`.
constexpr Heap HEAPS[] = {{LOCK_SPLINTERS, Debris::SPLINTER},
                          {LOCK_PANES, Debris::SPLINTER, true},
                          {SNOW_CLODS, Debris::CRUMB},
                          {CHOCOLATE_CRUMBS, Debris::CRUMB},
                          {ROCK_SPLINTERS, Debris::SPLINTER}};

Image* pictureOf(const Fragment& fragment, const Heap& heap, const Atlas* atlas) {
    Chance& chance = loc()->showChance;
    // One draw serves both axes, so the picture keeps its proportions.
    const Point natural = fragment.scale == Point{} ? Point{1, 1} * (1 + chance.real()) : fragment.scale;
    const Point scale = natural * loc()->blockScale;
    Image* image = ImageUtil::createNewImage(atlas, fragment.picture, {.scaleX = scale.x, .scaleY = scale.y});
    // A whole heap keeps its corner pivots and gets no rotation, because its places are those of
    // the corners. Other fragments are centred first, so that they turn about their middle.
    if (!heap.isWhole) {
        image->alignPivot();
        image->setRotation(toRadians(chance.between(0, 360)));
    }
    return image;
}

}  // namespace

void Debris::scatter(Rubble rubble, Point center) {
    if (!loc() || !hasShow()) return;
    // The value of the enum is the index, so a new `Rubble` needs its heap at the same position.
    const Heap& heap = HEAPS[static_cast<int>(rubble)];
    for (const Fragment& fragment : heap.fragments)
        if (loc()->turn.backTraceCount < fragment.limit)
            make<Debris>(pictureOf(fragment, heap, commonAtlas()),
                         center + fragment.place * loc()->blockScale, heap.toss);
}

void Debris::build() {
    BoardElement::build();
    createContent(loc()->layers->effect, _place);
    addChild(_picture);

    Chance& chance = loc()->showChance;
    // Angle 0 is straight up, as y grows downwards. At 30 degrees and speed 10 the velocity is
    // about (5, -8.7).
    const double angle = toRadians(chance.between(-_toss.spread, _toss.spread));
    _velocity = Point{std::sin(angle), -std::cos(angle)} * chance.between(_toss.minSpeed, _toss.maxSpeed);
    // A toss with `maxSpin` 0, such as `SPLINTER`, keeps the angle it started with.
    _spin = toRadians(chance.between(-_toss.maxSpin, _toss.maxSpin));
    // `step()` takes this back right before `destroy()`. The two must stay paired, or the count
    // drifts and fragments with a limit are wrongly left out or let through.
    ++loc()->turn.backTraceCount;
    startStepping();
}

void Debris::step() {
    // Gravity acts before the move: thrown straight up at 10 with gravity 1.5, a fragment rises
    // 8.5 in the first step and begins to fall in the seventh.
    _velocity.y += _toss.gravity;
    _place = _place + _velocity;
    content()->setPosition(_place);
    content()->setRotation(content()->rotation() + _spin);
    // Only the lower edge ends the flight, as gravity brings every fragment there in the end. The
    // extra block lets the picture leave the screen completely.
    if (loc()->toScreen(_place).y < DeviceInfo::stageHeight() + loc()->blockSize) return;
    --loc()->turn.backTraceCount;
    destroy();
}

}  // namespace game
