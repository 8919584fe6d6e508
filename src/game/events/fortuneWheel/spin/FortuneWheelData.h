#pragma once
#include "game/events/fortuneWheel/spin/FortuneWheelPrize.h"

namespace game {

/// The wheels of wood, silver and gold, and when the player may turn them.
struct FortuneWheelData {
    static constexpr int WOOD = 1, SILVER = 2, GOLD = 3;

    bool enabled = false;
    int attempts = 0;       // spins for an advert, a day
    double delay = 0;       // hours after such a one
    int tutorialLevel = 0;  // from which on the first spin is shown,
    int popUpLevel = 0;     // and the wheel opens by itself
    int playCount = 0;      // levels between two of these times
    std::vector<FortuneWheelPrize> prizesWheel_1 = {}, prizesWheel_2 = {}, prizesWheel_3 = {};
    int minIos = 0, minAndroid = 0;
    std::vector<int> notAllowedVersionsIos = {}, notAllowedVersionsAndroid = {};
    int abTestGroup = -1, activeDaysForTest = 0;

    static constexpr auto fields =
        record<&FortuneWheelData::enabled, &FortuneWheelData::attempts, &FortuneWheelData::delay,
               &FortuneWheelData::tutorialLevel, &FortuneWheelData::popUpLevel, &FortuneWheelData::playCount,
               &FortuneWheelData::prizesWheel_1, &FortuneWheelData::prizesWheel_2,
               &FortuneWheelData::prizesWheel_3, &FortuneWheelData::minIos, &FortuneWheelData::minAndroid,
               &FortuneWheelData::notAllowedVersionsIos, &FortuneWheelData::notAllowedVersionsAndroid,
               &FortuneWheelData::abTestGroup, &FortuneWheelData::activeDaysForTest>();

    /// Throws when anything is missing or makes no sense.
    static FortuneWheelData read(const Value& config);

    const std::vector<FortuneWheelPrize>& prizesOf(int wheel) const {
        return wheel == GOLD ? prizesWheel_3 : wheel == SILVER ? prizesWheel_2 : prizesWheel_1;
    }
};

}  // namespace game
