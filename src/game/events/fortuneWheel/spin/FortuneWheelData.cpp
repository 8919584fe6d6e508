#include "game/events/fortuneWheel/spin/FortuneWheelData.h"

#include <cmath>

namespace game {

namespace {

constexpr const char* NUMBERS[] = {"attempts", "level", "delay", "tutorialLevel", "popUpLevel", "playCount"};

bool isPrize(const FortuneWheelPrize& prize) {
    return prize.kind() && prize.count > 0 && prize.chance >= 0 && prize.chance2 >= 0;
}

/// Nobody may be sent to a wheel on which nothing can be won.
bool isWheel(const std::vector<FortuneWheelPrize>& prizes) {
    constexpr int MOST_CHANCES = 1'000'000;
    int64_t chances = 0, chances2 = 0;
    for (const FortuneWheelPrize& prize : prizes) chances += prize.chance, chances2 += prize.chance2;
    return std::ranges::all_of(prizes, isPrize) && std::clamp<int64_t>(chances, 1, MOST_CHANCES) == chances &&
           std::clamp<int64_t>(chances2, 1, MOST_CHANCES) == chances2;
}

std::string_view faultOf(const Value& config, const FortuneWheelData& wheels) {
    if (!config.find("enabled")) return "enabled";
    for (const char* key : NUMBERS)
        if (!config[key].isNumber() || !(config[key].real() >= 0)) return key;
    if (!std::isfinite(wheels.delay)) return "delay";
    if (!isWheel(wheels.prizesWheel_1)) return "prizesWheel_1";
    if (!isWheel(wheels.prizesWheel_2)) return "prizesWheel_2";
    return isWheel(wheels.prizesWheel_3) ? "" : "prizesWheel_3";
}

}  // namespace

FortuneWheelData FortuneWheelData::read(const Value& config) {
    const auto wheels = fromValue<FortuneWheelData>(config);
    if (const std::string_view fault = faultOf(config, wheels); !fault.empty())
        throw Error(join("The wheel's configuration has no usable \"", fault, "\""));
    return wheels;
}

}  // namespace game
