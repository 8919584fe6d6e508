/*
 * Shows a win's diamonds falling into the pot, then hands over to the board. build settles the
 * amount and books it at once; what follows is only show. The panel flies in, playPot runs the
 * movie, showGain updates the counter, leave sends the panel off, and handOver frees the dialog
 * and starts the end phase.
 */
#include "game/shop/pot/DiamondsInPotDialog.h"

#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/app/GameMode.h"
#include "game/board/GameLocation.h"
#include "game/board/turn/HintManager.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "game/shop/names/ui.h"
#include "game/shop/pot/GoldenPotManager.h"
#include "game/shop/pot/PotCounter.h"

namespace game {

namespace {

constexpr double FLIGHT_TIME = 0.5, SHADE_TIME = 0.2;
constexpr double ABOVE_SCREEN = -700;

constexpr double secondsOf(int frames) { return frames / 60.0; }

struct PotShow {
    MovieName movie;
    SoundClass sound;
    // About 2.17 seconds. The show for a full pot sets 0 instead.
    double soundDelay = secondsOf(130);
};

// Amounts of 1 to 3 play pot_add1, 4 to 8 pot_add3, and 9 or more pot_add5.
PotShow showFor(int amount) {
    if (amount == 0) return {ui::pot_no_room, PotFullS, 0};
    if (amount < 4) return {ui::pot_add1, PotFill1S};
    return amount < 9 ? PotShow{ui::pot_add3, PotFill3S} : PotShow{ui::pot_add5, PotFill5S};
}

}  // namespace

void DiamondsInPotDialog::build() {
    QuickView::build();
    appLayers()->dialog->addChild(content());
    // Comes before the draw: a full pot draws 0, but once an expired one is emptied it can take
    // this win.
    GoldenPotManager::clearPotIfTimerIsExpired();
    loc()->hintManager->hideHints();
    // Drawn only once and kept, because the worth can be random and the booking below changes the
    // room left in the pot.
    _amount = GoldenPotManager::drawAmount(_win);
    GoldenPotManager::addDiamonds(_amount);  // who leaves before they have fallen has them, too
    createShade();
    createPanel();
    playSound(PopupOpenS);
    after(showFor(_amount).soundDelay, [this] { playSound(showFor(_amount).sound); });
    tween(_panel, FLIGHT_TIME)
        .to(Y, DeviceInfo::stageHeight() / 2)
        .ease("easeOutBack")
        .onComplete(on<&DiamondsInPotDialog::playPot>(this));
}

void DiamondsInPotDialog::createShade() {
    _shade = content()->addChild(ImageUtil::createSquare(
        uiAtlas(), ui::blackBackReal,
        {.width = DeviceInfo::stageWidth(), .height = DeviceInfo::stageHeight(), .touchable = true}));
    _shade->setAlpha(0);
    tween(_shade, SHADE_TIME).to(ALPHA, Dialog::BACK_SHADOW_ALPHA);
}

void DiamondsInPotDialog::createPanel() {
    // Has to be set before drawAni and addChild below, since getContainer hands out _panel.
    _panel = content()->addChild(make<Group>());
    _panel->setScale(DeviceInfo::isPhone() ? 1.6 : 1.3);
    _panel->setPosition(DeviceInfo::stageWidth() / 2, ABOVE_SCREEN);
    _pot = drawAni(showFor(_amount).movie, ONCE);
    _pot->stop();
    _counter = addChild(make<PotCounter>());
    _counter->setPosition({0, 290});
    // The amount is already booked, so it is taken off again to show the count before the win:
    // with 37 stored and 7 won this reads 30, and showGain later puts 37.
    _counter->setText(_amount == 0 ? getText("full_word") : join(appData()->diamondsInPot - _amount));
}

void DiamondsInPotDialog::playPot() {
    _pot->playOnce();
    // A negative frame counts as 0, and the gain then shows as the movie starts.
    const double untilAdded = secondsOf(std::max(_pot->getFrameForLabel("add_diamonds"), 0));
    if (_amount > 0) after(untilAdded, on<&DiamondsInPotDialog::showGain>(this));
    after(secondsOf(_pot->numFrames()), on<&DiamondsInPotDialog::leave>(this));
}

void DiamondsInPotDialog::showGain() {
    constexpr Point BADGE_PLACE{300, -150};
    _counter->setText(join(appData()->diamondsInPot));
    drawAni(ui::pot_change, ONCE)->setPosition(BADGE_PLACE);
    Node* gain = addChild(
        makeTextAround({BADGE_PLACE.x, BADGE_PLACE.y + 4}, join("+", _amount), 72, {.shadow = TextShadow{}}));
    gain->setVisible(false);
    // The gain is visible from about 0.62 to 1.57 seconds after the badge movie starts.
    after(secondsOf(37), [gain] { gain->setVisible(true); });
    after(secondsOf(94), [gain] { gain->setVisible(false); });
}

void DiamondsInPotDialog::leave() {
    playSound(PopupCloseS);
    // The delay of 0.3 seconds lets the shade's fade of 0.2 end together with the panel's flight
    // of 0.5.
    tween(_shade, SHADE_TIME).to(ALPHA, 0).delay(FLIGHT_TIME - SHADE_TIME);
    tween(_panel, FLIGHT_TIME)
        .to(Y, ABOVE_SCREEN)
        .ease("easeInBack")
        .onComplete(on<&DiamondsInPotDialog::handOver>(this));
}

void DiamondsInPotDialog::handOver() {
    // Whatever needs the dialog's fields has to come before this.
    free(this);
    loc()->startEndPhase();
}

}  // namespace game
