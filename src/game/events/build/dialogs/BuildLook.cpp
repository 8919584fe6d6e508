#include "game/events/build/dialogs/BuildLook.h"

#include "game/events/build/BuildEventManager.h"
#include "game/events/build/names/Sounds.h"
#include "game/events/build/names/ui.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

using namespace buildUi;

/// Pictures of families for which there is no event yet: it will bring them.
template <typename Name>
Name toCome(std::string_view name) {
    return Name::composed(name);
}

constexpr uint32_t GREEN_PRESSED = 0x7F997F, BLUE_PRESSED = 0x7F99E5, VIOLET = 0x5D55D2;

/// Halloween, Christmas and Easter.
BuildLook seasons() {
    return {
        .green = {btn_green_brown_el1, btn_green_brown_el2, GREEN_PRESSED},
        .blue = {btn_blue_brown_el1, btn_blue_brown_el2, BLUE_PRESSED},
        .welcomes = {character_welcome},
        .isHappy = {character_happy, 1.2},
        .isSad = {character_sad},
        .isAfraid = {character_afraid},
        .hasLives = {character_life},
        .welcome = {.name = "EasterWelcomeDialog",
                    .picture = bg_welcome_d3_c1,
                    .sound = BuildLook::Greeting::MUSIC_AND_VOICE},
        .locked = {.name = "EasterEventLockedDialog",
                   .picture = bg_welcome_d1_c1,
                   .sound = BuildLook::Greeting::NONE},
        .farewell = {.name = "EasterEventEndedDialog",
                     .picture = bg_event_over_d1_c1,
                     .sound = BuildLook::Greeting::MUSIC_AND_VOICE},
        .offer = {.name = "EasterExtensionDialog",
                  .frame = bg_event_offer_d1_c1,
                  .timePlate = timer_dialog_c1,
                  .light = fox_light_effect},
        .back = bg_btn_orange_brown,
        .howToPlay = bg_btn_blue_brown,
        .lesson = {.name = "EasterTutorialDialog",
                   .figure = character_tip,
                   .button = btn_green_brown_bg4,
                   .hand = hand_duble_tap},
    };
}

BuildLook halloween() {
    BuildLook look = seasons();
    look.bubbleText = VIOLET;
    return look;
}

BuildLook cards() {
    BuildLook look = seasons();
    look.howToPlay = bg_btn_orange_brown;
    look.currency = {-32, -28};
    look.hasFinale = true;
    return look;
}

BuildLook stPatrick() {
    BuildLook look = seasons();
    look.titleY = -48;
    for (BuildLook::Greeting* greeting : {&look.welcome, &look.locked, &look.farewell}) {
        greeting->titleWidth = 740;
        greeting->titleColor = 0xFCEC21;
        greeting->timeColor = 0xB54B1E;
        greeting->sound = BuildLook::Greeting::MUSIC;
    }
    look.welcome.name = "StPatrickWelcomeDialog";
    look.locked.name = "StPatrickEventLockedDialog";
    look.farewell.name = "StPatrickEventEndedDialog";
    look.offer.name = "ChristmasExtensionDialog";
    look.lesson.name = "StPatrickTutorialDialog";
    look.lesson.x = 590;
    look.lesson.textX = 270;
    look.lesson.textBox = {910, 260};
    look.lesson.sound = buildSounds::TipsOnScreenS;
    return look;
}

BuildLook::Greeting valentineGreeting(std::string_view name, std::string_view picture) {
    return {.name = name,
            .picture = toCome<StaticMovieName>(picture),
            .size = {1148, 1140},
            .titleSize = 76,
            .titleWidth = 740,
            .titleColor = 0xA65531,
            .timeColor = 0xEF5748,
            .timeSize = 60,
            .textSize = 64,
            .textBox = {740, 196},
            .textColor = 0xD03451,
            .around = toCome<MovieName>("heart_animation_welcome_d")};
}

BuildLook valentine() {
    BuildLook look = seasons();
    look.green = {toCome<PictureName>("btn_green_orange_ocher_el1"),
                  toCome<PictureName>("btn_green_orange_ocher_el2"), GREEN_PRESSED};
    look.blue = {toCome<PictureName>("btn_blue_orange_ocher_el1"),
                 toCome<PictureName>("btn_blue_orange_ocher_el2"), BLUE_PRESSED};
    look.welcomes = {toCome<MovieName>("rabbit_end"), 1.7};
    look.isHappy = {toCome<MovieName>("rabbit_happy")};
    look.isSad = {toCome<MovieName>("rabbit_sad")};
    look.isAfraid = {toCome<MovieName>("rabbit_affraid")};
    look.hasLives = {toCome<MovieName>("rabbit_lives")};
    look.titleY = -48;
    look.welcome = valentineGreeting("ValentineWelcomeDialog", "bg_welcome_c1");
    look.locked = valentineGreeting("ValentineEventLockedDialog", "bg_welcome_c2");
    look.farewell = valentineGreeting("ValentineEndedDialog", "bg_paper_beige_mc2");
    look.farewell.size = {1425, 1400};
    look.farewell.buttonX = 712;
    look.farewell.phoneScale = 1.05;
    look.offer = {.name = "ValentineExtensionDialog",
                  .frame = toCome<StaticMovieName>("cf_dialog_bg_continue_mc3"),
                  .timePlate = toCome<StaticMovieName>("time_line_bg_mc2"),
                  .size = {900, 1000},
                  .titleSize = 76,
                  .titleWidth = 572,
                  .textSize = 62,
                  .textBox = {774, 186}};
    look.howToPlay = toCome<PictureName>("bg_btn_blue_orange");
    look.currency = {-24, -14};
    look.currencyScale = 1;
    look.lesson = {.name = "ChristmasTutorialDialog",
                   .figure = toCome<MovieName>("rabbit_tip"),
                   .scale = 1.4,
                   .x = 590,
                   .y = 352,
                   .textX = 190,
                   .textBox = {910, 260},
                   .button = toCome<StaticMovieName>("btn_green_ocher_bg4"),
                   .hand = toCome<MovieName>("hand_anim"),
                   .sound = Show_pop_upS};
    return look;
}

struct BuildLooks {
    const BuildLook* first = nullptr;  // that a dialog has asked for

    const BuildLook rows[6] = {halloween(), seasons(), stPatrick(), valentine(), seasons(), cards()};
};

}  // namespace

const BuildLook* BuildLook::of(int typeId) {
    return typeId >= 1 && typeId <= 6 ? &singleton<BuildLooks>()->rows[typeId - 1] : nullptr;
}

/// Without a row the event isn't ready, so nobody sees this one then.
const BuildLook& buildLook() {
    const BuildLook* look = BuildLook::of(theBuildEvent()->config().typeId);
    return look ? *look : singleton<BuildLooks>()->rows[0];
}

const BuildLook& buildDialogLook() {
    const BuildLook*& first = singleton<BuildLooks>()->first;
    if (!first) first = &buildLook();
    return *first;
}

}  // namespace game
