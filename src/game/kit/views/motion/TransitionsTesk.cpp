/*
 * Supplies easing curves in two forms: names registered in the `EasingTable`, and `linger` as a
 * plain function.
 */
#include "game/kit/views/motion/TransitionsTesk.h"

#include "engine/anim/Easing.h"
#include "game/app/Framework.h"

namespace game {

namespace {

double liteIn(double r) { return r * r; }
double liteOut(double r) { return 2 * r - liteIn(r); }
// Two half-size curves that meet at 0.5: 0.25 gives 0.125, and 0.75 gives 0.875.
double liteInOut(double r) { return r < 0.5 ? liteIn(2 * r) / 2 : liteOut(2 * r - 1) / 2 + 0.5; }

/// Registered when one of them is first asked for.
struct LiteCurves {
    LiteCurves() {
        auto* curves = singleton<EasingTable>();
        curves->add(IN, liteIn);
        curves->add(OUT, liteOut);
        curves->add(IN_OUT, liteInOut);
    }
    static constexpr std::string_view IN = "teskLiteIn", OUT = "teskLiteOut", IN_OUT = "teskLiteInOut";
};

}  // namespace

// Asking through the singleton is what registers the curves; the bare name might not be found yet.
std::string_view TransitionsTesk::EASE_LITE_IN() { return singleton<LiteCurves>()->IN; }
std::string_view TransitionsTesk::EASE_LITE_OUT() { return singleton<LiteCurves>()->OUT; }
std::string_view TransitionsTesk::EASE_LITE_IN_OUT() { return singleton<LiteCurves>()->IN_OUT; }

double TransitionsTesk::linger(double part) {
    constexpr double DARK = 0.8, LIGHT = 1 - DARK;  // as dialogs have it
    // Keeps the light through both shades at 0.2 if the other darkens evenly to 0.8. Halfway that
    // one lets 0.6 through; this gives 1/6, so the old shade still has 5/6 of its 0.8 and lets 1/3
    // through: 0.6 / 3 = 0.2.
    return 1 - (1 - LIGHT / (1 - DARK * part)) / DARK;
}

std::string TransitionsTesk::createEaseInBack(int backPowerPercents, Way way) {
    const bool isReversed = way == Way::REVERSE;
    const double power = backPowerPercents / 100.0;
    // Percent and way are both in the name, so variants don't replace each other.
    std::string name = join("teskEaseInBackCustom", backPowerPercents, isReversed ? "rev" : "");
    singleton<EasingTable>()->add(name, [power, isReversed](double r) {
        const double back = r * r * ((power + 1) * r - power);
        return isReversed ? 2 * r - back : back;
    });
    return name;
}

}  // namespace game
