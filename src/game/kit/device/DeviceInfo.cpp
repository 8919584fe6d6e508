#include "game/kit/device/DeviceInfo.h"

#include "engine/Display.h"

namespace game {

namespace {

constexpr int LARGE_TABLETS[] = {2732, 2388};  // their long sides: a bar of the system covers the lower edge
constexpr int TABLET_BAR = 40;

struct DeviceRecord {
    ScreenShape shape;
    double safeZoneTop = 0, safeZoneBottom = 0;
};

DeviceRecord& device() { return *singleton<DeviceRecord>(); }

bool isLargeTablet(int longSide) {
    return std::ranges::find(LARGE_TABLETS, longSide) != std::end(LARGE_TABLETS);
}

}  // namespace

ScreenShape ScreenShape::of(platform::Size screen) {
    ScreenShape shape;
    shape.width = screen.width;
    shape.height = screen.height;
    shape.orientation = screen.width < screen.height ? PORTRAIT : LANDSCAPE;
    shape.lookUpSize();
    shape.placeBanners();
    const double ratio = static_cast<double>(shape.shortSide()) / shape.longSide();
    shape.isPhone = ratio < 0.7;
    shape.isPhoneLong = ratio < 0.6 && !shape.is(1340, 800) && !shape.is(1024, 600);
    return shape;
}

bool ScreenShape::is(int longSide, int shortSide) const {
    return this->longSide() == longSide && this->shortSide() == shortSide;
}

void ScreenShape::lookUpSize() {
    isRetina = !is(480, 320) && !is(1024, 768);
    isRetinaX3 = is(2208, 1242) || is(2001, 1125) || is(1472, 828) || is(2436, 1125) || is(2688, 1242);
    if (is(1024, 768) || is(2048, 1536) || is(2732, 2048) || is(2224, 1668) || is(2388, 1668) ||
        is(2160, 1620))
        setTablet();
    if (is(2436, 1125) || is(2688, 1242)) setNotch(132, 102, 63);
    if (is(1792, 828) || is(1624, 750)) setNotch(88, 68, 42);
}

void ScreenShape::setTablet() {
    isTablet = true;
    const double bar = isLargeTablet(longSide()) ? TABLET_BAR : 0;
    tabletPortrait = Rectangle{0, 0, double(shortSide()), longSide() - bar};
    tabletLandscape = Rectangle{0, 0, double(longSide()), shortSide() - bar};
}

void ScreenShape::setNotch(int notch, int bottom, int bottomInLandscape) {
    isNotched = true;
    notchPortrait = Rectangle{0, double(notch), double(shortSide()), double(longSide() - notch - bottom)};
    notchLandscape =
        Rectangle{double(notch), 0, double(longSide() - 2 * notch), double(shortSide() - bottomInLandscape)};
}

void ScreenShape::placeBanners() {
    bannerHeight = (isTablet ? 90 : 50) * (isRetinaX3 ? 3 : isRetina ? 2 : 1);
    double top = 0, bottom = height;
    if (isNotched && orientation == PORTRAIT) {
        top = notchPortrait->y;
        bottom = notchPortrait->bottom();
    } else if (isNotched) {
        bottom = notchLandscape->height;
    } else if (isTablet && isLargeTablet(longSide())) {
        bottom -= TABLET_BAR;
    }
    bannerTop = {0, top, double(width), double(bannerHeight)};
    bannerBottom = {0, bottom - bannerHeight, double(width), double(bannerHeight)};
}

void DeviceInfo::init() { device().shape = ScreenShape::of(global<platform::Device>()->facts().screen); }

void DeviceInfo::initSafeZone() {
    const platform::Size screen =
        global<platform::Device>()->facts().screen;  // it may have been turned since
    if (screen.width > screen.height) {
        device().safeZoneTop = device().safeZoneBottom = 0;
        return;
    }
    const double unitsPerPixel = stageHeight() / screen.height;
    for (const auto& visible : {shape().notchPortrait, shape().tabletPortrait}) {
        if (!visible) continue;
        device().safeZoneTop = visible->y * unitsPerPixel;
        device().safeZoneBottom = (screen.height - visible->bottom()) * unitsPerPixel;
    }
}

double DeviceInfo::stageHeight() { return global<Display>()->stage()->stageHeight(); }
const ScreenShape& DeviceInfo::shape() { return device().shape; }
double DeviceInfo::safeZoneTop() { return device().safeZoneTop; }
double DeviceInfo::safeZoneBottom() { return device().safeZoneBottom; }
void DeviceInfo::pretendSafeZones(double height) { device().safeZoneTop = device().safeZoneBottom = height; }

bool DeviceInfo::isDesktopOS() {
    const std::string& system = global<platform::Device>()->facts().osText;
    return system.find("Windows") != std::string::npos || system.find("Mac OS") != std::string::npos;
}

void DeviceInfo::setFullscreen(platform::CutoutLayout layout) {
    global<platform::Device>()->setImmersive(layout);
}

std::optional<platform::Cutout> DeviceInfo::getCutoutInfo() { return global<platform::Device>()->cutout(); }

}  // namespace game
