/*
 * Shows the state of an event's lives as a dialog, with offers when they are for sale. `build`
 * notes the count and whether they are endless, and `face` picks the matching texts, places and
 * frame for all the drawing. The dialog doesn't redraw itself: when the noted state no longer
 * holds, `showWhatIsNew` closes it and opens another. Its entry in `_lives->shop` tells the
 * counter that a shop is open.
 */
#include "game/events/common/LivesShop.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/calendar/TimerElement.h"
#include "game/events/common/LivesCounter.h"
#include "game/events/common/TalkingHero.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/play/names/ui.h"
#include "game/shop/DiamondsShopFacade.h"
#include "game/shop/purchase/PurchaseLocation.h"

namespace game {

void LivesShop::build() {
    DialogWithBuy::build();
    // Before the event below, since the counter looks at `shop` when it hears of it.
    _lives->shop = this;
    _isUnlimited = _lives->areUnlimited();
    _count = _lives->count();
    listen(_lives->changed, on<&LivesShop::showWhatIsNew>(this));
    app()->buyLivesDialogShownEvent.dispatch();
}

/// A new one may have taken its place.
void LivesShop::destroy() {
    // Clearing it without this check would wipe out the entry of the successor that
    // `showWhatIsNew` opened. It also has to happen before the event, so that the counter can draw
    // its plus again.
    if (_lives->shop == this) _lives->shop = nullptr;
    app()->buyLivesDialogHiddenEvent.dispatch();
    DialogWithBuy::destroy();
}

// Returns a reference into `_look`, because callers compare its address with `&_look.shop` to
// learn whether something is for sale. A copy would never match.
const LivesLook::Face& LivesShop::face() const {
    if (_isUnlimited) return _look.unlimited;
    return _lives->areForSale() ? _look.shop : _look.full;
}

DialogLook LivesShop::look() const {
    return {.frame = face().frame,
            .title = getText(face().title),
            .titleColor = _look.titleColor,
            .titleEdge = _look.titleEdge,
            .titleShade = _look.titleShade,
            .library = _look.library,
            .atlas = _look.atlas,
            .closeButton = _look.closeButton};
}

void LivesShop::fill() {
    addNonTouchableImage();
    drawLife();
    drawCountdown();
    if (&face() == &_look.shop)
        drawOffers();
    else
        addButton(_look.ok,
                  {.y = face().buttonY,
                   .text = getText("BTN_OK"),
                   .width = 440,
                   .withGlares = false,
                   .atlas = _look.atlas},
                  on<&LivesShop::onClose>(this));
}

void LivesShop::drawLife() {
    const Point place{middle().x, face().lifeY};
    // The hoard only holds the number or sign outside the shop; `drawLives` then leaves out the
    // picture of the life.
    const bool isForSale = &face() == &_look.shop, isHeld = !isForSale && !_look.hoard.empty();
    if (!_look.light.empty()) drawAni(_look.light, LOOP)->setPosition(place);
    if (isForSale && !_look.hero.empty()) {
        auto* hero = addChild(make<TalkingHero>(_look.library, _look.hero, _look.heroVoice));
        hero->setPosition(_look.heroPlace);
        hero->content()->setScale(_look.heroScale);
    }
    if (isHeld) addChild(ImageUtil::createStaticMovie(_look.hoard, _look.library))->setPosition(place);
    Group* life = drawLives(_lives, _look, _count, face().lifeSize, face().numberSize, isHeld);
    addChild(life, isForSale ? STILL : ANIMATED)->setPosition(place);
}

void LivesShop::drawCountdown() {
    const auto write = [this](TextName text, double y) {
        if (!text.empty())
            addChild(makeTextAround({middle().x, y}, getText(text), face().textSize,
                                    {.color = _look.textColor, .maxWidth = face().textWidth}));
    };
    write(face().text, face().textY);
    write(face().otherText, face().otherTextY);
    const double left = _isUnlimited ? _lives->unlimitedLeft() : _lives->untilNext();
    // Nothing is on its way, so no countdown is shown.
    if (left <= 0) return;
    auto* timer = addChild(make<TimerElement>(
        TimerLook{.maxWidth = 380, .size = 68, .color = _look.timeColor, .mode = TimerData::SHORT}));
    timer->setPosition({middle().x, face().timeY - 42});
    timer->StartTimer(left);
}

// ---- what the shop offers

void LivesShop::drawOffers() {
    own(logPurchasesAt(_lives->rules().location()));
    if (loc()) createDiamondCounter();  // a place has one
    const bool hasVideo = _lives->canWatchVideo();
    if (hasVideo)
        addOffer(_look.video, _look.watch, _look.videoY, 1, on<&LivesShop::watchVideo>(this))
            ->setName("watch");
    // Without a video the price would stand below a gap, so it gets a place of its own.
    const double y = hasVideo ? face().buttonY : _look.priceAloneY;
    LargeButton* button =
        addOffer(_look.price, _look.refill, y, _lives->missing(), on<&LivesShop::refill>(this));
    button->setName("refill");
    // The price goes to the right end of the button's content, which is aligned again afterwards
    // because it has grown wider.
    Group* row = button->foreSprite;
    row->addChild(
        makeText(join(_lives->rules().price), 76,
                 {.x = row->width() - 8, .y = 4, .vertical = Align::CENTER, .shadow = TextShadow{}}));
    button->alignForeSprite();
}

/// "+1" stands on the life at its left end, or on a badge at a life that is too thin to be read on.
LargeButton* LivesShop::addOffer(LargeButtonKind kind, TextName text, double y, int lives, Callback<> act) {
    LargeButton* button = addButton(
        kind, {.y = y, .text = getText(text), .scaleY = 0.92, .withGlares = false, .atlas = _look.atlas},
        std::move(act));
    // The width of the life as the button shows it: 100 at a scale of 0.6 gives 60, so "+1" stands
    // at 30, its middle. On a thin life the badge moves to 42, beyond the middle.
    const double life = _look.atlas->texture(_look.life)->width() * kind.before.scale;
    const Point place = _look.isThin ? Point{0.7 * life, 12} : Point{life / 2, -4};
    if (_look.isThin)
        button->foreSprite
            ->addChild(ImageUtil::createStaticMovie(ui::counter_boost2_white, app()->uiLib,
                                                    {.x = place.x, .y = place.y + 2}))
            ->alignPivot();
    button->foreSprite->addChild(
        makeTextAround(place, join("+", lives), _look.isThin ? 42 : 54,
                       {.shadow = TextShadow{.color = 0x7C0824, .alpha = 0.9, .y = 5}}));
    return button;
}

void LivesShop::watchVideo() {
    // Held until the answer comes, whether or not a life was won.
    _request = lock();
    _lives->watchVideo(tied<bool>([this] { _request.release(); }));
}

void LivesShop::refill() {
    _request = lock();
    // The answer releases the lock before the diamond shop opens, which happens when the lives
    // didn't become full.
    const bool isAsked = _lives->refill(tied<bool>([this](bool areFull) {
        _request.release();
        if (!areFull) DiamondsShopFacade::getInstance()->openShopDialog(false);
    }));
    // Nothing was asked for, so the lock is given back here rather than by an answer.
    if (!isAsked) _request.release();
}

void LivesShop::showWhatIsNew() {
    // Changes that leave both noted values alone are ignored, and so are those that come while the
    // dialog is already closing, which would otherwise open a second successor.
    if (isClosing() || (_lives->count() == _count && _lives->areUnlimited() == _isUnlimited)) return;
    forceClose();
    const bool isOver = _lives->rules().hours() <= 0;  // the event, and the place says so
    // Shown from the lives, not from this dialog, which is on its way out.
    if (!isOver) showDialog<LivesShop>(_lives.get(), _lives, _look);
}

}  // namespace game
