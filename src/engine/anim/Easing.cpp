#include "engine/anim/Easing.h"

#include <cmath>
#include <numbers>

#include "core/Error.h"
#include "core/Text.h"

namespace engine {

namespace {

constexpr double OVERSHOOT = 1.70158;  // goes a tenth of the way too far

double in(double r) { return r * r * r; }
double inQuad(double r) { return r * r; }
double inCirc(double r) { return 1 - std::sqrt(1 - r * r); }
double inBack(double r) { return r * r * ((OVERSHOOT + 1) * r - OVERSHOOT); }

double outElastic(double r) {
    return std::exp2(-10 * r) * std::sin((r - 0.075) * 2 * std::numbers::pi / 0.3) + 1;
}

/// A fall and three hops, each a parabola that touches the ground at 1.
double outBounce(double r) {
    constexpr double STEEPNESS = 7.5625;  // the fall takes 1 / 2.75 of the time
    struct Hop {
        double end, top, height;
    };
    for (const auto& [end, top, height] :
         {Hop{1, 0, 1}, Hop{2, 1.5, 0.25}, Hop{2.5, 2.25, 0.0625}, Hop{2.75, 2.625, 0.015625}})
        if (r * 2.75 < end) return 1 - height + STEEPNESS * std::pow(r - top / 2.75, 2);
    return 1;
}

/// The same curve, turned round: what began slowly ends slowly.
template <double CURVE(double)>
double out(double r) {
    return 1 - CURVE(1 - r);
}

template <double CURVE(double)>
double inOut(double r) {
    return r < 0.5 ? CURVE(2 * r) / 2 : (1 + out<CURVE>(2 * r - 1)) / 2;
}

}  // namespace

EasingTable::EasingTable()
    : _curves{
          {"linear", [](double r) { return r; }},
          {"easeIn", in},
          {"easeOut", out<in>},
          {"easeInOut", inOut<in>},
          {"easeInBack", inBack},
          {"easeOutBack", out<inBack>},
          {"easeInOutBack", inOut<inBack>},
          {"easeOutElastic", outElastic},
          {"easeOutBounce", outBounce},
          {"easeInQuad", inQuad},
          {"easeOutQuad", out<inQuad>},
          {"easeInCirc", inCirc},
      } {}

const Easing& EasingTable::find(std::string_view name) const {
    const auto curve = _curves.find(name);
    if (curve == _curves.end()) throw ArgumentError(join("No easing curve is called \"", name, "\""));
    return curve->second;
}

void EasingTable::add(std::string_view name, Easing easing) {
    _curves.insert_or_assign(std::string(name), std::move(easing));
}

}  // namespace engine
