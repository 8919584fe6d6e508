/*
 * Shows a card that is opened by a tap, with its price, perhaps a present, and a shade or glow
 * that tells how near it is to opening. `stateNow` works out the state from the upgrades and the
 * purse, `show` draws it, and `onTapped` answers by what is drawn. A tap on a glowing card only
 * reports its id to the location; the opening comes in through `change`, which clears these extras
 * before the base class goes on.
 */
#include "game/events/build/cards/CardEventUpgradeElement.h"

#include "game/events/build/BuildEventArt.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/BuildEventTexts.h"
#include "game/events/build/location/BuildEventUpgradeLocation.h"
#include "game/events/build/names/Cards.h"
#include "game/events/build/names/ui.h"
#include "game/events/build/progress/BuildEventPurse.h"
#include "game/events/common/PrizeBar.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/motion/AnimatedSprite.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

// From the foot of the card.
constexpr Rectangle CARD{-176, -340, 352, 384};
// The card's lower edge is at -340 + 384 = 44, so the price is centred a little below it, and the
// present near the right edge.
constexpr Point PRICE{0, 62}, GIFT{142, -36};
constexpr double UNTIL_LOOK_CHANGES = 1;  // first the player sees what he has won

}  // namespace

void CardEventUpgradeElement::build() {
    BuildEventUpgradeElement::build();
    const BuildUpgrades upgrades = theBuildEvent()->upgrades();
    // This must stay ahead of the next line: an open card has no rules for `state() + 1`, and `at`
    // would throw.
    if (state() == _config.lastState()) return;
    if (upgrades.isMet(_config.rules(state() + 1).buyButtonDependency)) addButton();
    addGift();
    show(stateNow());
}

void CardEventUpgradeElement::addButton() {
    TouchButton* button = own(_buttonHolder->addChild(
        makeUnseenButton({CARD.width, CARD.height}, tied<TouchButton*>([this] { onTapped(); }))));
    // CARD counts from the foot of the card, the button from its holder, so the holder's offset is
    // taken off: with an offset of {10, 20} the corner goes to {-186, -360}.
    button->setPosition(Point{CARD.x, CARD.y} - _config.buyButtonPosition);
    button->setName(join("card ", _config.id));
}

CardEventUpgradeElement::State CardEventUpgradeElement::stateNow() const {
    const BuildUpgrades upgrades = theBuildEvent()->upgrades();
    if (state() == _config.lastState()) return OPEN;
    // What comes before this card counts too, so it can stay NOT_READY although the purse would
    // cover its own price.
    if (buildPurse()->shown() < upgrades.priceUpTo(_config.id)) return NOT_READY;
    return upgrades.next()->id == _config.id ? READY_TO_OPEN : READY;
}

void CardEventUpgradeElement::update() {
    BuildEventUpgradeElement::update();
    // The state is worked out when the delay is over, not now, so the look fits whatever has
    // happened meanwhile.
    after(UNTIL_LOOK_CHANGES, [this] { show(stateNow()); });
}

void CardEventUpgradeElement::show(State state) {
    const BuildEventUpgradeObjectsConfig* next = theBuildEvent()->upgrades().next();
    const bool hasPrice = state != OPEN && next && next->id == _config.id;
    // This comes before the early return because a card can become the next one without a change
    // of state: in the shade it was NOT_READY and still is, but now it needs its price.
    if (hasPrice && !_price) addPriceLabel();
    if (std::exchange(_shown, state) == state) return;
    // Both go before anything new is drawn, so a card never has shade and glow together, and READY
    // has neither.
    _shade = free(_shade);
    _glow = free(_glow);
    const auto draw = [this](std::string_view name) {
        UpgradeResourceData what;
        what.resource = name;
        what.layerIndex = _config.look(1).layerIndex;
        return createResource(what);
    };
    if (state == NOT_READY) _shade = draw(buildCards::Object_0_stage_0);
    if (state != READY_TO_OPEN) return;
    _glow = draw(buildCards::Object_glow);
    _glow->parent()->setChildIndex(_glow, 0);
}

void CardEventUpgradeElement::onTapped() {
    const auto refuse = [this](const BuildText& why) {
        // After `update` the look lags behind the state for a while, and a refusal could name a
        // reason that no longer holds. Such a tap is ignored.
        if (_shown != stateNow()) return;  // that was true a moment ago
        playSound(ClickS);
        // The message points at a spot 300 above the foot, which is 40 below the card's upper
        // edge.
        const Point top = _location->content()->localToGlobal(_config.position + Point{0, CARD.y + 40});
        _location->createInfoPopUp(buildText(why), top);
    };
    switch (_shown) {
        case NOT_READY:
            return refuse(BuildTexts::NOT_ENOUGH_RESOURCES);
        case READY:
            return refuse(BuildTexts::OPEN_PREVIOUS_CARDS);
        case READY_TO_OPEN:
            return _location->cardTapped.dispatch(_config.id);
        case OPEN:
            return;
    }
}

// ---- what lies on it

void CardEventUpgradeElement::addPriceLabel() {
    const auto& settings = theBuildEvent()->content().settings;
    _price = own(_location->layerBuyButtons()->addChild(make<Group>()));
    _price->setPosition(_config.position + settings.priceLabelPosition.value_or(PRICE));
    Node* plate = _price->addChild(
        ImageUtil::createStaticMovie(buildUi::welcome_d_chr_cosiness_timer_c1, buildUIAnimLib()));
    plate->alignPivot();
    _price->addChild(makeTextAround({-34, 0}, join(theBuildEvent()->upgrades().priceOf(_config.id)), 72,
                                    {.color = settings.upgradePriceTextColor, .maxWidth = 120}));
    Image* currency = _price->addChild(
        ImageUtil::createNewImage(buildUIAtlas(), buildUi::decoration_tile_element, {.x = 58, .y = -4}));
    currency->alignPivot();
    ImageUtil::scaleImage(currency, 92);
    tween(_price, 0.2).to(SCALE, 1.1).repeat(2, true);
}

/// The present that this card has, if there is one; a tap tells what is in it.
void CardEventUpgradeElement::addGift() {
    const auto& gifts = theBuildEvent()->content().presents.gifts;
    // A present's `progress` counts purchases and is compared with the card's id, which fits cards
    // of two states bought in order: with ten of them, the last present, at 10, lies on card 10.
    const auto gift = std::ranges::find(gifts, _config.id, &BuildEventGiftData::progress);
    if (gift == gifts.end()) return;
    Group* icon = make<AnimatedSprite>();
    icon->addChild(ImageUtil::createLoopPlayMovie(buildUi::prog_bar_new_gift_c1_idel, buildUIAnimLib()));
    // Later cards have bigger presents: card 3 has scale 1, card 8 has 1.5, and card 1 has 0.8.
    icon->setScale(1 + (_config.id - 3) / 10.0);
    _gift = own(make<PrizeBar>(PrizeBarLook{.body = make<Group>()},
                               std::vector<Prize>{{double(_config.id), gift->safeGiftsData(), icon}}));
    _location->layerBuyButtons()->addChild(_gift->content())->setPosition(_config.position + GIFT);
}

// ---- it opens

void CardEventUpgradeElement::change(Callback<> done) {
    _price = free(_price);
    _gift = free(_gift);
    // OPEN is passed outright instead of asking `stateNow`. It removes shade and glow, and keeps
    // `show` from adding the price again.
    show(OPEN);
    BuildEventUpgradeElement::change(std::move(done));
}

// The main animation is only hidden, and the base class isn't called. A card may have none, hence
// the check.
void CardEventUpgradeElement::startFinalAnimation() {
    if (_mainAnimation) _mainAnimation->setAlpha(0);
}

}  // namespace game
