/*
 * A scale factor has to be set before it is read: in a fresh context reading it throws, and once
 * set it comes back unchanged.
 */
#include <gtest/gtest.h>

#include "core/Context.h"
#include "core/Error.h"
#include "game/kit/device/DeviceAdapt.h"

namespace game {
namespace {

TEST(DeviceAdaptTest, NobodyGuessesTheScaleFactor) {
    core::Context context;
    const core::Context::Entry entry{context};
    EXPECT_THROW(DeviceAdapt::scaleFactor(), core::Error);
    DeviceAdapt::setScaleFactor(2);
    EXPECT_EQ(DeviceAdapt::scaleFactor(), 2);
    EXPECT_NEAR(DeviceAdapt::adaptY(1840, 2731), 2453.6, 0.1);
}

}  // namespace
}  // namespace game
