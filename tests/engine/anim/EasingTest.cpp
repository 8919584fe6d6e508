/*
 * Checks the curves that an EasingTable finds by name, at the ends and at three points between,
 * and that curves can be added under new names or replaced. A curve maps the part of the time gone
 * to the part of the way done, and may leave the range from 0 to 1.
 */
#include <cmath>
#include <gtest/gtest.h>

#include "core/Error.h"
#include "engine/anim/Easing.h"

namespace engine {
namespace {

TEST(EasingTest, CurvesHaveTheirShapes) {
    struct Case {
        const char* name;
        double quarter, half, threeQuarters;
    };
    // The plain names are cubic: easeIn at a quarter is 0.25 to the third, 0.015625, and easeOut
    // is its mirror, 1 - 0.75 to the third, 0.578125.
    const Case cases[] = {{"linear", 0.25, 0.5, 0.75},
                          {"easeIn", 0.015625, 0.125, 0.421875},
                          {"easeOut", 0.578125, 0.875, 0.984375},
                          {"easeInOut", 0.0625, 0.5, 0.9375},
                          {"easeInBack", -0.064137, -0.087698, 0.182590},
                          {"easeOutBack", 0.817410, 1.087698, 1.064137},
                          {"easeInOutBack", -0.043849, 0.5, 1.043849},
                          {"easeOutElastic", 0.911612, 1.015625, 1.005524},
                          {"easeOutBounce", 0.472656, 0.765625, 0.972656},
                          {"easeInQuad", 0.0625, 0.25, 0.5625},
                          {"easeOutQuad", 0.4375, 0.75, 0.9375},
                          {"easeInCirc", 0.031754, 0.133975, 0.338562}};
    const EasingTable table;
    for (const auto& [name, quarter, half, threeQuarters] : cases) {
        SCOPED_TRACE(name);
        const Easing& curve = table.find(name);
        // The ends are held less tightly than the middle, so a curve may miss 0 or 1 by a hair.
        EXPECT_NEAR(curve(0), 0, 1e-3);
        EXPECT_NEAR(curve(0.25), quarter, 1e-6);
        EXPECT_NEAR(curve(0.5), half, 1e-6);
        EXPECT_NEAR(curve(0.75), threeQuarters, 1e-6);
        EXPECT_NEAR(curve(1), 1, 1e-3);
    }
}

TEST(EasingTest, TheGameAddsItsOwnCurves) {
    EasingTable table;
    EXPECT_THROW(table.find("steps"), ArgumentError);
    table.add("steps", [](double) { return 0.5; });
    // The later curve replaces the first, which gave 0.5 everywhere: 0.8 * 4 is 3.2, cut to 3, and
    // 3 / 4 is 0.75.
    table.add("steps", [steps = 4](double part) { return std::floor(part * steps) / steps; });
    EXPECT_EQ(table.find("steps")(0.6), 0.5);
    EXPECT_EQ(table.find("steps")(0.8), 0.75);
}

}  // namespace
}  // namespace engine
