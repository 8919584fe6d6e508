#include "game/menu/ButtonsGroupA.h"

#include "engine/assets/AssetManager.h"
#include "game/app/Application.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/ScreenNames.h"
#include "game/menu/MainMenuGraphics.h"
#include "game/names/mainMenu2022.h"

namespace game {

namespace {

constexpr double BUTTONS_MIDDLE = 768, BUTTONS_FROM_SIDE = 148;
constexpr double BELOW_GROUND = 112;
constexpr double BUTTONS_PHONE_SCALE = 1.27;

}  // namespace

void ButtonsGroupA::build() {
    View::build();
    createContent();
    createPlayButton();
    if (!_isNeedButtons) return;
    createSupportButton();
    if (!app()->isFirstLaunch()) createStoryButton();
}

void ButtonsGroupA::createPlayButton() {
    createButton(BigGreenCircleButton, {BUTTONS_MIDDLE, MainMenuGraphics::playButtonY()}, {},
                 _actions.onPlayTouched, DeviceInfo::isPhone() ? BUTTONS_PHONE_SCALE : 1);
}

void ButtonsGroupA::createSupportButton() {
    createButton(BlueCircleButton, {BUTTONS_FROM_SIDE, MainMenuGraphics::groundY() + BELOW_GROUND},
                 mainMenu2022::connect_support_icon, _actions.onSupportTouched);
}

void ButtonsGroupA::createStoryButton() {
    createButton(BlueCircleButton,
                 {2 * BUTTONS_MIDDLE - BUTTONS_FROM_SIDE, MainMenuGraphics::groundY() + BELOW_GROUND},
                 mainMenu2022::IconStory, _actions.onStoryTouched);
}

void ButtonsGroupA::createButton(const CircleButtonKind& kind, Point place, PictureName icon,
                                 const Callback<>& action, double scale) {
    const CircleButtonData data{
        .x = place.x, .y = place.y, .icon = icon, .atlas = assets()->atlas(ScreenNames::MAIN_MENU)};
    auto* button = ImageCircleButton::create(kind, data, on(this, [action] { action(); }));
    button->setScale(scale);
    addChild(button, ANIMATED);
}

}  // namespace game
