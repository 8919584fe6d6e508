#include "game/events/build/dialogs/BuildLook.h"

#include "game/events/build/BuildEventArt.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/names/Sounds.h"
#include "game/events/build/names/harbour_ui.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

using namespace buildUi;
using namespace harbourUi;

constexpr BuildLook HALLOWEEN{.bubbleText = 0x5D55D2, .livesTime = 0x00FFFF};
constexpr BuildLook CHRISTMAS, EASTER;

constexpr BuildLook ST_PATRICK{
    .titleY = -48,
    .greetingWords = {.farewell = "decorating_event_end_desc"_text},
    .greetsAloud = false,
    .lesson = {.x = 590, .reach = 380, .sound = buildSounds::TipsOnScreenS},
};

constexpr BuildLook VALENTINE{
    .green = {btn_green_orange_ocher_el1, btn_green_orange_ocher_el2, 0x7F997F},
    .blue = {btn_blue_orange_ocher_el1, btn_blue_orange_ocher_el2, 0x7F99E5},
    .welcomes = {rabbit_end, 1.7},
    .isHappy = {rabbit_happy},
    .isSad = {rabbit_sad},
    .isAfraid = {rabbit_affraid},
    .hasLives = {rabbit_lives},
    .titleY = -48,
    .titleShade = 0,
    .wonSizeOnPhones = 130,
    .lostLifeSize = 80,
    .wonSound = {},
    .lostSound = FailS,
    .untilMultiplied = 1.5,
    .welcome = {bg_welcome_c1, {1178, 1140}},
    .locked = {bg_welcome_c2, {1178, 1140}},
    .farewell = {bg_paper_beige_mc2, {1416, 1190}, 1.05},
    .greetingWords = {.titleSize = 76,
                      .timeSize = 51,
                      .color = 0xD03451,
                      .farewell = "decorating_event_end_desc"_text},
    .aroundFigure = heart_animation_welcome_d,
    .greetsAloud = false,
    .offer = {.frame = cf_dialog_bg_continue_mc3,
              .timePlate = time_line_bg_mc2,
              .width = 958,
              .titleSize = 76,
              .textSize = 62},
    .howToPlay = bg_btn_blue_orange,
    .currency = {-24, -14},
    .currencyScale = 1,
    .lesson = {.figure = rabbit_tip,
               .scale = 1.4,
               .x = 590,
               .y = 352,
               .reach = 420,
               .button = btn_green_ocher_bg4,
               .hand = hand_anim,
               .sound = Show_pop_upS},
};

constexpr BuildLook CARDS{
    .howToPlay = bg_btn_orange_brown,
    .currency = {-32, -28},
    .hasFinale = true,
};

constexpr const BuildLook* BY_TYPE[] = {&HALLOWEEN, &CHRISTMAS, &ST_PATRICK, &VALENTINE, &EASTER, &CARDS};

}  // namespace

const BuildLook* BuildLook::of(int typeId) {
    return typeId >= 1 && typeId <= std::ssize(BY_TYPE) ? BY_TYPE[typeId - 1] : nullptr;
}

/// Without a row the event isn't ready, so nobody sees this one then.
const BuildLook& buildLook() {
    const BuildLook* look = BuildLook::of(theBuildEvent()->config().typeId);
    return look ? *look : CHRISTMAS;
}

DialogLook buildDialog(const DialogFrame& frame, std::string title) {
    const BuildEventUISettingsData settings = theBuildEvent()->bundle()->settings();
    return {.frame = frame,
            .title = std::move(title),
            .titleColor = settings.generalDialogTitleColor,
            .titleEdge = settings.completeDialogTitleShadowColor,
            .titleShade = buildLook().titleShade,
            .library = buildUIAnimLib(),
            .atlas = buildUIAtlas(),
            .closeButton = btn_close_orange};
}

}  // namespace game
