#pragma once
// Not all of it is called yet: the rest waits for a phone with a notch.
#include <optional>

#include "engine/scene/Geometry.h"
#include "game/app/Framework.h"
#include "platform/Device.h"

namespace game {

/// What a screen is, told by its size in pixels. Exact sizes give away notches and tablets.
struct ScreenShape {
    enum Orientation { PORTRAIT, LANDSCAPE };

    static ScreenShape of(platform::Size screen);

    int width = 0, height = 0;
    Orientation orientation = PORTRAIT;
    bool isPhone = false, isPhoneLong = false;
    bool isRetina = true, isRetinaX3 = false, isTablet = false, isNotched = false;
    /// What of a notched or a tablet's screen can be seen, in pixels.
    std::optional<Rectangle> notchPortrait, notchLandscape, tabletPortrait, tabletLandscape;
    int bannerHeight = 0;
    Rectangle bannerTop, bannerBottom;

private:
    int longSide() const { return std::max(width, height); }
    int shortSide() const { return std::min(width, height); }
    bool is(int longSide, int shortSide) const;
    void lookUpSize();
    void setTablet();
    void setNotch(int notch, int bottom, int bottomInLandscape);
    void placeBanners();
};

/// The device's screen, for layouts.
class DeviceInfo {
public:
    /// Reads the screen. The safe zones come with the height of the stage.
    static void init();
    static void initSafeZone();

    /// The screen in design units: always equally wide, and as high as its shape makes it.
    static constexpr double stageWidth() { return 1536; }
    static double stageHeight();

    /// The screen in pixels.
    static const ScreenShape& shape();
    static int WIDTH() { return shape().width; }
    static int HEIGHT() { return shape().height; }
    static bool isPhone() { return shape().isPhone; }
    static bool isPhoneLong() { return shape().isPhoneLong; }
    static bool isiPhoneX() { return shape().isNotched; }
    static bool TABLET() { return shape().isTablet; }

    /// What layouts keep free at the top and the bottom.
    static double safeZoneTop();
    static double safeZoneBottom();
    /// For developers, to see how a layout keeps clear of them.
    static void pretendSafeZones(double height);

    /// Whether the game runs with a keyboard.
    static bool isDesktopOS();

    /// Without the system's bars.
    static void setFullscreen(platform::CutoutLayout layout = platform::CutoutLayout::DEFAULT);
    static void setFullscreenCroppingCutout() { setFullscreen(platform::CutoutLayout::NEVER); }
    static void setFullscreenLeavingCutout() { setFullscreen(platform::CutoutLayout::SHORT_EDGES); }
    /// Nothing when no notch reaches into the view.
    static std::optional<platform::Cutout> getCutoutInfo();
};

}  // namespace game
