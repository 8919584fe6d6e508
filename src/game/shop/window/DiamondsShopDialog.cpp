#include "game/shop/window/DiamondsShopDialog.h"

#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/calendar/EventFacts.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/layout/ExtendedScrollContainer.h"
#include "game/names/Sounds.h"
#include "game/shop/DiamondsCounter.h"
#include "game/shop/names/ui.h"
#include "game/shop/offers/Offers.h"
#include "game/shop/offers/views/StarterPackShopItem.h"
#include "game/shop/products/CommonPacksData.h"
#include "game/shop/purchase/PurchaseManager.h"
#include "game/shop/purchase/SuccessPurchaseResolver.h"
#include "game/shop/window/CommonPackShopItem.h"
#include "game/shop/window/DiamondItem.h"
#include "game/shop/window/NoAdsPanel.h"
#include "game/shop/window/PriceButton.h"

namespace game {

namespace {

constexpr double PANEL_TOP = 170, AWNING_HEIGHT = 220, INITIAL_SCROLL_CONTENT_Y = 170;
constexpr double SCROLL_PAST_END = 340, DUSK_HEIGHT = 80;
constexpr Point TOP_PANEL_POS{83, 66};
constexpr Point ITEM_POS[] = {{124, 706}, {784, 706}, {124, 1218}, {784, 1218}, {83, 1730}};
constexpr double TOP_PANEL_ROOM = ITEM_POS[0].y - TOP_PANEL_POS.y;
constexpr double CARDS_HEIGHT = ITEM_POS[4].y + WIDE_CARD.y + 30;  // with the last price
constexpr double CARD_TIME = 0.4, CARD_STAGGER = 0.05;

/// On a short screen the cards are smaller, so that the player sees every price at once.
double fittingCardScale() {
    const double top = DeviceInfo::safeZoneTop() + PANEL_TOP + INITIAL_SCROLL_CONTENT_Y;
    return std::min((bannerTop() - DUSK_HEIGHT - top) / CARDS_HEIGHT, 1.0);
}

}  // namespace

void DiamondsShopDialog::buy(std::string_view product) {
    _hasAskedStore = true;
    PurchaseManager::tryToPurchaseProduct(product);
}

// ---- what it shows

DialogLook DiamondsShopDialog::look() const {
    return {.frame = {.width = DeviceInfo::stageWidth(), .closeButton = {-162, 52}},
            .isLockedUntilItStands = true};
}

/// On a tall screen it stands in the middle of the room below the counters.
void DiamondsShopDialog::adaptDialogSize() {
    const double top = DeviceInfo::safeZoneTop() + PANEL_TOP;
    const double surplus = bannerTop() - top - (AWNING_HEIGHT + std::end(ITEM_POS)[-1].y + WIDE_CARD.y);
    panel()->setY(std::round(top + std::max(surplus, 0.0) / 2));
}

void DiamondsShopDialog::fill() {
    _cardScale = fittingCardScale();
    createList();
    createTopPanel();
    updateDiamondItems();
    createAwning();
    createBottomPanel();
    if (!appData()->wasAnyPurchase) {
        _noAdsPanel = own(make<NoAdsPanel>());
        content()->addChild(_noAdsPanel->content())->setPosition(16, DeviceInfo::safeZoneTop() + 14);
    }
    if (_addCounter) _diamondCounter = own(make<DiamondsCounter>(false));
    listen(EventFacts::get().doublingChanged, on<&DiamondsShopDialog::updateDiamondItems>(this));
    listen(app()->onlineTimeManager->onTimeReceivedEvent, on<&DiamondsShopDialog::updateDiamondItems>(this));
    listen(SuccessPurchaseResolver::getInstance()->completed, [this] {
        if (_hasAskedStore) forceClose();
    });
    logOpening();
}

void DiamondsShopDialog::createList() {
    const double height = bannerTop() - DeviceInfo::safeZoneTop() - INITIAL_SCROLL_CONTENT_Y;
    _list = addChild(make<ExtendedScrollContainer>(DeviceInfo::stageWidth(), height));
    _list->setY(INITIAL_SCROLL_CONTENT_Y);
    _list->setScrolls(false, true);
    _list->maxScrollPositionOffsetY = SCROLL_PAST_END;
}

void DiamondsShopDialog::addCard(View* card, Point place) {
    Node* face = _list->content()->addChild(card->content());
    face->setScale(_cardScale);
    face->setPosition(middle().x + (place.x - middle().x) * _cardScale, place.y * _cardScale);
}

void DiamondsShopDialog::createTopPanel() {
    if (const Ref<StarterPackShopItem> offer = makeOfferPanel()) {
        listen(offer->buyEvent, [this, product = std::string(offer->product())] { buy(product); });
        listen(offer->timerEndedEvent, on<&DiamondsShopDialog::removeOffer>(this));
        _topPanel = offer;
    } else {
        const Product& pack = CommonPacksData::getAppropriatePack();
        const Ref<CommonPackShopItem> item = make<CommonPackShopItem>(pack);
        listen(item->buyEvent, [this, product = pack.id] { buy(product); });
        _topPanel = item;
    }
    addCard(_topPanel, TOP_PANEL_POS);
}

void DiamondsShopDialog::removeOffer() {
    _topPanel = free(_topPanel);
    updateDiamondItems();
}

void DiamondsShopDialog::updateDiamondItems() {
    if (isClosing()) return;
    for (const auto& item : std::exchange(_diamondItems, {})) free(item);
    const std::optional<IAPData> deal = awesomeDeal();
    const bool isDoubled = EventFacts::get().areDiamondsDoubled();
    for (const DiamondItemData& pack : DiamondItemData::getDiamondsData(deal)) {
        const size_t index = _diamondItems.size();
        DiamondItem* item = _diamondItems.emplace_back(make<DiamondItem>(pack, index, isDoubled, deal));
        addCard(item, ITEM_POS[index] - Point{0, _topPanel ? 0 : TOP_PANEL_ROOM});
        listen(item->buyEvent, [this, product = pack.product] { buy(product); });
        listen(item->updateRequested, on<&DiamondsShopDialog::updateDiamondItems>(this));
    }
}

void DiamondsShopDialog::createAwning() {
    _awning = addChild(make<Group>());
    _awning->addChild(ImageUtil::createStaticMovie(ui::shop_titleMc, libraryDefault(), {.touchable = true}));
    _awning->addChild(makeTextAround({middle().x, 104}, getText("get_diamonds"), 90,
                                     {.maxWidth = 590, .shadow = TextShadow{}}));
}

void DiamondsShopDialog::createCloseButton() {
    FrondelDialog::createCloseButton();
    _awning->addChild(_closeBtn)->setScale(DialogLook::PHONE_SCALE);
}

/// The list sinks into the night, above the banner.
void DiamondsShopDialog::createBottomPanel() {
    const double width = DeviceInfo::stageWidth();
    _bottomPanel = content()->addChild(make<Group>());
    _bottomPanel->setY(bannerTop());
    _bottomPanel->addChild(ImageUtil::createSquare(
        uiAtlas(), ui::shop_mask_e1, {.y = -DUSK_HEIGHT, .width = width, .height = DUSK_HEIGHT}));
    _bottomPanel->addChild(ImageUtil::createSquare(
        uiAtlas(), ui::shop_mask_e2,
        {.width = width, .height = 2 * global<IBanner>()->adHeight(), .touchable = true}));
}

void DiamondsShopDialog::logOpening() const {
    const bool isOnMap = app()->screenManager->isOn(ScreenNames::LEVEL_PACK);
    const std::string place(isOnMap ? "campaign" : app()->logHelper->getDetailedLogTypeByLevelMode());
    CloudLog::logDialogsShowing(join(place, loc() ? "_inLevel" : ""), "ShopOpened");
}

// ---- coming and going

std::vector<Node*> DiamondsShopDialog::cards() const {
    std::vector<Node*> cards;
    if (_topPanel) cards.push_back(_topPanel->content());
    for (const auto& item : _diamondItems) cards.push_back(item->content());
    return cards;
}

/// The cards drop from under the awning, the lowest first.
void DiamondsShopDialog::tweenDialog() {
    playSound(PopupOpenS);
    double delay = 0;
    std::vector<Node*> lowestFirst = cards();
    std::ranges::reverse(lowestFirst);
    for (Node* card : lowestFirst) {
        const double y = card->y();
        card->setY(y - card->height());
        card->setAlpha(0);
        tween(card, CARD_TIME).to(Y, y).to(ALPHA, 1).delay(delay).ease("easeOutBack");
        delay += CARD_STAGGER;
    }
    _awning->setY(-AWNING_HEIGHT);
    tween(_awning, 0.35).to(Y, 0).delay(0.05).ease("easeOut");
    _bottomPanel->setY(bannerTop() + _bottomPanel->height());
    tween(_bottomPanel, CARD_TIME).to(Y, bannerTop()).delay(delay);
    if (_noAdsPanel) _noAdsPanel->animateIn();
    if (_diamondCounter) _diamondCounter->slideIn();
    after(delay + CARD_TIME, [this] {
        _list->layOut();
        onDialogShowEnd();
    });
}

void DiamondsShopDialog::tweenPanelOut() {
    if (!_bottomPanel) return onRemove();
    double delay = 0;
    for (Node* card : cards()) {
        tween(card, CARD_TIME).to(Y, card->y() - card->height()).to(ALPHA, 0).delay(delay).ease("easeInBack");
        delay += CARD_STAGGER;
    }
    tween(_awning, 0.2).to(Y, -AWNING_HEIGHT - 160).to(ALPHA, 0).delay(delay + 0.2).ease("easeInBack");
    tween(_bottomPanel, CARD_TIME).to(Y, _bottomPanel->y() + _bottomPanel->height());
    globalClock()->removeTweens(_blackBack);
    tween(_blackBack, 0.5).to(ALPHA, 0).delay(0.2);
    if (_noAdsPanel) _noAdsPanel->animateOut();
    if (_diamondCounter) _diamondCounter->slideOut();
    after(delay + 2 * CARD_TIME, on<&DiamondsShopDialog::onRemove>(this));
}

}  // namespace game
