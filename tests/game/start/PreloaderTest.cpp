/*
 * Checks which start picture is chosen for a screen. Both shape and size decide: 720 by 1280 and
 * 1080 by 1920 are equally 9 to 16, but only the larger takes the HD picture.
 */
#include <gtest/gtest.h>

#include "game/kit/device/DeviceInfo.h"
#include "game/start/Preloader.h"

namespace game {
namespace {

TEST(PreloaderTest, ChoosesThePictureByTheScreen) {
    const struct {
        platform::Size screen;
        const char* picture;
    } screens[] = {
        {{720, 1280}, "StartUp_9_16"},     {{1080, 1920}, "StartUp_9_16_HD"},
        {{1536, 2048}, "StartUp_3_4_HD"},  {{768, 1024}, "StartUp_3_4"},
        {{640, 960}, "StartUp_2_3_HD"},    {{1668, 2388}, "StartUp_iPadPro"},
        {{1125, 2436}, "StartUp_iPhoneX"},
    };
    for (const auto& [screen, picture] : screens)
        EXPECT_EQ(Preloader::pictureFor(ScreenShape::of(screen)).text(), picture);
}

}  // namespace
}  // namespace game
