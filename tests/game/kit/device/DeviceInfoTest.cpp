/*
 * Feeds screen sizes in pixels to the device code and checks the kind of device, the banner's
 * height and place, and the safe zones. The first two tests ask ScreenShape directly, the last one
 * launches a whole game for each screen.
 */
#include <gtest/gtest.h>

#include "game/kit/device/DeviceInfo.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

// What counts is long side over short side. 1.33 is a tablet, 1.43 neither tablet nor phone, 1.5 a
// phone, 1.71 still not a long one, and 1.78 is long.
TEST(DeviceInfoTest, TellsPhonesAndTabletsByTheirShape) {
    const struct {
        platform::Size screen;
        bool isPhone, isLong, isTablet;
        int banner;
    } screens[] = {
        {{1080, 1920}, true, true, false, 100},  {{1200, 1920}, true, false, false, 100},
        {{1536, 2048}, false, false, true, 180}, {{800, 1340}, true, false, false, 100},
        {{600, 1024}, true, false, false, 100},  {{700, 1000}, false, false, false, 100},
        {{600, 1000}, true, false, false, 100},  {{768, 1024}, false, false, true, 90},
        {{1080, 2340}, true, true, false, 100},  {{1125, 2436}, true, true, false, 150},
        {{320, 480}, true, false, false, 50},
    };
    for (const auto& [screen, isPhone, isLong, isTablet, banner] : screens) {
        const ScreenShape shape = ScreenShape::of(screen);
        SCOPED_TRACE(testing::Message() << screen.width << " x " << screen.height);
        EXPECT_EQ(shape.isPhone, isPhone);
        EXPECT_EQ(shape.isPhoneLong, isLong);
        EXPECT_EQ(shape.isTablet, isTablet);
        EXPECT_EQ(shape.bannerHeight, banner);
    }
}

TEST(DeviceInfoTest, BannersKeepClearOfNotchesAndBars) {
    const ScreenShape notched = ScreenShape::of({1125, 2436});
    EXPECT_EQ(notched.bannerTop.y, 132);
    EXPECT_EQ(notched.bannerBottom.bottom(), 2334);
    EXPECT_EQ(ScreenShape::of({2436, 1125}).bannerBottom.bottom(), 1125 - 63);
    EXPECT_EQ(ScreenShape::of({2048, 2732}).bannerBottom.bottom(), 2732 - 40);
    // Nothing is kept clear here: the banner spans the full width and starts at 1920 - 100 = 1820.
    EXPECT_EQ(ScreenShape::of({1080, 1920}).bannerBottom, (Rectangle{0, 1820, 1080, 100}));
}

// The zones are in design units, 1536 to the width of the screen: 132 pixels of 1125 give 132 *
// 1536 / 1125 = 180.2, and 40 of 2048 give 30. The screen has to be set before launch().
TEST(DeviceInfoTest, KnowsTheSafeZonesFromTheStart) {
    const struct {
        platform::Size screen;
        double top, bottom;
    } screens[] = {{{1125, 2436}, 180.2, 139.3},
                   {{828, 1792}, 163.2, 126.1},
                   {{2048, 2732}, 0, 30},
                   {{1080, 2340}, 0, 0},
                   {{2436, 1125}, 0, 0}};
    for (const auto& [screen, top, bottom] : screens) {
        TestGame game;
        game.device.device->change().screen = screen;
        game.launch();
        game.play([&] {
            EXPECT_NEAR(DeviceInfo::safeZoneTop(), top, 0.1);
            EXPECT_NEAR(DeviceInfo::safeZoneBottom(), bottom, 0.1);
        });
    }
}

}  // namespace
}  // namespace game
