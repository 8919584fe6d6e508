/*
 * Chooses a start picture by the shape of the screen, reads it from the installed files and
 * stretches it over the stage. If it can't be read, a plain colour with the picture's name takes
 * its place. After fadeAway the object removes and disposes itself, so its owner must let go of
 * it.
 */
#include "game/start/Preloader.h"

#include "engine/anim/Tween.h"
#include "engine/gfx/Bitmap.h"
#include "engine/scene/Mesh.h"
#include "engine/text/TextField.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/names/start.h"
#include "platform/Files.h"

namespace game {

namespace {

constexpr double FADE_TIME = 0.3;

std::optional<Bitmap> readPicture(const std::string& path) {
    const auto bytes = global<platform::Files>()->read(platform::Root::INSTALL, path.c_str());
    if (!bytes) return {};
    // Without a renderer nothing is drawn, so the size of the picture is enough.
    return global<Renderer>() ? decodePicture(*bytes) : measurePicture(*bytes);
}

}  // namespace

PictureName Preloader::pictureFor(const ScreenShape& screen) {
    const double ratio = static_cast<double>(screen.height) / screen.width;
    // From the special to the general: a notch decides before size and ratio do.
    if (screen.isNotched) return start::StartUp_iPhoneX;
    // Its ratio is about 1.43, so without this line it would fall through to the 9 by 16 picture.
    if (screen.width == 1668 && screen.height == 2388) return start::StartUp_iPadPro;
    // 1536 by 2048 has a ratio of 1.33 and gets the HD picture; 768 by 1024 gets the small one.
    if (ratio <= 1.35) return screen.width >= 1500 ? start::StartUp_3_4_HD : start::StartUp_3_4;
    // An exact comparison: 640 by 960 gives precisely 1.5, but one pixel more in height goes on to
    // the last line.
    if (ratio == 1.5) return start::StartUp_2_3_HD;
    return screen.width >= 800 ? start::StartUp_9_16_HD : start::StartUp_9_16;
}

void Preloader::build() { showPicture(pictureFor(DeviceInfo::shape())); }

void Preloader::showPicture(PictureName name) {
    const std::string path = join("assets/start/", name.text(), ".jpg");
    auto bitmap = readPicture(path);
    if (!bitmap) return showName(name);
    // Lets the page read the file again later. It holds its own copy of the path, and a failed
    // read gives an empty bitmap.
    const auto source = [path] { return readPicture(path).value_or(Bitmap()); };
    TexturePage* page = make<TexturePage>(bitmap->width, bitmap->height, source);
    // Moved only now, after its width and height were used for the page.
    page->write(std::move(*bitmap));
    Texture* texture = make<Texture>(page);
    texture->setName(name);
    addChild(make<Image>(texture))->setSize(DeviceInfo::stageWidth(), DeviceInfo::stageHeight());
}

void Preloader::showName(PictureName name) {
    addChild(make<Quad>(DeviceInfo::stageWidth(), DeviceInfo::stageHeight(), 0x2B4C7E));
    TextField* text = addChild(make<TextField>(name, TextFormat{.size = 96}));
    text->alignPivot();
    text->setPosition(DeviceInfo::stageWidth() / 2, DeviceInfo::stageHeight() / 2);
}

void Preloader::fadeAway() {
    globalClock()->tween(this, FADE_TIME).to(ALPHA, 0).onComplete(on<&Preloader::destroy>(this));
}

void Preloader::destroy() {
    removeFromParent();
    dispose();
}

}  // namespace game
