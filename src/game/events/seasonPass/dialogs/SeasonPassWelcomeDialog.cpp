/*
 * Greets the player at the start of a season and leads him on to the ladder. Filling the window
 * already changes the season: it marks the welcome as shown, takes over the coins collected until
 * then and saves both, before anything is drawn. The button puts the ladder into the queue of the
 * current screen and then closes this window.
 */
#include "game/events/seasonPass/dialogs/SeasonPassWelcomeDialog.h"

#include "game/app/DiamondsBehind.h"
#include "game/events/seasonPass/ladder/SeasonPassMainDialog.h"
#include "game/events/seasonPass/names/Looks.h"
#include "game/events/seasonPass/names/ui.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

DialogLook SeasonPassWelcomeDialog::look() const {
    return dressed({.frame = {seasonPass::s_pass_big_welcome_dialogue_c1, 1256, 1250, -46, 760},
                    .title = pass().hasLanterns ? getText("season_2_welcome_title") : passTitle(pass()),
                    .closedBy = ClosedBy::NOTHING,
                    .phoneScale = 1,
                    .heroHeight = 480});
}

/// The mark first: coins are taken only after it.
void SeasonPassWelcomeDialog::fill() {
    season().progress.welcomeShown = true;
    theSeasonPass()->seasons().applyCollectedCoins();
    // Saved once, after both changes, so that the mark and the coins are stored together.
    theSeasonPass()->save();
    own(DiamondsBehind::hold());
    own(AndroidBackButton::getInstance()->lock());  // else it would ask behind this whether to leave the game
    closeWithSeason();

    drawGraphics(seasonPass::s_pass_header_top_timer_c1)->setPosition(middle().x, 200);
    addCountdown({middle().x, 198}, {.maxWidth = 360, .size = 58, .color = WHITE});
    addText(getText(pass().welcome), {.y = 470, .size = 74, .width = 980, .height = 400});
    // Shared by the button and the hand, which therefore stays beside it if the place is changed.
    const Point place{middle().x, 1186};
    tweenLive(addPassButton({seasonPass::s_pass_btn_green_long_c4, getText("play_on_for"), 94, 440, "next"},
                            place, on<&SeasonPassWelcomeDialog::goOn>(this)));
    addMovie(seasonPass::hand_anim, place + Point{130, 50}, 0.64);
    addLanterns(seasonPass::s_pass_flashlight_color1_a3);
}

/// The ladder opens when this has gone, before all that wants to open by itself.
void SeasonPassWelcomeDialog::goOn() {
    // A second tap during the closing would queue the ladder twice.
    if (isClosing()) return;
    // Bound to the season pass and not to this window, which is to be gone by the time the queue
    // gets there.
    app()->screenManager->currentScreen->addDialogQueue(
        on(theSeasonPass(), [] { return SeasonPassMainDialog::open(); }), true);
    forceClose();
}

}  // namespace game
