/*
 * Supplies the look shared by the expedition's dialogs: one function dresses a single dialog, the
 * other describes the three dialogs about lives. Both build their frames with frameOf, so title,
 * close button and frame library agree. The looks hold measures and pictures but no behaviour.
 */
#include "game/events/expedition/dialogs/ExpeditionDialogs.h"

#include "game/events/expedition/house/HouseArt.h"
#include "game/events/expedition/names/Sounds.h"
#include "game/events/expedition/names/level.h"
#include "game/names/ui.h"

namespace game {

namespace {

constexpr uint32_t CREAM = 0xFFFF99;
constexpr TextName LIVES_TITLE{"decorating_event_lives_panel"},
    MORE_LIVES_TITLE{"decorating_event_lives_title"}, NEXT_LIFE_TEXT{"decorating_event_lives_time"};

constexpr ButtonIcon PICK{.picture = expedition::live_icon_e3, .scale = 0.66, .gap = 20};

// Only the movie and the size vary. The title and the close button have fixed places, so a new
// frame picture must suit them.
DialogFrame frameOf(StaticMovieName frame, double width, double height) {
    return {.movie = frame,
            .width = width,
            .height = height,
            .titleY = -42,
            .titleWidth = 540,
            .closeButton = {-90, -70},
            .library = houseLevelLibrary};
}

}  // namespace

// The library and atlas are fetched during the call, and the library can be null where the house's
// pictures aren't loaded. Ask for a look when the dialog is about to open rather than keeping one.
DialogLook expeditionDialog(StaticMovieName frame, double width, double height, std::string title) {
    return {.frame = frameOf(frame, width, height),
            .title = std::move(title),
            .titleColor = CREAM,
            .library = expeditionLibrary(),
            .atlas = expeditionAtlas(),
            .closeButton = expedition::btn_close_orange};
}

LivesLook expeditionLivesLook() {
    using namespace expedition;
    // Heights and places belong together: the button is 146 above the lower edge in the first two
    // frames (836 - 690 and 906 - 760) and 138 in the shop (1076 - 938). Whoever changes a frame's
    // height has to move its contents too. Both shop buttons carry the pick before their text, and
    // differ in what follows it: a clapperboard or diamonds.
    return {
        .atlas = expeditionAtlas(),
        .library = expeditionLibrary(),
        .life = live_icon_e3,
        .endless = infinity_icon,
        .isThin = true,
        .full = {.frame = frameOf(cf_dialog_bg_emerald_more_lives_mc1, 918, 836),
                 .title = LIVES_TITLE,
                 .lifeY = 500,
                 .numberSize = 120,
                 .buttonY = 690},
        .unlimited = {.frame = frameOf(cf_dialog_bg_emerald_more_lives_mc2, 918, 906),
                      .title = LIVES_TITLE,
                      .lifeY = 450,
                      .lifeSize = 150,
                      .timeY = 618,
                      .buttonY = 760},
        .shop = {.frame = frameOf(cf_dialog_bg_emerald_more_lives_mc3, 918, 1076),
                 .title = MORE_LIVES_TITLE,
                 .numberSize = 0,  // the squirrel stands there
                 .text = NEXT_LIFE_TEXT,
                 .textY = 554,
                 .timeY = 642,
                 .buttonY = 938},
        .videoY = 778,
        .priceAloneY = 850,
        .hoard = crust_el1,
        .hero = squirrel_more_lives,
        .heroPlace = {440, 484},
        .heroScale = 0.62,
        .heroVoice = ExpeditionMoreLivesSnd,
        .ok = {.color = GREEN_ICE},
        .video = {.color = BLUE_ICE,
                  .before = PICK,
                  .after = {h_clapperboard, 0.7, 0, 24},
                  .width = 620,
                  .maxTextWidth = 300,
                  .fontSize = 76},
        .price = {.color = GREEN_ICE,
                  .before = PICK,
                  .after = {ui::diamonds, 0.92, 20, 8},
                  .width = 700,
                  .maxTextWidth = 270,
                  .fontSize = 68},
        .closeButton = btn_close_orange,
        .titleColor = CREAM,
        .textColor = ICE_BROWN,
    };
}

}  // namespace game
