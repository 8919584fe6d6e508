#include "game/shop/DiamondsCounter.h"

#include <cmath>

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
#include "game/shop/purchase/SuccessPurchaseResolver.h"
#include "game/wallet/DiamondsManager.h"

namespace game {

namespace {

constexpr double SLIDE_TIME = 0.5, OUT_OF_SIGHT = -160;
constexpr Point DIAMOND_PLACE{62, 62};

struct NewestCounter : Object {
    Weak<DiamondsCounter> counter;
};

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
    _diamond->stop()->setPosition(DIAMOND_PLACE);
    _txt = addChild(makeText("", 86, {.x = 146, .y = 60, .maxWidth = 222, .vertical = Align::CENTER}));
    showCount();
    if (_withButton) createPlus();
    updateOfferMark();
    after(0.5, on<&DiamondsCounter::sparkle>(this));

    DiamondsManager* wallet = DiamondsManager::getInstance();
    listen(wallet->diamondChanged, on<&DiamondsCounter::showCount>(this));
    listen(wallet->increasingDiamondEvent, [this] { pop(_diamond, 1.2); });
    listen(wallet->decreasingDiamondEvent, on<&DiamondsCounter::playDecrease>(this));
    listen(SuccessPurchaseResolver::getInstance()->completed, on<&DiamondsCounter::onPurchased>(this));
}

void DiamondsCounter::createPlus() {
    TouchButton* area = createContentButton(on<&DiamondsCounter::onTap>(this));
    _plus = addChild(make<Group>());
    _plus->addChild(area);
    _plusButton = _plus->addChild(make<Group>());
    _plusButton->setPosition(448, 62);
    ButtonBase* button = ImageCircleButton::create(GreenCircleButton, {.icon = ui::icon_plus},
                                                   on<&DiamondsCounter::onTap>(this));
    _plusButton->addChild(button)->setScale(114 / CIRCLE_WIDTH);
    listen(app()->showPlusSignEvent, on<&DiamondsCounter::showPlusBtn>(this));
    listen(app()->hidePlusSignEvent, on<&DiamondsCounter::hidePlusBtn>(this));
}

void DiamondsCounter::setPlusVisible(bool isVisible) {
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
    _offerMark = free(_offerMark);
    if (!offerToShow()) return;
    _offerMark = drawAni(ui::icon_notification_diamond_idle, LOOP);
    _offerMark->setPosition(DIAMOND_PLACE + Point{0, 20});
}

void DiamondsCounter::showCount() {
    const DiamondsManager* wallet = DiamondsManager::getInstance();
    _txt->setText(_onTheirWay > 0 ? join(std::max(0, wallet->diamondCount() - _onTheirWay))
                                  : wallet->getDiamondsCountString());
}

/// What was bought is counted already, and flies in from the middle of the screen. The shop's own counter
/// leaves with the shop.
void DiamondsCounter::onPurchased(Object*, const CompletedPurchase& purchase) {
    constexpr int MOST_IN_FLIGHT = 10;
    if (newestCounter() != this || !_withButton) return;
    int diamonds = purchase.given.diamondCount;
    for (int turn = std::min(diamonds, MOST_IN_FLIGHT); turn > 0; --turn) {
        const int share = diamonds / turn;
        diamonds -= share;
        flyIn(share, turn);
    }
    showCount();
}

/// It springs out to its place in a ring, and goes from there when its turn has come.
void DiamondsCounter::flyIn(int share, int turn) {
    constexpr double SHOP_FADES = 0.3, SPRING = 0.3, FLIGHT = 0.45, STAGGER = 0.05, GOLDEN_ANGLE = 2.4;
    const Point middle =
        Point{DeviceInfo::stageWidth(), DeviceInfo::stageHeight()} * 0.5 - Point{DEFAULT_X, rowY()};
    const Point ring = middle + Point{std::cos(turn * GOLDEN_ANGLE), std::sin(turn * GOLDEN_ANGLE)} *
                                    (130 * std::sqrt(turn));
    Image* diamond = addChild(ImageUtil::createNewImage(uiAtlas(), ui::diamonds));
    diamond->alignPivot();
    diamond->setPosition(middle);
    diamond->setScale(0);
    _onTheirWay += share;
    tween(diamond, SPRING).to(X, ring.x).to(Y, ring.y).to(SCALE, 1.8).delay(SHOP_FADES).ease("easeOutBack");
    tween(diamond, FLIGHT)
        .to(X, DIAMOND_PLACE.x)
        .to(Y, DIAMOND_PLACE.y)
        .to(SCALE, 0.8)
        .delay(SHOP_FADES + SPRING + turn * STAGGER)
        .ease("easeIn")
        .onComplete(tied([=, this] {
            free(diamond);
            _onTheirWay -= share;
            showCount();
            pop(_diamond, 1.2);
        }));
}

void DiamondsCounter::moveInto(Group* layer) {
    layer->addChild(content());
    globalClock()->add(_diamond);
    updateOfferMark();
}

void DiamondsCounter::slideIn(double y) {
    content()->setY(OUT_OF_SIGHT);
    slide(y, "easeOutBack");
}

void DiamondsCounter::slideOut() {
    content()->setTouchable(false);
    slide(OUT_OF_SIGHT, "easeInBack");
}

void DiamondsCounter::slide(double y, std::string_view easing) {
    globalClock()->removeTweens(content());
    tween(content(), SLIDE_TIME).to(Y, y).ease(easing);
}

void DiamondsCounter::hide() {
    content()->setTouchable(false);
    fade(0);
}

void DiamondsCounter::show() {
    fade(1).onComplete(tied([this] { content()->setTouchable(true); }));
}

Tween& DiamondsCounter::fade(double alpha) {
    globalClock()->removeTweens(content());
    return tween(content(), 1).to(ALPHA, alpha).ease("easeInOutBack");
}

void DiamondsCounter::sparkle() {
    _diamond->goTo(0)->playOnce();
    if (_plusButton) after(1, [this] { pop(_plusButton, 1.16); });
    after(1 + RandomUtil::generateRandom(5, 10), on<&DiamondsCounter::sparkle>(this));
}

void DiamondsCounter::pop(Node* object, double scale) {
    tween(object, 0.1).to(SCALE, scale);
    tween(object, 7.0 / 30).to(SCALE, 1).delay(0.1);
}

void DiamondsCounter::playDecrease() {
    if (!_diamond->isVisible()) return;  // the last one still goes
    _diamond->setVisible(false);
    const auto end = [this] { _diamond->setVisible(true); };
    drawAni(ui::diamonds_anim_decrease, ONCE, {.vanishes = true, .onEnd = tied<Object*>(end)})
        ->setPosition(DIAMOND_PLACE);
}

}  // namespace game
