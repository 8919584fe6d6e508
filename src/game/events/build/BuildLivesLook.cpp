/*
 * Describes the lives dialogs of a build event as one value: frames, places, pictures, buttons and
 * colours. One function gathers what belongs to the event in play and hands it to the other, which
 * works from its arguments and the constants here alone. Colours come from two sources, the
 * `BuildLook` and the settings in the event's bundle.
 */
#include "game/events/build/BuildLivesLook.h"

#include "game/events/build/BuildEventArt.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/dialogs/BuildLook.h"
#include "game/events/build/names/ui.h"

namespace game {

namespace {

using namespace buildUi;

// Stands before the text of both the video and the price button, so a change here shows on both.
constexpr ButtonIcon LIFE{.picture = lives_christmas_fair, .scale = 0.4, .gap = 20};

constexpr TextName LIVES{"decorating_event_lives_panel"}, MORE_LIVES{"decorating_event_lives_title"},
    NEXT_LIFE{"decorating_event_lives_time"};

// The three dialogs share everything but movie and height, so moving the title or the close button
// here moves it in all of them.
DialogFrame frame(StaticMovieName movie, double height) {
    return {.movie = movie,
            .width = 906,
            .height = height,
            .titleY = -10,
            .titleWidth = 520,
            .closeButton = {-72, -76}};
}

}  // namespace

LivesLook buildLivesLook() {
    // The settings are asked of the bundle and not of its content, because the bundle can also
    // read them from the interface files alone.
    return livesLookOf(buildLook(), theBuildEvent()->bundle()->settings(), buildUIAtlas(), buildUIAnimLib());
}

LivesLook livesLookOf(const BuildLook& look, const BuildEventUISettingsData& settings, Atlas* atlas,
                      LibraryFrondel* library) {
    // Designated initializers have to follow the order in which the fields are declared, so a new
    // entry must go in its proper place. The hero's scale is a share of the one in `look`: 1.2
    // there gives 0.84 here.
    return {
        .atlas = atlas,
        .library = library,
        .life = lives_christmas_fair,
        .endless = icon_for_heart,
        .full = {.frame = frame(cf_dialog_bg_emerald_more_lives_mc1, 804),
                 .title = LIVES,
                 .lifeY = 290,
                 .lifeSize = 302,
                 .buttonY = 622},
        .unlimited = {.frame = frame(cf_dialog_bg_emerald_more_lives_mc2, 804),
                      .title = LIVES,
                      .lifeY = 270,
                      .lifeSize = 302,
                      .timeY = 508,
                      .buttonY = 652},
        .shop = {.frame = frame(cf_dialog_bg_emerald_more_lives_mc3, 1008),
                 .title = MORE_LIVES,
                 .lifeY = 366,
                 .lifeSize = 200,
                 .numberSize = 136,
                 .text = NEXT_LIFE,
                 .textY = 490,
                 .timeY = 562,
                 .textSize = 46,
                 .buttonY = 874},
        .videoY = 694,
        .priceAloneY = 786,
        .light = fox_light_effect,
        .hero = look.hasLives.movie,
        .heroPlace = {290, 440},  // beside the life
        .heroScale = 0.7 * look.hasLives.scale,
        .ok = {.color = look.green},
        .video = {.color = look.blue,
                  .before = LIFE,
                  .after = {cf_clapperboard, 0.84, 0, 24},
                  .width = 600,
                  .maxTextWidth = 320,
                  .fontSize = 76},
        .price = {.color = look.green,
                  .before = LIFE,
                  .after = {ui::diamonds, 0.98, 20.7, 8},
                  .width = 700,
                  .maxTextWidth = 270,
                  .fontSize = 68},
        .closeButton = btn_close_orange,
        .titleColor = settings.generalDialogTitleColor,
        .textColor = settings.livesDialogDescriptionColor,
        .timeColor = look.livesTime,
        .titleEdge = settings.completeDialogTitleShadowColor,
        .titleShade = look.titleShade,
    };
}

}  // namespace game
