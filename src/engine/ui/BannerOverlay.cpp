/*
 * Lays a coloured bar with a label over the display, and hands back a job that takes it off again.
 * The bar is laid out in screen pixels and scaled down to stage units as a whole.
 */
#include "engine/ui/BannerOverlay.h"

#include "core/Context.h"
#include "engine/Display.h"
#include "engine/scene/Mesh.h"
#include "engine/text/TextField.h"
#include "platform/BannerHeight.h"

namespace engine {

namespace {

constexpr uint32_t BANNER_GROUND = 0x1B2A52, BANNER_INK = 0x8296C8;

}  // namespace

platform::Job BannerOverlay::show(bool isAtTop) {
    const Weak<BannerOverlay> banner = global<Display>()->overlay()->addChild(make<BannerOverlay>(isAtTop));
    // Held weakly, so that the job does nothing when the banner has gone before it.
    return platform::Job([banner] {
        if (banner) banner->removeFromParent();
    });
}

/// It is measured in pixels of the screen, so that its letters are drawn one to one.
void BannerOverlay::build() {
    Group::build();
    const platform::DeviceFacts& device = global<platform::Device>()->facts();
    const double width = device.screen.width, height = platform::bannerHeight(device);
    setName("banner");
    setScale(1 / global<Display>()->pixelsPerUnit());
    // The position is in units, so it needs the scale set just before: 1900 pixels at 2 per unit
    // give 950.
    setY(_isAtTop ? 0 : (device.screen.height - height) * scaleY());
    addChild(make<Quad>(width, height, BANNER_GROUND));
    TextField* label = addChild(
        make<TextField>("Test advert", TextFormat{.size = std::round(device.dpi / 12), .color = BANNER_INK}));
    label->setPosition(std::round((width - label->boxWidth()) / 2),
                       std::round((height - label->boxHeight()) / 2));
}

}  // namespace engine
