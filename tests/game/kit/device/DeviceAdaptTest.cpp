#include <gtest/gtest.h>

#include "core/Context.h"
#include "core/Error.h"
#include "game/kit/device/DeviceAdapt.h"

namespace game {
namespace {

TEST(DeviceAdaptTest, LeadsFromDesignToStageUnitsAndBack) {
    core::Context context;
    const core::Context::Entry entry{context};
    EXPECT_THROW(DeviceAdapt::adaptSize(1), core::Error);
    const struct {
        int factor;
        double stage, design;
    } factors[] = {{4, 100, 100}, {2, 50, 200}, {1, 25, 400}, {3, 100, 100}};
    for (const auto& [factor, stage, design] : factors) {
        DeviceAdapt::setScaleFactor(factor);
        EXPECT_EQ(DeviceAdapt::adaptSize(100), stage);
        EXPECT_EQ(DeviceAdapt::deAdaptsize(100), design);
    }
    DeviceAdapt::setScaleFactor(4);
    EXPECT_NEAR(DeviceAdapt::adaptY(1840, 2731), 2453.6, 0.1);
}

}  // namespace
}  // namespace game
