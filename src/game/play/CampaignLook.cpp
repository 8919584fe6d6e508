#include "game/app/Application.h"
#include "game/calendar/LevelLook.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/KitArt.h"
#include "game/names/Sounds.h"
#include "game/play/names/ui.h"

namespace game {

namespace {

constexpr double HERO_HEIGHT = 490, HERO_SCALE = 0.8;
constexpr Point SANTA{464, 28}, DEER{464, -32};
constexpr double SINK = 120;  // below the middle of the screen, which makes room for the hero
constexpr double QUESTION_BUTTONS = 572;

/// Behind the frame.
LevelFigure hero(MovieName movie, Point place, std::vector<SoundClass> voices) {
    return {.movie = movie,
            .place = place,
            .scale = HERO_SCALE,
            .voices = std::move(voices),
            .isBehindFrame = true};
}

LevelDialogLook beforeALevel() {
    return {.dialog = {.frame = {ui::ui_prelevel_bgMc1, 930, 972}},
            .hardFrame = ui::ui_prelevel_hard_mode_bgMc1,
            .goals = Point{465, 384},
            .strip = Point{24, 770},
            .main = {GreenLargeButton, {.y = 766, .width = 600, .maxTextWidth = 290, .scaleY = 0.9}}};
}

LevelDialogLook wonLevel() {
    const std::vector<SoundClass> santa{Complete_santa1S, Complete_santa2S, Complete_santa3S},
        deer{Complete_deer1S, Complete_deer2S, Complete_deer3S};
    return {
        .dialog = {.frame = {ui::ui_complited2_bgMc, 930, 782},
                   .phoneScale = DialogLook::PHONE_SCALE * (DeviceInfo::isiPhoneX() ? 1 : 0.9),
                   .heroHeight = HERO_HEIGHT + SINK,
                   .lift = -SINK},
        .hardFrame = ui::ui_complited3_bgMc,
        .closedFrame = ui::ui_complited4_bgMc,
        .figures = {hero(ui::new_santa_complite2, SANTA, santa), hero(ui::new_santa_complite1, SANTA, santa),
                    hero(ui::new_dear_complete2, DEER, deer), hero(ui::new_dear_complete1, DEER, deer)},
        .main = {GreenLargeButton, {.y = 752, .width = 600}},
        .sound = NewCompleteS};
}

LevelDialogLook lostLevel() {
    const std::vector<SoundClass> santa{Fail_santa1S, Fail_santa2S},
        deer{Fail_deer1S, Fail_deer2S, Fail_deer3S};
    return {.dialog = {.frame = {ui::ui_defeat_bgMc, 930, 754, -27, 520}, .heroHeight = HERO_HEIGHT},
            .hardFrame = ui::ui_defeat_hm_bgMc,
            .closedFrame = ui::ui_defeat_2_bgMc,
            .figures = {hero(ui::new_santa_defeat2, SANTA, santa), hero(ui::new_santa_defeat1, SANTA, santa),
                        hero(ui::new_dear_defeat2, DEER, deer), hero(ui::new_dear_defeat1, DEER, deer)},
            .goals = Point{465, 266},
            .strip = Point{24, 724},
            .main = {BlueLargeButton, {.y = 732, .width = 600, .maxTextWidth = 290}},
            .other = LevelButton{YellowLargeButton, {.y = 550, .width = 600, .fontSize = 64, .scaleY = 0.8}},
            .sound = FailS};
}

/// Each offer in a level needs more room than the first, for its bombs.
LevelDialogLook outOfMoves(const DialogFrame& frame, double textY, double buttonY) {
    return {.dialog = {.frame = frame},
            .picture = []() -> Node* {
                return ImageUtil::createStaticMovie(ui::icon_moves, app()->uiLib, {.x = 465, .y = 284});
            },
            .text = PanelText{.y = textY, .size = 60, .height = 140},
            .strip = Point{24, 740},
            .main = {GreenLargeButton, {.y = buttonY}}};
}

LevelDialogLook question(LevelButton main, LevelButton other) {
    return {.dialog = {.frame = {ui::ui_new_predefeat_bg1, 1076, 598},
                       .phoneScale = 0.95 * DialogLook::PHONE_SCALE},
            .crowdedFrame = ui::ui_new_predefeat_bg2,
            .text = PanelText{.y = 360, .width = 820, .height = 160},
            .main = std::move(main),
            .other = std::move(other)};
}

struct CampaignLook {
    const LevelLook look{
        .music = GamePlayS,
        .hasEndPhase = true,
        .before = beforeALevel(),
        .won = wonLevel(),
        .lost = lostLevel(),
        .outOfMoves = outOfMoves({ui::ui_predefeat5_bgMc, 930, 916}, 570, 748),
        .outOfMovesAgain = outOfMoves({ui::ui_predefeat_bgMc, 930, 956}, 744, 930),
        .giveUp = question({GreenLargeButton, {.y = QUESTION_BUTTONS}},
                           {BlueLargeButton, {.y = QUESTION_BUTTONS + 210, .scaleY = 0.9}}),
        .leave = question({GreenLargeButton, {.x = 738, .y = QUESTION_BUTTONS, .width = 320}},
                          {RedLargeButton, {.x = 338, .y = QUESTION_BUTTONS, .width = 320}}),
        .goal = {ui::order_bgMc1, {79, 76}, 140, 174, 80, Style::COLOR_BROWN},
    };
};

}  // namespace

const LevelLook& campaignLook() { return singleton<CampaignLook>()->look; }

}  // namespace game
