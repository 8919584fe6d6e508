/*
 * Shows the number of diamonds at the top of the screen and follows the wallet's events: a change
 * renews the text, a gain makes the diamond hop and a loss plays a movie in its place. Taps on the
 * plus or its area are passed on through showDiamondDialogEvent. The static methods reach the
 * counter built last. Slides and fades all move the same content, and each stops the one before.
 */
#include "game/shop/DiamondsCounter.h"

#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/kit/buttons/TouchButton.h"
#include "game/kit/buttons/glossy/ImageCircleButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/RandomUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "game/shop/names/ui.h"
#include "game/shop/offers/Offers.h"
#include "game/wallet/DiamondsManager.h"

namespace game {

namespace {

// A y above the upper edge, where slides begin or end.
constexpr double SLIDE_TIME = 0.5, OUT_OF_SIGHT = -160;
constexpr Point DIAMOND_PLACE{62, 62};

// Weak, so that remembering a counter doesn't keep it alive.
struct NewestCounter : Object {
    Weak<DiamondsCounter> counter;
};

// A disposed counter counts as none, even if the reference still leads to it. There is no way back
// to an earlier one: when the newest goes, the result is null until another is built.
DiamondsCounter* newestCounter() {
    DiamondsCounter* counter = singleton<NewestCounter>()->counter.get();
    return counter && !counter->isDisposed() ? counter : nullptr;
}

}  // namespace

double DiamondsCounter::rowY() { return GamePlayConfig::COUNTERS_Y_POS + DeviceInfo::safeZoneTop(); }

void DiamondsCounter::build() {
    QuickView::build();
    singleton<NewestCounter>()->counter = this;
    appLayers()->diamonds->addChild(content())->setPosition(DEFAULT_X, rowY());
    drawGraphics(ui::ui_counter_bg);
    _diamond = drawAni(ui::diamonds_anim_idle, ONCE);
    // It rests until sparkle first plays it, half a second later.
    _diamond->stop()->setPosition(DIAMOND_PLACE);
    _txt = addChild(makeText("", 86, {.x = 146, .y = 60, .maxWidth = 222, .vertical = Align::CENTER}));
    // The listeners below tell only of later changes, so the first text is set here.
    showCount();
    if (_withButton) createPlus();
    updateOfferMark();
    after(0.5, on<&DiamondsCounter::sparkle>(this));

    DiamondsManager* wallet = DiamondsManager::getInstance();
    listen(wallet->diamondChanged, on<&DiamondsCounter::showCount>(this));
    listen(wallet->increasingDiamondEvent, [this] { pop(_diamond, 1.2); });
    listen(wallet->decreasingDiamondEvent, on<&DiamondsCounter::playDecrease>(this));
}

void DiamondsCounter::createPlus() {
    TouchButton* area = createContentButton(on<&DiamondsCounter::onTap>(this));
    _plus = addChild(make<Group>());
    // The area is inside _plus together with the button, so hiding the plus also stops taps beside
    // it.
    _plus->addChild(area);
    // A group of its own, so that pop scales the button about its own place and leaves the area as
    // it is.
    _plusButton = _plus->addChild(make<Group>());
    _plusButton->setPosition(448, 62);
    ButtonBase* button = ImageCircleButton::create(GreenCircleButton, {.icon = ui::icon_plus},
                                                   on<&DiamondsCounter::onTap>(this));
    _plusButton->addChild(button)->setScale(114 / CIRCLE_WIDTH);
    listen(app()->showPlusSignEvent, on<&DiamondsCounter::showPlusBtn>(this));
    listen(app()->hidePlusSignEvent, on<&DiamondsCounter::hidePlusBtn>(this));
}

void DiamondsCounter::setPlusVisible(bool isVisible) {
    // A counter made without a button has no _plus, and then there is nothing to show or hide.
    if (_plus) _plus->setVisible(isVisible);
}

bool DiamondsCounter::isPlusVisible() {
    const DiamondsCounter* counter = newestCounter();
    return counter && counter->_plus && counter->_plus->isVisible();
}

void DiamondsCounter::showPlus() {
    if (DiamondsCounter* counter = newestCounter()) counter->showPlusBtn();
}

void DiamondsCounter::hidePlus() {
    if (DiamondsCounter* counter = newestCounter()) counter->hidePlusBtn();
}

void DiamondsCounter::onTap() {
    playSound(ClickS);
    showDiamondDialogEvent.dispatch();
}

void DiamondsCounter::updateOfferMark() {
    // The old mark goes first, so repeated calls never leave two, and a mark whose offer is over
    // vanishes.
    _offerMark = free(_offerMark);
    if (!offerToShow()) return;
    _offerMark = drawAni(ui::icon_notification_diamond_idle, LOOP);
    _offerMark->setPosition(DIAMOND_PLACE + Point{0, 20});
}

void DiamondsCounter::showCount() { _txt->setText(DiamondsManager::getInstance()->getDiamondsCountString()); }

void DiamondsCounter::moveInto(Group* layer) {
    layer->addChild(content());
    globalClock()->add(_diamond);
    updateOfferMark();
}

void DiamondsCounter::slideIn(double y) {
    // Whatever its place was, it comes in from above.
    content()->setY(OUT_OF_SIGHT);
    slide(y, "easeOutBack");
}

void DiamondsCounter::slideOut() {
    content()->setTouchable(false);
    slide(OUT_OF_SIGHT, "easeInBack");
}

void DiamondsCounter::slide(double y, std::string_view easing) {
    // Drops a running fade too, as that moves the same content; a slide begun in the middle of a
    // fade leaves the alpha where it was.
    globalClock()->removeTweens(content());
    tween(content(), SLIDE_TIME).to(Y, y).ease(easing);
}

void DiamondsCounter::hide() {
    content()->setTouchable(false);
    fade(0);
}

void DiamondsCounter::show() {
    // Touches come back only when the fade has ended, while hide takes them away at once.
    fade(1).onComplete(tied([this] { content()->setTouchable(true); }));
}

Tween& DiamondsCounter::fade(double alpha) {
    globalClock()->removeTweens(content());
    return tween(content(), 1).to(ALPHA, alpha).ease("easeInOutBack");
}

void DiamondsCounter::sparkle() {
    _diamond->goTo(0)->playOnce();
    if (_plusButton) after(1, [this] { pop(_plusButton, 1.16); });
    // Plans its own next turn, about 6 to 11 seconds later, so one call from build keeps it going.
    after(1 + RandomUtil::generateRandom(5, 10), on<&DiamondsCounter::sparkle>(this));
}

void DiamondsCounter::pop(Node* object, double scale) {
    tween(object, 0.1).to(SCALE, scale);
    // Waits for the growing to end, so that the two tweens don't pull at the scale together; the
    // whole hop lasts a third of a second.
    tween(object, 7.0 / 30).to(SCALE, 1).delay(0.1);
}

void DiamondsCounter::playDecrease() {
    // The hidden diamond is itself the sign that a decrease is playing, so several losses in a row
    // show one movie.
    if (!_diamond->isVisible()) return;  // the last one still goes
    _diamond->setVisible(false);
    // Without this the diamond would stay hidden, and no later decrease would play.
    const auto end = [this] { _diamond->setVisible(true); };
    drawAni(ui::diamonds_anim_decrease, ONCE, {.vanishes = true, .onEnd = tied<Object*>(end)})
        ->setPosition(DIAMOND_PLACE);
}

}  // namespace game
