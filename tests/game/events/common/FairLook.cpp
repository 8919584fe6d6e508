/*
 * Builds a complete LevelLook in the winter fair's art. Small functions each describe one dialog
 * from shared frames, buttons and figures; FairLook gathers their results in one constant that
 * fairLook() hands out by reference. Pictures that depend on the level's library are given as
 * functions, so they are made only when called.
 */
#include "tests/game/events/common/FairLook.h"

#include "game/app/Application.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

// A std::string built at start-up, so fairLook() must not be called while the globals of another
// source file are being set up.
const std::string FOLDER = "live/static/bundles/decor_event/winter_fair/";
constexpr uint32_t BROWN = 0x8A4A1C, RIBBON_EDGE = 0x7C0824;

constexpr MovieName GLAD{"character_happy"}, SAD{"character_sad"}, AFRAID{"character_afraid"};
constexpr MovieName LIGHT{"fox_light_effect"}, LARGE_LIGHT{"fox_light_effect1"};

constexpr LargeButtonKind GREEN{
    {PictureName{"btn_green_brown_el1"}, PictureName{"btn_green_brown_el2"}, 0x7F997F}};
constexpr LargeButtonKind BLUE{
    {PictureName{"btn_blue_brown_el1"}, PictureName{"btn_blue_brown_el2"}, 0x7F99E5}};

// The frame shared by the dialogs before a level, after a loss and when the moves run out. Places
// inside fit the given width: at 910 the cub and the goals stand at x 455, its half.
DialogLook inFrame(StaticMovieName frame, double width, double height) {
    return {.frame = {frame, width, height, -10, 460, {-62, -66}},
            .titleEdge = RIBBON_EDGE,
            .titleSize = 82,
            .closeButton = StaticMovieName{"btn_close_orange"}};
}

LevelFigure cub(MovieName movie, Point place) {
    return {.movie = movie, .place = place, .scale = 0.85, .light = LIGHT};
}

LevelDialogLook won() {
    const double height = DeviceInfo::isPhone() ? 1866 : 1660;  // the picture goes on below a tablet's screen
    LevelDialogLook look{
        .dialog =
            {.frame = {StaticMovieName{"dialogue_completed_shine_c1"}, 1536, height, 252, 960, {-416, 210}},
             .titleEdge = RIBBON_EDGE,
             .titleSize = 130,
             .phoneScale = 1.5,
             .closeButton = StaticMovieName{"btn_close_orange"}},
        .backdrop = PictureName{"bg_dialogue_gradient_c1_el1"},
        .figures =
            {{.movie = GLAD, .place = {768, 1150}, .scale = 1.2, .light = LARGE_LIGHT, .lightScale = 1.44}},
        .main = {GREEN, {.y = 1520, .width = 432}},
        .sound = NewCompleteS,
        .song = "complete_sound_decor"};
    // A function and not a node, because won() runs while FairLook is still being constructed;
    // levelLook() is asked only when the picture is wanted.
    look.picture = []() -> Node* {
        return ImageUtil::createStaticMovie(StaticMovieName{"dialog_bubble2"}, levelLook().library(),
                                            {.x = 768, .y = 1310});
    };
    return look;
}

LevelDialogLook outOfMoves() {
    LevelButton goOn{GREEN, {.y = 834}};
    // goOn holds its own copy of GREEN, so the icon appears on this button and the other green
    // ones stay without it.
    goOn.kind.before = {.picture = PictureName{"icon_moves"}, .scale = 0.8};
    return {.dialog = inFrame(StaticMovieName{"cf_dialog_bg_emerald_out_of_moves_mc1"}, 910, 916),
            .figures = {cub(AFRAID, {455, 470})},
            .goals = Point{455, 510},
            .main = goOn,
            .song = "predefeat_sound_decor"};
}

LevelDialogLook outOfMovesAgain() {
    LevelDialogLook look = outOfMoves();
    // All else follows outOfMoves(), so a change there shows in both dialogs.
    look.main.kind.before = {};
    return look;
}

// Serves giveUp and leave, which differ only in their buttons. For leave they stand at x 738 and
// 338, 200 to either side of 538, the middle of the 1076 wide frame.
LevelDialogLook question(const LevelButton& main, const LevelButton& other) {
    return {.dialog = {.frame = {StaticMovieName{"cf_dialog_bg_emerald_predefeat_mc1"}, 1076, 577},
                       .phoneScale = 1},
            .text = PanelText{.y = 345, .width = 1200, .height = 166, .color = BROWN},
            .message = [] { return std::string("If you leave now, you lose a life."); },
            .badgesY = 74,
            .main = main,
            .other = other};
}

// Each offer widens the plate by 100, from 400 at 0 to 700 at 3; from 4 on it stays 800. With 2 it
// is 600 wide: the left end starts at -300, the middle covers -224 to 224, and the right end
// starts there.
Node* bombPlate(int offer) {
    const double width = offer < 4 ? 400 + 100 * offer : 800, end = 76;
    Group* plate = make<Group>();
    const auto add = [&](const char* name, double x, double stretchedTo = 0) {
        Node* part = plate->addChild(
            ImageUtil::createStaticMovie(StaticMovieName::composed(name), levelLook().library()));
        if (stretchedTo > 0) part->setWidth(stretchedTo);
        // Puts the left edge of what is drawn at x, wherever the part's origin lies. The bounds
        // are unscaled, so they are multiplied by scaleX, which has to be read after setWidth.
        part->setX(x - part->bounds(part).x * part->scaleX());
    };
    add("bg_boosters_visyak", -150);
    add("bg_boosters_visyak", 130);
    add("bg_boosters_left", -width / 2);
    add("bg_boosters_middle", end - width / 2, width - 2 * end);
    add("bg_boosters_right", width / 2 - end);
    return plate;
}

LevelPanels awningAndSnow() {
    LevelPanels panels = PANELS_WITHOUT_SCORE;
    panels.above = StaticMovieName{"winter_fair_awning"};
    panels.below = StaticMovieName{"snowy_ground"};
    return panels;
}

struct FairLook {
    // Each song that a dialog here names has its .ogg among otherResources, so a new song needs
    // both entries.
    const LevelLook look{
        .background = {"winter_fair_location_bg", FOLDER + "{0}x/winter_fair_location_bg.png"},
        .art = {{.atlasPath = FOLDER + "{0}x/ui/winter_fair_ui",
                 .objectName = "winter_fair_ui",
                 .frondelLibraries = {{"winter_fair_ui", FOLDER + "winter_fair_ui.json", "winter_fair_ui"}},
                 .otherResources = {FOLDER + "sounds/complete_sound_decor.ogg",
                                    FOLDER + "sounds/predefeat_sound_decor.ogg",
                                    FOLDER + "sounds/defeat_sound_decor.ogg"}}},
        .music = GamePlayS,
        .hasSnow = false,
        .panels = awningAndSnow(),
        .hasEndPhase = true,
        .set = "winter_fair_ui",
        .before = {.dialog = inFrame(StaticMovieName{"cf_dialog_bg_emerald_more_lives_mc1"}, 904, 804),
                   .goals = Point{452, 420},
                   .main = {GREEN, {.y = 736, .width = 440}}},
        .won = won(),
        .lost = {.dialog = inFrame(StaticMovieName{"cf_dialog_bg_emerald_keep_trying_mc1"}, 905, 1000),
                 .figures = {cub(SAD, {410, 540})},
                 .goals = Point{452, 590},
                 .main = {BLUE, {.y = 908, .width = 600, .maxTextWidth = 420}},
                 .song = "defeat_sound_decor"},
        .outOfMoves = outOfMoves(),
        .outOfMovesAgain = outOfMovesAgain(),
        .giveUp = question({GREEN, {.y = 820}}, {BLUE, {.y = 560, .scaleY = 0.9}}),
        .leave =
            question({GREEN, {.x = 738, .y = 560, .width = 320}}, {BLUE, {.x = 338, .y = 560, .width = 320}}),
        .goal = {StaticMovieName{"order_bgMc"}, {67, 68}, 98, 112, 58, BROWN},
        .missing = MovieName{"red_pulsating_light1_a1"},
        .bombPlate = bombPlate,
    };
};

}  // namespace

const LevelLook& fairLook() { return singleton<FairLook>()->look; }

}  // namespace game
