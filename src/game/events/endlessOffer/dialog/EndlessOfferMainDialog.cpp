/*
 * Shows the machine and leads each purchase through its stages. A tap on the open card goes to the
 * feature manager, whose itemPurchased event comes back to onGiven(). Then follow the reward, the
 * leaving of the card, a new card from below, the move upwards and the reward of the box. _given
 * is set all that time and holds back taps and redraws, so every way through must end in
 * openBox(), which empties it and draws bar and cards anew from the player's record.
 */
#include "game/events/endlessOffer/dialog/EndlessOfferMainDialog.h"

#include "game/app/DiamondsBehind.h"
#include "game/calendar/TimerElement.h"
#include "game/events/common/PrizeBar.h"
#include "game/events/endlessOffer/EndlessOfferGlobalTimer.h"
#include "game/events/endlessOffer/dialog/EndlessOfferItemView.h"
#include "game/events/endlessOffer/names/ui.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/rewards/BoosterUtil.h"
#include "game/rewards/effect/RewardEffectController.h"
#include "game/rewards/popup/ExpeditionPrizePopup.h"

namespace game {

namespace {

using namespace endlessOffer;

// From the middle of the screen's upper edge.
constexpr double BAR = 960, FIRST_CARD = 1294, CARD_DISTANCE = 430;
constexpr double CARD_MOVE = 0.3;

EndlessOfferFeatureManager* offer() { return EndlessOfferFeatureManager::getInstance(); }

/// Three cards fit on every screen.
double machineScale() {
    // The machine's first 2410 units must fit above bannerTop(): 2410 gives a scale of 1, 3000
    // about 1.24, and from about 3470 on it stays at 1.44.
    constexpr double THREE_CARDS = 2410, LARGEST = 1.44;
    return std::min(bannerTop() / THREE_CARDS, LARGEST);
}
/// Then the machine is drawn without its coils, which would leave the screen.
bool isLarge() { return machineScale() > 1.12; }

// Places 0 to 2 are 1294, 1724 and 2154. Place 3, at 2584, is where a new card waits before it
// moves up.
double placeOfCard(size_t place) { return FIRST_CARD + CARD_DISTANCE * static_cast<double>(place); }

}  // namespace

EndlessOfferMainDialog::EndlessOfferMainDialog(Opening opening)
    : EventDialog(offer()->uiSet()), _opening(opening) {}

bool EndlessOfferMainDialog::open(const Object* owner, Opening opening) {
    const Screen* screen = app()->screenManager->currentScreen;
    // With a dialog already there, showDialog() isn't reached and the answer is false.
    return !screen->isHaveDialogByClass<EndlessOfferMainDialog>() &&
           showDialog<EndlessOfferMainDialog>(owner, opening);
}

bool EndlessOfferMainDialog::isStillDue() const { return offer()->isOffered(); }

// ---- the machine

DialogLook EndlessOfferMainDialog::look() const {
    // The change comes where bannerTop() passes about 2700, together with the other background in
    // addMachine().
    const Point closeButton = isLarge() ? Point{420, 90} : Point{580, 40};
    return {.frame = {.closeButton = closeButton}, .library = eventLibrary(offer()->uiSet())};
}

void EndlessOfferMainDialog::adaptDialogSize() {
    _panel->setScale(machineScale());
    _panel->setPosition(DeviceInfo::stageWidth() / 2, 0);
}

Node* EndlessOfferMainDialog::closeButtonContent() {
    return ImageUtil::createNewImage(eventAtlas(), bnt_close_sprite, {.touchable = true});
}

void EndlessOfferMainDialog::fill() {
    own(DiamondsBehind::hold());
    // Comes before the record, so that the bar and the cards are laid over the machine.
    addMachine();
    showRecord();
    listen(offer()->itemPurchased, on<&EndlessOfferMainDialog::onGiven>(this));
    listen(offer()->chainChanged, on<&EndlessOfferMainDialog::showRecord>(this));
    // Time may have run on while the app was away: showRecord() closes the dialog if the offer is
    // over, otherwise it draws the present state.
    listen(app()->onActivatedEvent, on<&EndlessOfferMainDialog::showRecord>(this));
    listen(EndlessOfferGlobalTimer::getInstance()->timerExpired, [this] { forceClose(); });
    if (_opening == BY_ITSELF) offer()->onAutoOpened();
}

void EndlessOfferMainDialog::addMachine() {
    const auto add = [this](StaticMovieName name, double x, double y) {
        addChild(ImageUtil::createStaticMovie(name, libraryDefault(), {.x = x, .y = y}));
    };
    add(isLarge() ? bg_offer_iphone : bg_offer_ipad, 0, 0);
    add(endless_offers_header_mc, 0, 600);
    addChild(
        makeTextAround({0, 618}, offer()->config().title(), 96, {.maxWidth = 740, .shadow = TextShadow{}}));
    add(timer_bg_mc, 30, 752);
    addChild(ImageUtil::createLoopPlayMovie(timer_animation_mc, libraryDefault(), {.x = -140, .y = 752}),
             ANIMATED);
    auto* timer = addChild(make<TimerElement>(TimerLook{.maxWidth = 230, .size = 56, .color = WHITE}));
    timer->setPosition({44, 722});
    timer->follow(*EndlessOfferGlobalTimer::getInstance());
}

void EndlessOfferMainDialog::tweenDialog() {
    playSound(PopupOpenS);
    _panel->setAlpha(0);
    // Grows from half its size, so 0.6 to 1.2 on a screen with scale 1.2. The target is worked out
    // anew, as the panel no longer has it.
    _panel->setScale(machineScale() / 2);
    tween(_panel, 0.3)
        .to(ALPHA, 1)
        .to(SCALE, machineScale())
        .delay(0.1)
        .ease("easeOutBack")
        .onComplete(on<&EndlessOfferMainDialog::onDialogShowEnd>(this));
}

void EndlessOfferMainDialog::tweenPanelOut() { fadeOut(); }

// ---- bar and cards

void EndlessOfferMainDialog::showRecord() {
    // A change during a presentation isn't lost: openBox() calls this again once _given is empty.
    if (_given || isClosing()) return;
    if (!offer()->isOffered()) return forceClose();
    createBar(offer()->endlessOfferUserData.extraBonusProgress);
    // The list is emptied first, so that it holds no freed card and addCard() starts again at the
    // front.
    for (EndlessOfferItemView* card : std::exchange(_cards, {})) free(card);
    const auto steps = offer()->chain().getVisibleOffers();
    // Only the first card is open, the ones behind it are locked.
    for (size_t place = 0; place < steps.size(); ++place) addCard(steps[place], place, place > 0);
}

// Builds the bar for the box that comes next in the record and replaces _capacity and _box along
// with it, so whoever needs the old ones must use them before.
void EndlessOfferMainDialog::createBar(double bolts) {
    constexpr double LENGTH = 600, LEFT = -314;
    constexpr Point BOLT{-324, 0}, BOX{316, 0};
    free(_bar);
    const EndlessOfferExtraBonusData& next = offer()->chain().getExtraBonusData();
    _capacity = next.maxCapacity;

    Group* body = make<Group>();
    const auto add = [&](StaticMovieName name, Point place) {
        body->addChild(ImageUtil::createStaticMovie(name, libraryDefault(), {.x = place.x, .y = place.y}));
    };
    add(progress_bar_back, {});
    Node* load =
        body->addChild(ImageUtil::createPsevStaticMovie(progress_bar_load, libraryDefault(), {.x = LEFT}));
    add(progress_bar_frame, {});
    add(fire_ball_mc, BOLT);
    Node* boltButton = body->addChild(
        makeUnseenButton({170, 170}, tied<TouchButton*>([this] {
                             playSound(ClickS);
                             showTip(getText("endless_offer_bolts_pop_up"), Point{-324, BAR + 60}, -206);
                         })));
    boltButton->setName("about bolts");
    // The button is placed by its corner: half of its 170 taken off puts its middle on the bolt.
    boltButton->setPosition(BOLT - Point{85, 85});

    _box = ImageUtil::createPsevStaticMovie(prog_bar_gift_vfx, libraryDefault(), {.x = BOX.x, .y = BOX.y});
    _bar = addChild(make<PrizeBar>(
        PrizeBarLook{.body = body,
                     .fill = PrizeBarLook::stretch(load, LENGTH / _capacity),
                     .number = PrizeBarLook::outOf(_capacity)},
        std::vector<Prize>{{.value = static_cast<double>(_capacity),
                            .gifts = BoosterUtil::filterGiftBoostersByAvailableList(next.gifts),
                            .view = _box}}));
    _bar->setPosition({0, BAR});
    // The record can hold more than the bar: take() opens one box at a time, so 45 bolts less a
    // box of 20 leave 25, and a next box of 20 shows as full.
    _bar->show(std::min(bolts, static_cast<double>(_capacity)));
}

EndlessOfferItemView* EndlessOfferMainDialog::addCard(const EndlessOfferItemData& step, size_t place,
                                                      bool isLocked) {
    // Appended at the back, so cards must be added from top to bottom: the front of _cards counts
    // as the open one.
    EndlessOfferItemView* card =
        _cards.emplace_back(addChild(make<EndlessOfferItemView>(step, isLocked, libraryDefault())));
    card->setPosition({0, placeOfCard(place)});
    listen(card->clicked, on<&EndlessOfferMainDialog::onCardClicked>(this));
    return card;
}

void EndlessOfferMainDialog::onCardClicked(Object* sender) {
    auto* card = static_cast<EndlessOfferItemView*>(sender);
    if (_given) return;
    // Nothing changes on the card yet; it leaves only when itemPurchased arrives.
    if (!card->isLocked()) return offer()->purchaseOffer(card->data());
    // Read from where the card stands now: the first locked one at 1724 gets its tip at 1774, 70
    // above the middle of its button.
    const double buttonTop = card->content()->y() + EndlessOfferItemView::BUTTON.y - 70;
    showTip(getText("endless_offer_pop_up"), {0, buttonTop}, 0);
}

// ---- what was given

/// Another one may come from the store meanwhile. The cards will know of it when they are drawn anew.
void EndlessOfferMainDialog::onGiven(Object*, const EndlessOfferItemPurchaseVO& given) {
    if (_given || isClosing()) return;
    // Kept as a copy, because the later stages read it long after this event has returned.
    _given = given;
    showReward(given.reward, on<&EndlessOfferMainDialog::takeCardAway>(this));
}

void EndlessOfferMainDialog::showReward(BoostersModel* reward, Callback<> then) {
    // Without a reward the next stage follows at once; if then() were left out, _given would stay
    // set and the dialog would take no more taps.
    if (!reward) return then();
    const Ref effect = make<RewardEffectController>(reward);
    listen(effect->completed(), [then] { then(); });
    run(effect);
}

void EndlessOfferMainDialog::takeCardAway() {
    EndlessOfferItemView* card = _cards.front();
    // When the gift has no step, or its step isn't the front card, no card leaves: openBox() goes
    // on and its redraw puts the cards right.
    if (!_given->step || card->data().id != _given->step->id) return openBox();
    listenOnce(card->gone, on<&EndlessOfferMainDialog::onCardGone>(this));
    card->leave();
}

void EndlessOfferMainDialog::onCardGone() {
    // The bar fills while the cards move; it must start here because _given is emptied at the end.
    if (_given->step->extraBonus > 0) fillBar();
    free(_cards.front());
    _cards.erase(_cards.begin());
    // The record has moved on already, so the first two of these steps are the cards that stayed
    // and the last is the new one. It starts at place 3, and moveCardsUp() brings it to place 2.
    const auto steps = offer()->chain().getVisibleOffers();
    Group* newCard = addCard(steps.back(), steps.size(), true)->content();
    newCard->setAlpha(0);
    newCard->setScale(0);
    tween(newCard, CARD_MOVE)
        .to(ALPHA, 1)
        .to(SCALE, 1)
        .onComplete(on<&EndlessOfferMainDialog::moveCardsUp>(this));
}

void EndlessOfferMainDialog::moveCardsUp() {
    constexpr double UNLOCKING = 0.6;
    for (size_t place = 0; place < _cards.size(); ++place)
        tween(_cards[place]->content(), CARD_MOVE).to(Y, placeOfCard(place));
    // The frost goes only when the cards have arrived; openBox() follows 0.6 later, 0.9 after the
    // start, since its redraw would cut the frost off.
    after(CARD_MOVE, [this] { _cards.front()->unlock(); });
    after(CARD_MOVE + UNLOCKING, on<&EndlessOfferMainDialog::openBox>(this));
}

/// A full bar stands for a moment before the next one begins.
void EndlessOfferMainDialog::fillBar() {
    // The record can't tell this any more, as take() has already subtracted the full box.
    const bool isFull = _given->boxReward;
    listenOnce(_bar->arrived, [this, isFull] {
        globalClock()->add(_box);
        if (isFull)
            after(0.5, [this] {
                // With 15 of 20 bolts and a step that brings 10, the old bar runs to 20, then a
                // new one starts at 0 and runs to the remaining 5. A box and a capacity of its own
                // come with it.
                createBar(0);
                _bar->run(std::min(offer()->endlessOfferUserData.extraBonusProgress, _capacity));
            });
    });
    _bar->run(isFull ? _capacity : offer()->endlessOfferUserData.extraBonusProgress);
}

void EndlessOfferMainDialog::openBox() {
    showReward(_given->boxReward, tied([this] {
                   // Must come before showRecord(), which returns at once while _given is set.
                   _given.reset();
                   showRecord();
               }));
}

// ---- a short word

void EndlessOfferMainDialog::showTip(std::string_view text, Point tip, double pointerX) {
    constexpr double PAPER_EDGE = 92, POINTER = 52;
    free(_tip);
    _tip = addChild(make<ExpeditionPrizePopup>());
    _tip->addChild(ImageUtil::createStaticMovie(endless_offers_Tip, libraryDefault()));
    _tip->addPointer(ImageUtil::createStaticMovie(endless_offers_Tip_e, libraryDefault(),
                                                  {.x = pointerX, .y = PAPER_EDGE}));
    _tip->addChild(makeTextAround({0, -6}, text, 56, {.color = 0xB97534, .box = {520, 150}}));
    // The bolt's tip at 1020 hangs below its target, a card's tip at 1774 stands above it.
    const bool isBelow = tip.y > BAR && tip.y < FIRST_CARD;  // the machine's title and time stay in sight
    if (isBelow) _tip->flipVertical();
    // The pivot is the end of the pointer, 92 + 52 = 144 from the paper's middle, so the position
    // set next is the very spot it points at. A pointerX of -206 moves the paper 206 to the right
    // of it.
    _tip->content()->setPivot(pointerX, isBelow ? -PAPER_EDGE - POINTER : PAPER_EDGE + POINTER);
    _tip->setPosition(tip);
    listen(_tip->hideAnimationCompleted, [this] { _tip = free(_tip); });
    _tip->startShowAnimation();
}

}  // namespace game
