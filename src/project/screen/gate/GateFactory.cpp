/*
 * Picks a tip at random from those that fit the player's level. The level selects a lesson, the
 * lesson offers pools, and one draw picks the pool, a second the tip in it.
 */
#include "project/screen/gate/GateFactory.h"

#include <span>

#include "teskFramework/util/MathUtils.h"

namespace game {

namespace {

using Pool = std::span<const std::string_view>;

// A name that stands twice is drawn twice as often: gateTips7Mc fills two of the four places.
constexpr std::string_view BOMB[] = {"gateTips1Mc", "gateTips6Mc", "gateTips7Mc", "gateTips7Mc"};
constexpr std::string_view CROSS[] = {"gateTips2Mc", "gateTips3Mc",  "gateTips9Mc",
                                      "gateTips4Mc", "gateTips10Mc", "gateTips11Mc"};
constexpr std::string_view COLOR[] = {"gateTips5Mc", "gateTips12Mc", "gateTips13Mc"};
constexpr std::string_view COMBINATION[] = {"gateTips14Mc", "gateTips15Mc", "gateTips17Mc", "gateTips18Mc",
                                            "gateTips19Mc"};
constexpr std::string_view MITTEN[] = {"gateTips16Mc"};

/// What a player of these levels may be shown; what stands here twice comes twice as often.
struct Lesson {
    int fromLevel;
    std::vector<Pool> pools;
};

// Must stay sorted from the highest level down, because the first row that fits wins. Level 5
// passes over 13, 12 and 6 and stops at 4, so it draws from BOMB or CROSS.
const Lesson LESSONS[] = {{13, {BOMB, CROSS, COLOR, MITTEN, COMBINATION, COMBINATION}},
                          {12, {BOMB, CROSS, COLOR, COMBINATION, COMBINATION}},
                          {6, {BOMB, CROSS, COLOR}},
                          {4, {BOMB, CROSS}},
                          {3, {BOMB}}};

// The list must not be empty, or the upper bound would lie below 0.
const auto& anyOf(const auto& things) { return things[MathUtils::getRandomInt(0, std::size(things) - 1)]; }

}  // namespace

std::string_view GateFactory::getMovieStrByMaxDoneLevel(int levelNum) {
    for (const Lesson& lesson : LESSONS)
        if (levelNum >= lesson.fromLevel) return anyOf(anyOf(lesson.pools));
    return "";
}

}  // namespace game
