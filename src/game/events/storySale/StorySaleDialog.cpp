/*
 * Shows the sale either as a book or as a short column of cards; the same code draws both from a
 * Form of coordinates picked in the constructor. fill() builds the head with its countdown and
 * then a card for each pack. A purchase doesn't touch the cards: they change when packsChanged
 * arrives and onPacksChanged compares the new list with the kept one. _cards and _packs share
 * their indices, and the short form's tweens reach for three cards, so three packs must be there.
 */
#include "game/events/storySale/StorySaleDialog.h"

#include <array>

#include "game/app/Application.h"
#include "game/calendar/TimerElement.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/events/storySale/names/Sounds.h"
#include "game/events/storySale/names/short.h"
#include "game/events/storySale/names/ui.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/Clocks.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/mobile/ads/AdManager.h"
#include "game/names/Sounds.h"
#include "game/shop/products/IAPPriceData.h"
#include "game/shop/products/Products.h"
#include "game/shop/purchase/PurchaseManager.h"

namespace game {

/// Numbers stand on their cards, in the order bomb, cross, diamonds, colour, mitten.
struct StorySaleDialog::Form {
    Point size;
    StaticMovieName cards[3];
    Point firstCard;
    // From the top of one card to the top of the next. Points below that belong to a card are
    // measured from its own corner.
    double distance;
    Point middle;  // of a card
    // Stands alone on a pack that has no list of contents.
    Point freeNumber;
    std::array<Point, 5> numbers;
    double numberSize;
    Point freeButton, button, discount;
    MovieName effect;
};

namespace {

using namespace storySale;

constexpr double WAY = 470, FLIGHT = 0.4, NEXT = 0.05;  // of each card, and until the next one follows

StorySaleEventManager* storySaleManager() { return StorySaleEventManager::getInstance(); }

ResourceLoadLibrary setOf(bool isBook) {
    return isBook ? storySaleManager()->bookSet() : storySaleManager()->shortSet();
}

}  // namespace

// The height of 1800 is more than the frame's 1580, as the countdown hangs below it at 1700 and
// has to fit on the screen too.
static constexpr StorySaleDialog::Form BOOK{
    .size = {1110, 1800},
    .cards = {shop_pack_6aMc, shop_pack_7Mc, shop_pack_8Mc},
    .firstCard = {66, 246},
    .distance = 422,
    .middle = {490, 196},
    .freeNumber = {580, 200},
    .numbers = {{{240, 260}, {370, 152}, {590, 206}, {746, 152}, {874, 264}}},
    .numberSize = 66,
    .freeButton = {490, 324},
    .button = {490, 334},
    .discount = {110, 70},
    .effect = effect_dessapiar};
// The second and third card share a picture, and the free button stands where the paid one does.
static constexpr StorySaleDialog::Form SHORT{
    .size = {1536, 1890},
    .cards = {s_story_sale_bg_bloc_bg1, s_story_sale_bg_bloc_bg2, s_story_sale_bg_bloc_bg2},
    .firstCard = {180, 290},
    .distance = 535,
    .middle = {588, 235},
    .freeNumber = {588, 270},
    .numbers = {{{212, 270}, {400, 270}, {588, 270}, {776, 270}, {964, 270}}},
    .numberSize = 76,
    .freeButton = {588, 430},
    .button = {588, 430},
    .discount = {250, 400},
    .effect = effect_dessapiar_a1};

StorySaleDialog* StorySaleDialog::open(const Object* owner) {
    const Screen* screen = app()->screenManager->currentScreen;
    // Null when the sale isn't ready or the current screen already has this dialog, so callers
    // can't stack two of them.
    if (!storySaleManager()->IsEventReady() || screen->isHaveDialogByClass<StorySaleDialog>()) return nullptr;
    return showDialog<StorySaleDialog>(owner, storySaleManager()->sale().isConfigWithImage());
}

// The short set is handed over in both forms, because the discount badge is drawn from it in the
// book as well.
StorySaleDialog::StorySaleDialog(bool isBook)
    : EventDialog(setOf(isBook), storySaleManager()->shortSet()),
      _sale(storySaleManager()->sale()),
      _form(isBook ? BOOK : SHORT) {}

// Told by address, so _form has to refer to the constant itself; a copy would never be equal.
bool StorySaleDialog::isBook() const { return &_form == &BOOK; }

bool StorySaleDialog::isStillDue() const { return storySaleManager()->IsEventReady(); }

DialogLook StorySaleDialog::look() const {
    DialogLook look{.isLockedUntilItStands = true,
                    .layer = DialogLayer::SUPER_DIALOG,
                    .library = eventLibrary(setOf(isBook()))};
    look.frame = isBook() ? DialogFrame{ui_story_sale_bgMc, 1110, 1580, -27, 664, {-64, -24}}
                          : DialogFrame{.width = 1536, .height = 1890, .closeButton = {-100, -60}};
    // The short form has no title here, as fillShort draws its own into the head.
    if (isBook()) look.title = getText(TextKey::composed(_sale.title));
    return look;
}

/// With the countdown that hangs below the book.
void StorySaleDialog::adaptDialogSize() {
    constexpr double MARGIN = 70;
    const double top = DeviceInfo::safeZoneTop() + MARGIN, room = bannerTop() - top;
    // The tightest limit wins. For the book with a room of 1500 on a stage 1200 wide, the height
    // allows 0.833 and the width 1.081, so 0.833 is taken; the book is then 925 wide and stands
    // 137.5 from the left.
    const double scale = std::min({room / _form.size.y, 1.27, DeviceInfo::stageWidth() / _form.size.x});
    _panel->setScale(scale);
    _panel->setPosition((DeviceInfo::stageWidth() - _form.size.x * scale) / 2,
                        top + (room - _form.size.y * scale) / 2);
}

/// The book opens like any dialog. The short form has no frame: its cards come one by one, the lowest first.
void StorySaleDialog::tweenDialog() {
    if (isBook()) return EventDialog::tweenDialog();
    playSound(PopupOpenS);
    double delay = 0;
    for (Node* part : {_cards[2].get(), _cards[1].get(), _cards[0].get(), _head.get()}) {
        // The final place is read before the part is lifted, so fill() must have set all positions
        // by now.
        const double y = part->y();
        part->setY(y - WAY);
        part->setAlpha(0);
        tween(part, FLIGHT).to(Y, y).to(ALPHA, 1).delay(delay).ease("easeOutBack");
        delay += NEXT;
    }
    // The four parts start at 0, 0.05, 0.1 and 0.15; the delay is then 0.2, and the end is
    // reported at 0.6, after the last has landed. The base class isn't asked to tween here, so its
    // end has to be called by hand.
    after(delay + FLIGHT, on<&StorySaleDialog::onDialogShowEnd>(this));
}

void StorySaleDialog::tweenPanelOut() {
    // Without a close button the dialog was shut before it was complete, and the base class takes
    // it away.
    const bool isDrawn = _closeBtn;  // it comes last
    if (isBook() || !isDrawn) return EventDialog::tweenPanelOut();
    tween(_closeBtn, FLIGHT).to(ALPHA, 0);
    double delay = 0;
    for (Node* part : {_cards[0].get(), _cards[1].get(), _cards[2].get(), _head.get()}) {
        // A part may still be flying in, and two tweens on the same Y would pull against each
        // other.
        globalClock()->removeTweens(part);
        tween(part, FLIGHT).to(Y, part->y() - WAY).to(ALPHA, 0).delay(delay).ease("easeInBack");
        delay += NEXT;
    }
    after(delay + FLIGHT, on<&StorySaleDialog::onRemove>(this));
}

void StorySaleDialog::fill() {
    storySaleManager()->onShown();
    // Made before either form is filled, since the countdown and the short title are put into it.
    _head = addChild(make<Group>());
    isBook() ? fillBook() : fillShort();
    // Kept as the state that is on show; later lists are compared with it to find what was bought
    // since.
    _packs = storySaleManager()->packs();
    for (const StoryPack& pack : _packs) addPack(pack);
    listen(storySaleManager()->packsChanged, on<&StorySaleDialog::onPacksChanged>(this));
    // Only remembered here; destroy() acts on it.
    listen(app()->firstPurchaseInStorySaleEvent, [this] { _wasFirstPurchase = true; });
    CloudLog::logDialogsShowing("story_sale_showed", "StorySale");
}

void StorySaleDialog::fillBook() {
    constexpr double TOP_WORDS = 184, COUNTDOWN = 1700;
    addChild(ImageUtil::createStaticMovie(StorySaleDialogDecorationStatic, libraryDefault()));
    addText(_sale.getText("descrTop"), {.y = TOP_WORDS, .size = 56, .width = 960, .height = 100});
    // With all packs owned the plate is never made, which is why onPacksChanged checks for it.
    if (!storySaleManager()->areAllOwned()) addLastWords();
    addCountdown({555, COUNTDOWN});
}

/// On a plate of their own, which goes with them.
void StorySaleDialog::addLastWords() {
    _lastWords = addChild(make<Group>());
    _lastWords->setPosition(564, 1567);
    _lastWords->addChild(ImageUtil::createStaticMovie(ui_story_sale_words_bgMc, libraryDefault()));
    _lastWords->addChild(
        makeTextAround({0, -5}, getText(TextKey::composed(_sale.descrBottom)), 36, {.maxWidth = 720}));
}

void StorySaleDialog::fillShort() {
    constexpr Point TITLE{768, 70}, TIME{740, 170};
    _head->addChild(
        ImageUtil::createStaticMovie(story_sale_blur_c1, libraryDefault(), {.x = TITLE.x, .y = TITLE.y}));
    _head->addChild(makeTextAround(TITLE, _sale.getText("season_title"), 150,
                                   {.maxWidth = 1050, .shadow = TextShadow{.alpha = 0.5, .y = 8}}));
    addCountdown(TIME);
}

void StorySaleDialog::addCountdown(Point middle) {
    _head->addChild(
        ImageUtil::createStaticMovie(isBook() ? new_counter_story_sale_bg1 : s_story_sale_watch_counter_c1,
                                     libraryDefault(), {.x = middle.x, .y = middle.y}));
    // Only the short form has the moving hourglass, and it must be on the clock to play.
    if (!isBook())
        globalClock()->add(_head->addChild(ImageUtil::createLoopPlayMovie(
            s_story_sale_sand_watch_a1, libraryDefault(), {.x = middle.x - 116, .y = middle.y + 40})));
    const auto timer =
        make<TimerElement>(TimerLook{.maxWidth = isBook() ? 280 : 200, .size = 64, .color = WHITE});
    _head->addChild(timer->content());
    timer->setPosition(middle + (isBook() ? Point{26, -30} : Point{58, 8}));
    // The timer is given the time that is left, not the moment of the end.
    timer->StartTimer(_sale.endTime - deviceTime());
}

// ---- the packs

void StorySaleDialog::addPack(const StoryPack& pack) {
    // The number of cards so far gives the place: in the book they stand at 246, 668 and 1090.
    const auto place = static_cast<double>(_cards.size());
    Group* card = _cards.emplace_back(addChild(make<Group>()));
    card->setPosition(_form.firstCard + Point{0, _form.distance * place});
    fillCard(card, pack);
}

/// A page that was taken shows its picture. The short form keeps its cards, with a tick on top.
void StorySaleDialog::fillCard(Group* card, const StoryPack& pack) {
    // The group stays in _cards though it is empty, so that the indices still match those of
    // _packs.
    if (pack.isOwned && isBook()) return;
    // Pack numbers start at 1, the pictures at 0.
    card->addChild(ImageUtil::createStaticMovie(_form.cards[pack.number - 1], libraryDefault()));
    addNumbers(card, pack);
    if (pack.isOwned) {
        // The tick has to be the last child: takeAway finds it by that place to let it grow.
        card->addChild(ImageUtil::createStaticMovie(icon_check_c1, libraryDefault(),
                                                    {.x = _form.button.x, .y = _form.button.y}));
        return;
    }
    if (pack.discount > 0) addDiscount(card, pack.discount);
    addBuyButton(card, pack);
}

void StorySaleDialog::addNumbers(Group* card, const StoryPack& pack) {
    const auto add = [&](Point place, int count) {
        card->addChild(makeTextAround(place, join(count), _form.numberSize,
                                      {.shadow = TextShadow{.color = 0x1B2A72, .alpha = 0.9, .y = 6}}));
    };
    const Product* product = Product::find(pack.product);
    // A pack without a product or without contents shows a single 1 instead of the row of five.
    if (!product || !product->contents) return add(_form.freeNumber, 1);
    const IAPItemData& goods = *product->contents;
    // Must follow the order of the places in Form; bomb3 therefore comes fourth, after the
    // diamonds.
    const int counts[] = {goods.bomb1Count, goods.bomb2Count, goods.diamondCount, goods.bomb3Count,
                          goods.mittenCount};
    for (size_t index = 0; index < _form.numbers.size(); ++index) add(_form.numbers[index], counts[index]);
}

void StorySaleDialog::addDiscount(Group* card, int percent) {
    constexpr double SLANT = -15;
    Group* badge = card->addChild(make<Group>());
    badge->setPosition(_form.discount);
    badge->setRotation(toRadians(SLANT));
    badge->addChild(
        ImageUtil::createStaticMovie(label_line_new_red_c1, eventLibrary(storySaleManager()->shortSet())));
    badge->addChild(
        makeTextAround({}, join("-", percent, "%"), 66, {.maxWidth = 200, .shadow = TextShadow{}}));
}

void StorySaleDialog::addBuyButton(Group* card, const StoryPack& pack) {
    // An empty product marks the free pack, here and in buy().
    const bool isFree = pack.product.empty();
    const Point place = isFree ? _form.freeButton : _form.button;
    // The pack is copied into the handler, as the reference belongs to the caller's list.
    LargeButton* button = addButton(GreenLargeButton,
                                    {.x = place.x,
                                     .y = place.y,
                                     .text = isFree ? getText(TextKey::composed(_sale.buttonFree))
                                                    : IAPPriceData::priceText(pack.product),
                                     .width = 430,
                                     .maxTextWidth = 312,
                                     .scaleY = 0.9},
                                    tied([this, pack] { buy(pack); }));
    button->setName(join("pack ", pack.number));
    card->addChild(button);
}

// A paid pack goes to the store and a free one to the sale's manager; the card stays as it is
// until packsChanged tells that the pack is owned.
void StorySaleDialog::buy(const StoryPack& pack) {
    if (!pack.product.empty()) {
        PurchaseManager::tryToPurchaseProduct(pack.product);
        return;
    }
    playSound(StorySalePieceS);
    storySaleManager()->takeFreePack();
}

void StorySaleDialog::onPacksChanged() {
    const std::vector<StoryPack> now = storySaleManager()->packs();
    // The exchange marks the pack and tells whether it was owned before, so each card is taken
    // away once however often the event comes. From owned, open, open to owned, owned, open only
    // index 1 goes. The mark must be set before takeAway, which redraws from _packs.
    for (size_t index = 0; index < now.size(); ++index)
        if (now[index].isOwned && !std::exchange(_packs[index].isOwned, true)) takeAway(index);
    if (!storySaleManager()->areAllOwned()) return;
    if (_lastWords) tween(_lastWords, 0.3).to(ALPHA, 0);
    after(2, [] { playSound(StorySaleFinishedS); });
}

void StorySaleDialog::takeAway(size_t index) {
    Group* card = _cards[index];
    // Nobody can press the button again while the card is on its way out.
    card->setTouchable(false);
    const Point middle = card->position() + _form.middle;
    Movie* light =
        ImageUtil::createOnePlayMovie(_form.effect, libraryDefault(), {.x = middle.x, .y = middle.y});
    globalClock()->add(addChild(light));
    if (!isBook()) {
        // The card is redrawn while the light plays over it. Its pack is marked as owned by now,
        // so fillCard leaves out the badge and the button and puts the tick on top.
        after(0.4, [this, card, index] {
            while (card->childCount() > 0) free(card->childAt(0));
            fillCard(card, _packs[index]);
            Node* tick = card->childAt(card->childCount() - 1);
            tick->setScale(0);
            tween(tick, 0.5).to(SCALE, 1).ease("easeOutBack");
        });
        return;
    }
    // The pivot and the position move by the same amount, so the card doesn't jump but shrinks
    // towards its middle: the book's first card, at 66, 246, is now placed by 556, 442.
    card->setPivot(_form.middle.x, _form.middle.y);
    card->setPosition(middle);
    tween(card, 1).to(SCALE, 0).to(ALPHA, 0).delay(0.5).ease("easeInBack");
}

/// The thanks for a first purchase come after the sale, not over it.
void StorySaleDialog::destroy() {
    // The flag is cleared as it is read, so a second call wouldn't bring the thanks again.
    if (std::exchange(_wasFirstPurchase, false)) app()->ads->showAdsAreRemovedDialog();
    EventDialog::destroy();
}

}  // namespace game
