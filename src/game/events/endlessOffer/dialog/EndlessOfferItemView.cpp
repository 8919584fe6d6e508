/*
 * Builds one card of the chain and plays its end. After leave() each stage starts when the one
 * before it has finished: the button shrinks, a tick plays, light runs over the card, the card
 * swings and then shrinks away. The dialog hears of taps through clicked, and through gone that
 * the card may be freed. With bolts, gone comes from the end of their movie, without them from the
 * end of the shrinking.
 */
#include "game/events/endlessOffer/dialog/EndlessOfferItemView.h"

#include "game/events/endlessOffer/names/Sounds.h"
#include "game/events/endlessOffer/names/ui.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/BoosterIconFactory.h"
#include "game/rewards/BoosterUtil.h"
#include "game/shop/products/IAPPriceData.h"

namespace game {

namespace {

using namespace endlessOffer;

constexpr StaticMovieName BACKGROUNDS[] = {endless_offers_pop_up_background_1_mc,
                                           endless_offers_pop_up_background_2_mc,
                                           endless_offers_pop_up_background_3_mc};

// There are as many places as gifts, also for none or for more than three, because addGifts()
// reads both lists with the same index.
std::vector<double> placesOf(size_t gifts) {
    switch (gifts) {
        case 1:
            return {0};
        case 2:
            return {-148, 148};
        case 3:
            return {-260, 0, 260};
        default:
            return std::vector<double>(gifts);
    }
}

std::string priceOf(const EndlessOfferItemData& step) {
    return step.isFree() ? getText("free_candy") : IAPPriceData::priceText(step.product);
}

}  // namespace

EndlessOfferItemView::EndlessOfferItemView(EndlessOfferItemData step, bool isLocked, LibraryFrondel* library)
    : _step(std::move(step)), _isLocked(isLocked) {
    _libraryDefault = library;
}

void EndlessOfferItemView::build() {
    QuickView::build();
    _card = addChild(make<Group>());
    // Ids count from 1 and the three backgrounds take turns: id 3 gets the third, id 4 the first
    // again.
    add(BACKGROUNDS[(_step.id - 1) % std::size(BACKGROUNDS)], {});
    addButton();
    if (_isLocked)  // its frost lies below the gifts: one must always see what comes next
        _lock = _card->addChild(ImageUtil::createPsevStaticMovie(icon_lock_vfx, libraryDefault()));
    addGifts();
    if (_step.extraBonus > 0) addBolts();
}

Node* EndlessOfferItemView::add(StaticMovieName name, Point place) {
    return _card->addChild(
        ImageUtil::createStaticMovie(name, libraryDefault(), {.x = place.x, .y = place.y}));
}

/// It stands on its first frame until it comes onto a clock.
Movie* EndlessOfferItemView::makeMovie(MovieName name, Point place, Callback<Object*> onEnd) {
    return ImageUtil::createOnePlayMovie(name, libraryDefault(),
                                         {.x = place.x, .y = place.y, .onEnd = std::move(onEnd)});
}

void EndlessOfferItemView::addButton() {
    Node* back = ImageUtil::createStaticMovie(btn_green_bg1_mc, libraryDefault(), {.touchable = true});
    // A locked card sends clicked as well: the dialog decides whether a tap buys or only shows a
    // tip.
    _button = _card->addChild(ButtonUtil::createDisplayTextButton(
        back, {.text = priceOf(_step), .size = 72, .maxWidth = 270, .hasShadow = true}, BUTTON,
        tied<TouchButton*>([this] {
            playSound(ClickS);
            clicked.dispatch();
        })));
    _button->setName(join("step ", _step.id));
}

void EndlessOfferItemView::addGifts() {
    const auto gifts = BoosterUtil::filterGiftBoostersByAvailableList(_step.gifts);
    // Counted after the filter, so that no gap stays: if one of three gifts drops out, the others
    // stand at -148 and 148.
    const std::vector<double> places = placesOf(gifts.size());
    for (size_t index = 0; index < gifts.size(); ++index) addGift(gifts[index], places[index]);
}

void EndlessOfferItemView::addGift(const GiftData& gift, double x) {
    constexpr double Y = -72, SCALE = 1.1;
    constexpr Point COUNTER{60, 52};
    Node* icon = BoosterIconFactory::createBoosterIcon(gift.bonusName, gift.count);
    // Leaves before the shine and the counter are added, so that neither stands there without an
    // icon.
    if (!icon) return;
    add(icons_shine_mc, {x, Y});
    Bonus::lookOf(gift.bonusName).inBubble.applyTo(_card->addChild(icon));
    icon->alignPivot();
    // Multiplies what the icon already has instead of replacing it: 0.8 becomes 0.88.
    icon->setScale(icon->scaleX() * SCALE);
    icon->setPosition(x, Y);
    if (!Bonus::find(gift.bonusName)->showsCount()) return;
    // To the lower right of the icon: a gift at x -148 has its counter at -88, -20.
    const Point place = Point{x, Y} + COUNTER;
    add(BoosterUtil::isTimeBooster(gift) ? endless_offers_white_counter_bg_mc_2
                                         : endless_offers_white_counter_bg_mc,
        place);
    _card->addChild(
        makeTextAround(place, BoosterIconFactory::formatPrizeCounterString(gift), 50, {.color = 0x3A1590}));
}

void EndlessOfferItemView::addBolts() {
    constexpr Point PLACE{-412, 116}, NUMBER{-356, 116};
    // A child of the view and not of _card, because shrink() scales the card to 0 and would take
    // the flying bolts with it.
    _bolts = addChild(makeMovie(counter_bolt_vfx, PLACE, tied<Object*>([this] { gone.dispatch(); })));
    _boltsNumber = addChild(
        makeTextAround(NUMBER, join("+", _step.extraBonus), 56, {.color = 0xC8620E, .maxWidth = 90}));
}

// ---- its end

void EndlessOfferItemView::unlock() {
    _isLocked = false;
    // The frost has stood still until now; the clock lets it play. A card that was open from the
    // start has none.
    if (_lock) globalClock()->add(_lock);
}

void EndlessOfferItemView::leave() {
    // No second tap may come in while the card plays its end.
    _button->setEnabled(false);
    tween(_button, 0.5).to(SCALE, 0).ease("easeInBack").onComplete(on<&EndlessOfferItemView::tick>(this));
}

void EndlessOfferItemView::tick() {
    Movie* tick = makeMovie(tick_vfx, BUTTON, tied<Object*>([this] { shine(); }));
    globalClock()->add(_card->addChild(tick));
}

void EndlessOfferItemView::shine() {
    if (_bolts) {
        playSound(BoltsCollectedS);
        tween(_boltsNumber, 0.15).delay(0.7).to(ALPHA, 0);  // its plate shrinks
        globalClock()->add(_bolts);
    }
    // Plays second, though it is written first: the light below runs once, and its end starts the
    // swing, whose end starts shrink().
    const auto swing = [this] {
        globalClock()->add(ImageUtil::createOPSampleMovieContRemove(item_background_sample_anim,
                                                                    libraryDefault(), _card, content(),
                                                                    tied<Object*>([this] { shrink(); })));
    };
    drawAni(blick_vfx, ONCE, {.onEnd = tied<Object*>(swing)});
}

void EndlessOfferItemView::shrink() {
    tween(_card, 0.3).to(SCALE, 0).to(ALPHA, 0).onComplete(tied([this] {
        // With bolts, their movie sends gone; sending it here too would report the same card
        // twice.
        if (!_bolts) gone.dispatch();
    }));
}

}  // namespace game
