/*
 * Builds the title picture from the atlas and movies of the main menu, adding the snow and fence
 * first, then the two figures, then the logo. All heights are worked out upward from the banner's
 * top edge. The placing functions are static and keep nothing, so the play button can be placed by
 * the same sums without a view.
 */
#include "game/menu/MainMenuGraphics.h"

#include "engine/assets/AssetManager.h"
#include "game/app/Application.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/screens/ScreenNames.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/mainMenu2022.h"

namespace game {

namespace {

constexpr double STAGE_WIDTH = 1536, MIDDLE = STAGE_WIDTH / 2;
constexpr double SANTA_X = 388, SECOND_CHARACTER_X = 1194;
constexpr double FEET_ABOVE_GROUND = 40;
constexpr double ROOM_FOR_BUTTONS = 236;
constexpr double PHONE_SCALE = 1.2, NOTCHED_SCALE = 1.27;
constexpr double LOGO_HEIGHT = 700, PLAY_BUTTON_HEIGHT = 340;  // before they are scaled

double logoScale() { return DeviceInfo::isPhone() ? PHONE_SCALE : 1; }
double figureScale() { return DeviceInfo::isiPhoneX() ? NOTCHED_SCALE : 1; }

}  // namespace

// Heights grow downward: with the banner's top at 2000 the ground lies at 1764, and the figures
// are placed 40 higher, at 1724.
double MainMenuGraphics::groundY() { return bannerTop() - ROOM_FOR_BUTTONS; }

// The logo's middle, at least 40 below the safe zone once half its height is counted. On a phone
// that half is 1.2 * 350 = 420. With the banner at 2000 and no safe zone, 480 wins over 460; a
// safe zone of 100 makes it 560.
double MainMenuGraphics::logoY() {
    const double top = DeviceInfo::safeZoneTop() + logoScale() * LOGO_HEIGHT / 2;
    return std::max(0.24 * bannerTop(), top + 40);
}

// Half of the logo and half of the button must fit between their middles, with 30 to spare. On
// that phone without a safe zone it is 480 + 624 + 30 = 1134, which wins over half of 2000.
double MainMenuGraphics::playButtonY() {
    const double below = logoY() + logoScale() * (LOGO_HEIGHT + PLAY_BUTTON_HEIGHT) / 2;
    return std::max(0.5 * bannerTop(), below + 30);
}

void MainMenuGraphics::build() {
    View::build();
    createContent();
    createParkan();
    createSecondCharacter();
    createSanta();
    createLogo();
}

void MainMenuGraphics::createParkan() {
    const Atlas* atlas = assets()->atlas(ScreenNames::MAIN_MENU);
    const double ground = groundY();
    auto* front = addChild(ImageUtil::createNewImage(atlas, mainMenu2022::parkan_shite_ADSbg));
    front->setY(ground);
    front->setSize(DeviceInfo::stageWidth(), DeviceInfo::stageHeight() - ground);
    auto* fence = addChild(ImageUtil::createNewImage(atlas, mainMenu2022::parkan_shite));
    fence->setWidth(DeviceInfo::stageWidth());
    // Its y is its upper edge, so it is raised by its own height to stand on the ground.
    fence->setY(ground - fence->height());
}

void MainMenuGraphics::createSecondCharacter() {
    createMovie(mainMenu2022::elf_mm2022_short_a1, SECOND_CHARACTER_X, groundY() - FEET_ABOVE_GROUND,
                figureScale());
}

void MainMenuGraphics::createSanta() {
    createMovie(mainMenu2022::santa_mm2022_main_menu, SANTA_X, groundY() - FEET_ABOVE_GROUND, figureScale());
}

void MainMenuGraphics::createLogo() {
    createMovie(mainMenu2022::logo_animations, MIDDLE, logoY(), logoScale());
}

Movie* MainMenuGraphics::createMovie(MovieName name, double x, double y, double scale) {
    const auto* library = app()->resourceManager->getFrondelLibrary(ScreenNames::MAIN_MENU);
    Movie* movie = ImageUtil::createLoopPlayMovie(name, library, {.x = x, .y = y});
    movie->setScale(scale);
    return addChild(movie, ANIMATED);
}

}  // namespace game
