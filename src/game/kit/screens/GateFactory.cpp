/*
 * Picks a random tip movie that suits the highest level done. The level selects a row of
 * `LESSONS`, then a pool is drawn from that row, and last a movie from that pool.
 */
#include "game/kit/screens/GateFactory.h"

#include <span>

#include "game/kit/tools/MathUtils.h"
#include "game/names/gate.h"

namespace game {

namespace {

using Pool = std::span<const MovieName>;

// The doubled entry gets two of four draws from this pool.
constexpr MovieName BOMB[] = {gate::gateTips1Mc, gate::gateTips6Mc, gate::gateTips7Mc, gate::gateTips7Mc};
constexpr MovieName CROSS[] = {gate::gateTips2Mc, gate::gateTips3Mc,  gate::gateTips9Mc,
                               gate::gateTips4Mc, gate::gateTips10Mc, gate::gateTips11Mc};
constexpr MovieName COLOR[] = {gate::gateTips5Mc, gate::gateTips12Mc, gate::gateTips13Mc};
constexpr MovieName COMBINATION[] = {gate::gateTips14Mc, gate::gateTips15Mc, gate::gateTips17Mc,
                                     gate::gateTips18Mc, gate::gateTips19Mc};
constexpr MovieName MITTEN[] = {gate::gateTips16Mc};

/// What a player of these levels may be shown; what stands here twice comes twice as often.
struct Lesson {
    int fromLevel;
    std::vector<Pool> pools;
};

// The first row that fits wins, so the levels have to fall from row to row. Level 7 passes by 13
// and 12 and stops at 6.
const Lesson LESSONS[] = {{13, {BOMB, CROSS, COLOR, MITTEN, COMBINATION, COMBINATION}},
                          {12, {BOMB, CROSS, COLOR, COMBINATION, COMBINATION}},
                          {6, {BOMB, CROSS, COLOR}},
                          {4, {BOMB, CROSS}},
                          {3, {BOMB}}};

// The list must not be empty: its size is unsigned, and 0 - 1 would wrap round.
const auto& anyOf(const auto& things) { return things[MathUtils::getRandomInt(0, std::size(things) - 1)]; }

}  // namespace

// Pools are drawn evenly whatever their size: from level 13 on, the single mitten movie has a
// chance of 1 in 6, each cross movie 1 in 36.
MovieName GateFactory::getMovieStrByMaxDoneLevel(int levelNum) {
    for (const Lesson& lesson : LESSONS)
        if (levelNum >= lesson.fromLevel) return anyOf(anyOf(lesson.pools));
    return {};
}

}  // namespace game
