/*
 * Builds the window that sells the pot. The pot is brought up to date first, then picture,
 * countdown, text, bar and button are drawn from that state; after that only the countdown
 * rebuilds itself. Buying goes through PurchaseManager, and success comes back as an event of the
 * application. It is passed on as the event of an emptied pot, which closes this window and makes
 * the icon on the map redraw.
 */
#include "game/shop/pot/PotDialog.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/calendar/TimerElement.h"
#include "game/kit/buttons/glossy/ImageCircleButton.h"
#include "game/kit/sound/SoundManager.h"
#include "game/names/Sounds.h"
#include "game/shop/names/ui.h"
#include "game/shop/pot/GoldenPotManager.h"
#include "game/shop/pot/PotCounter.h"
#include "game/shop/pot/PotHowToPlay.h"
#include "game/shop/pot/PotProgressBar.h"
#include "game/shop/products/IAPPriceData.h"
#include "game/shop/purchase/PurchaseFailedDialog.h"
#include "game/shop/purchase/PurchaseManager.h"

namespace game {

namespace {

struct PotState {
    MovieName picture;
    TextKey description;
};

// Full has to be asked first: a pot of 160 can be bought too, and would otherwise get the picture
// and text of one at 120.
PotState stateOfPot() {
    if (GoldenPotManager::isPotFull()) return {ui::pot3, "pot_dialog_desc_no_room"_text};
    if (GoldenPotManager::isPotAvailableForBuy()) return {ui::pot2, "pot_dialog_desc_half_complete"_text};
    return {ui::pot1, "pot_dialog_desc_not_enough"_text};
}

}  // namespace

DialogLook PotDialog::look() const {
    return {.frame = {ui::ui_pot_bgMc, 930, 1376}, .title = getText("pot_dialog_title")};
}

void PotDialog::fill() {
    GoldenPotManager::clearPotIfTimerIsExpired();
    GoldenPotManager::checkMaxDiamondsCount();
    createPot();
    // Before the text, whose place depends on it: with a countdown the text stands 34 lower and
    // gets a height of 116 instead of 170.
    createCountdown();
    addText(getText(stateOfPot().description, join(GoldenPotManager::middleDiamonds)),
            {.y = _countdown ? 840 : 806, .size = 54, .width = 790, .height = _countdown ? 116.0 : 170.0});
    addChild(make<PotProgressBar>(appData()->diamondsInPot))->setPosition({105, 1058});
    createBuyButton();
    addChild(ImageCircleButton::create(OneImageButton(ui::btn_I), {.x = 110, .y = 186},
                                       on<&PotDialog::showHowToPlay>(this)));
    listen(app()->goldenPotPurchaseSuccessEvent, on<&PotDialog::onBought>(this));
    // Bought, or its time has run out: the window mustn't go on offering what is gone.
    listen(app()->diamondsInPotClearedEvent, on<&PotDialog::forceClose>(this));
}

void PotDialog::createPot() {
    drawAni(stateOfPot().picture, LOOP)->setPosition(middle().x, 420);
    sizeRatio(0.9);
    PotCounter* counter = addChild(make<PotCounter>());
    counter->setPosition({middle().x, 640});
    counter->setText(join(appData()->diamondsInPot));
}

// Runs again when its timer ends. The old timer goes first, so none is left once the time is up,
// and a new one starts if some time remains.
void PotDialog::createCountdown() {
    _countdown = free(_countdown);
    if (!GoldenPotManager::isPotExpiredTimerAvailable()) return;
    const TimerLook letters{.maxWidth = 760,
                            .color = TextUtil::DIAMOND_VALUE_COLOR,
                            .prefix = getText("mrs_end_event_timer") + " "};
    TimerElement* timer = addChild(make<TimerElement>(letters));
    _countdown = timer;
    timer->setPosition({middle().x, 716});
    listen(timer->TimerExpiredEvent, on<&PotDialog::createCountdown>(this));
    // Rounded up, lest the timer end a fraction before the pot's own time.
    timer->StartTimer(std::ceil(GoldenPotManager::timeToPotExpired()));
}

// While the pot can't be bought the button is grey and still, but it takes taps all the same:
// `buy` then tells why.
void PotDialog::createBuyButton() {
    const bool canBeBought = GoldenPotManager::isPotAvailableForBuy();
    const std::string price = IAPPriceData::priceText(GoldenPotManager::getPotIAPItemName());
    const LargeButtonData data{
        .x = middle().x, .y = 1356, .text = join(getText("buy_word"), " ", price), .width = 700};
    LargeButton* button = LargeButton::create(canBeBought ? GreenLargeButton : GreyLargeButton, data,
                                              on<&PotDialog::buy>(this));
    addChild(button, canBeBought ? ANIMATED : STILL)->setName("buyPot");
}

void PotDialog::buy() {
    playSound(ClickS);
    // Asked anew, since the pot may have changed after the button was drawn.
    if (GoldenPotManager::isPotAvailableForBuy())
        PurchaseManager::tryToPurchaseProduct(GoldenPotManager::getPotIAPItemName());
    else
        showDialog<PurchaseFailedDialog>(this, getText("not_available_pot_desc"));
}

void PotDialog::onBought() { app()->diamondsInPotClearedEvent.dispatch(); }

void PotDialog::showHowToPlay() {
    playSound(ClickS);
    panel()->setVisible(false);
    PotHowToPlay* story = showDialog<PotHowToPlay>(this);
    _howToPlay = story;
    // The story only reports that the player is done; bringing back the panel and closing the
    // story happen here.
    listen(story->destroyEvent, [this, story] {
        panel()->setVisible(true);
        story->forceClose();
    });
}

// The story is a dialog of its own, so one that is still open has to be closed along with this
// window.
void PotDialog::destroy() {
    if (_howToPlay) _howToPlay->forceClose();
    FrondelDialog::destroy();
}

}  // namespace game
