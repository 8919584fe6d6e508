/*
 * Asks the player to rate the game with three faces and sends each answer its own way: a low one
 * to an apology with a button to support, a middle one to thanks, and a high one to the native
 * prompt. The rating manager is told when the question is shown and when the apology is. Each
 * dialog closes itself once its button has been dealt with.
 */
#include "game/profile/rating/RateUsDialog.h"

#include "game/app/Application.h"
#include "game/kit/buttons/DisplayContainerButton.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/names/Sounds.h"
#include "game/profile/names/ui.h"
#include "game/profile/rating/RateUsManager.h"
#include "game/profile/settings/ContactSupportDialog.h"

namespace game {

namespace {

// Shared by both replies, so a change to it or to the text below alters the two alike.
constexpr DialogFrame REPLY_FRAME{ui::RateUsPopUp_bgMc, 1076, 578};
constexpr PanelText REPLY_TEXT{.y = 290, .width = 900, .height = 240};

}  // namespace

DialogLook RateUsDialog::look() const {
    return {.frame = {ui::ui_rate_us_bgMc, 930, 1160},
            .title = getText("rate_us_title"),
            .isLockedUntilItStands = true};
}

void RateUsDialog::fill() {
    addText(getText("rate_us_descr"), {.y = 730, .size = 62, .width = 780, .height = 150});
    drawAni(ui::new_dear_Rate_us_idle, LOOP)->setPosition(middle().x, 590);
    sizeRatio(-1.43, 1.43);
    // The faces stand 260 apart around 465, the middle of the frame's 930.
    addAnswer("low", 205, ui::RateUs_Btn1, [] { showDialog<RateUsLowRateDialog>(app()); });
    addAnswer("middle", 465, ui::RateUs_Btn2, [] { showDialog<RateUsThanksDialog>(app()); });
    addAnswer("high", 725, ui::RateUs_Btn3, [] { app()->rateUsManager->askInNativePrompt(); });
    // Reported while the dialog is being filled, so it counts as shown whatever the player
    // answers.
    app()->rateUsManager->dialogShowed();
}

// The answer is a plain function pointer, so the lambdas passed in can't capture anything and
// reach the game through app().
void RateUsDialog::addAnswer(std::string_view name, double x, StaticMovieName face, void (*answer)()) {
    const auto onTap = [=, this] {
        playSound(ClickS);
        // The follow-up opens before this dialog closes, and from app(), so it doesn't hang on a
        // dialog that is about to go.
        answer();
        forceClose();
    };
    addChild(make<DisplayContainerButton>(createGraphics(face, {.touchable = true}), Point{x, 940},
                                          on(this, onTap), DisplayContainerButton::CENTERED))
        ->setName(name);
}

DialogLook RateUsLowRateDialog::look() const {
    return {.frame = REPLY_FRAME, .title = getText("rate_sorry_title")};
}

void RateUsLowRateDialog::fill() {
    addText(getText("rate_sorry_descr"), REPLY_TEXT);
    addButton(GreenLargeButton, {.text = getText("BTN_SUPPORT")},
              on<&RateUsLowRateDialog::openSupport>(this));
    // The state changes as soon as the apology is filled, whether or not the player goes on to
    // support.
    app()->rateUsManager->changeState(RateUsStateSelector::STATE_SHOWED_SUPPORT);
}

void RateUsLowRateDialog::openSupport() {
    // The location tells the support dialog that the player came from the rating.
    showDialog<ContactSupportDialog>(this, ContactSupportDialog::LOCATION_RATE_US);
    forceClose();
}

DialogLook RateUsThanksDialog::look() const {
    return {.frame = REPLY_FRAME, .title = getText("rate_thx_title")};
}

void RateUsThanksDialog::fill() {
    addText(getText("rate_thx_descr"), REPLY_TEXT);
    // Only closes; unlike the apology, the thanks leave the rating state as it is.
    addButton(GreenLargeButton, {.text = getText("BTN_OK"), .minSize = 200}, on<&Dialog::forceClose>(this));
}

}  // namespace game
