/*
 * Surrounds a cell with sparks that grow, turn and shrink in an endless cycle. `build()` makes a
 * spark for each place of the frame and starts it in that place's phase. `step()` then moves every
 * spark on and draws it between two neighbouring poses.
 */
#include "game/board/effects/HintFrame.h"

#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/effects/names/common.h"
#include "game/kit/tools/MathUtils.h"

namespace game {
namespace {

struct SparkPlace {
    double x, y, alpha, scale, rotation;  // from the cell's upper left corner
    int phase;
};

// clang-format off
constexpr SparkPlace SPARK_PLACES[] = {
    // Below
    {152, 150, .49, 1.18, 180, 1}, {134, 152, 1, .9, 180, 1}, {114, 150, 1, 2, 180, 1},
    {92, 146, .49, .9, 180, 3}, {78, 154, .49, 1.3, 180, 3}, {60, 160, 1, .9, 180, 3},
    {40, 152, 1, 1.8, 180, 3}, {12, 150, 1, .9, 180, 3},
    // Left
    {2, 130, .49, .96, 90, 2}, {2, 112, 1, .9, 90, 2}, {12, 94, 1, .76, 90, 2}, {4, 80, .49, .9, 90, 2},
    {-4, 56, 1, 1.4, 90, 3}, {4, 44, 1, .9, 90, 1}, {2, 16, 1, 1.24, 90, 1},
    // Above
    {22, 4, .49, 1.28, 0, 1}, {38, 8, 1, .9, 0, 3}, {60, 2, 1, 1.8, 0, 3}, {80, 8, .49, .9, 0, 2},
    {96, 0, 1, 1.38, 0, 2}, {112, 4, 1, .9, 0, 2}, {134, 0, .49, 1.28, 0, 2}, {154, 2, 1, .9, 0, 2},
    // Right: only a closed frame has these.
    {152, 130, .49, .96, 90, 2}, {152, 112, 1, .9, 90, 2}, {150, 92, 1, 1.24, -90, 1},
    {154, 62, 1, .9, -90, 1}, {146, 50, 1, 1.41, -90, 3}, {152, 28, .49, .9, -90, 2},
    {160, 12, 1, .768, -90, 2}};
// clang-format on
constexpr size_t SPARKS_OF_OPEN_FRAME = 23;

/// A spark grows while it turns, shrinks fast, and begins again. Each phase leads to the pose of the next.
struct SparkPose {
    // `steps` is the time from this pose to the next.
    double scale, rotation, steps;
};
constexpr SparkPose SPARK_POSES[] = {{.18, 0, 10}, {.798, 15, 12}, {.9, 30, 8}, {.97, 40, 5}, {.18, 70, 0}};
// The last pose is only led to, so five poses make four phases and `phase + 1` stays inside the
// table. The jump from its 70 degrees back to 0 comes when the spark is smallest.
constexpr int SPARK_PHASES = std::size(SPARK_POSES) - 1;

}  // namespace

void HintFrame::build() {
    BoardElement::build();
    createContent(loc()->layers->effect, loc()->centerOf(_cell));
    if (!hasShow()) return;

    // The first 23 places (8 below, 7 left, 8 above) leave the right side open, and the content is
    // turned from there to the side wanted.
    const bool isOpen = _openSide != Direction::ALL;
    const int quarterTurns = static_cast<int>(_openSide) - static_cast<int>(Direction::RIGHT);
    if (isOpen) content()->setRotation(toRadians(90 * quarterTurns));
    for (const SparkPlace& place :
         std::span(SPARK_PLACES, isOpen ? SPARKS_OF_OPEN_FRAME : std::size(SPARK_PLACES))) {
        // From the corner to the middle of the cell, about which the frame turns: (152, 150)
        // becomes (72, 70).
        Image* image = addPicture(common::hint_e2, {place.x - 80, place.y - 80});
        image->setAlpha(place.alpha);
        // The picture's own scale is kept here because `draw()` overwrites it.
        Spark& spark = _sparks.emplace_back(Spark{image, place.scale * image->scale(), place.rotation, 0});
        spark.enter(place.phase);
        spark.draw();
    }
    startStepping();
}

void HintFrame::step() {
    for (Spark& spark : _sparks) {
        // The phase changes before drawing, so `time / length` never exceeds 1. The shortest phase
        // has 5 steps, less 2 by chance, so `length` is never 0.
        if (++spark.time > spark.length) spark.enter((spark.phase + 1) % SPARK_PHASES);
        spark.draw();
    }
}

/// A little chance keeps the sparks out of step.
void HintFrame::Spark::enter(int newPhase) {
    phase = newPhase;
    time = 0;
    length = SPARK_POSES[phase].steps + loc()->showChance.between(-2, 2);
}

void HintFrame::Spark::draw() const {
    const SparkPose &from = SPARK_POSES[phase], &to = SPARK_POSES[phase + 1];
    // Halfway through phase 1 the scale is .849 and the turn 22.5 degrees, on top of the spark's
    // own.
    image->setScale(scale * std::lerp(from.scale, to.scale, time / length));
    image->setRotation(toRadians(rotation + std::lerp(from.rotation, to.rotation, time / length)));
}

}  // namespace game
