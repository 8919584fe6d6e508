/*
 * Looks up the easing curves by name and checks one point on each. The factories run while the
 * table of cases is built, and the lookup then uses the literal name, so a curve has to be
 * registered under exactly that name.
 */
#include <gtest/gtest.h>

#include "core/Context.h"
#include "engine/anim/Easing.h"
#include "game/kit/views/motion/TransitionsTesk.h"

namespace game {
namespace {

TEST(TransitionsTeskTest, CurvesAreFoundByTheirNames) {
    core::Context context;
    // The easing table is a singleton of the context, so the context must be entered before the
    // first curve is asked for.
    const core::Context::Entry entry{context};
    using enum TransitionsTesk::Way;
    // At 0.5 the plain curve gives 0.5 * 0.5 = 0.25 and its mirror image 0.75. The back curves
    // leave the range from 0 to 1 on purpose.
    const struct {
        std::string curve, name;
        double part, way;
    } cases[] = {
        {std::string(TransitionsTesk::EASE_LITE_IN()), "teskLiteIn", 0.5, 0.25},
        {std::string(TransitionsTesk::EASE_LITE_OUT()), "teskLiteOut", 0.5, 0.75},
        {std::string(TransitionsTesk::EASE_LITE_IN_OUT()), "teskLiteInOut", 0.25, 0.125},
        {std::string(TransitionsTesk::EASE_LITE_IN_OUT()), "teskLiteInOut", 0.75, 0.875},
        {TransitionsTesk::createEaseInBack(300), "teskEaseInBackCustom300", 0.5, -0.25},
        {TransitionsTesk::createEaseInBack(300, REVERSE), "teskEaseInBackCustom300rev", 0.5, 1.25},
        {TransitionsTesk::createEaseInBack(150), "teskEaseInBackCustom150", 0.5, -0.0625},
    };
    for (const auto& test : cases) {
        EXPECT_EQ(test.curve, test.name);
        EXPECT_DOUBLE_EQ(core::singleton<engine::EasingTable>()->find(test.name)(test.part), test.way)
            << test.name;
    }
}

}  // namespace
}  // namespace game
