/*
 * Builds the dialog from the rules, three present panels and a candy counter. A panel shows its
 * contents by itself, but its buy button only sends the index through buyItemClicked; whoever
 * listens does the trade and can answer with showNotEnough. Both kinds of popup share one slot,
 * which togglePopup guards. The counter hangs on a layer outside the dialog, so it is tied to the
 * shop's events and to the start of the dialog's own destruction.
 */
#include "game/shop/candies/CandiesDialog.h"

#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/texts/Language.h"
#include "game/rewards/popup/CommonGiftsPopupFactory.h"
#include "game/shop/DiamondsShopFacade.h"
#include "game/shop/candies/CandiesCounter.h"
#include "game/shop/candies/CollectiblesConfig.h"
#include "game/shop/names/levelMap.h"
#include "game/shop/names/ui.h"

namespace game {

namespace {

constexpr DialogFrame CANDIES_FRAME{ui::ui_collectibles_bg_AB_Mc, 1188, 1480, -34};
constexpr Point RULES{600, 560};

struct Rule {
    TextKey text;
    Point place;         // from the middle of the movie
    double delay, fade;  // in step with it
};

// The delays and fades belong to tip_candy_event; a movie with other timing needs other numbers
// here.
constexpr Rule RULE_TEXTS[] = {{"collectibles_how_to_play_1"_text, {-282, -124}, 0.6333, 0.2833},
                               {"collectibles_how_to_play_2"_text, {258, -124}, 1.25, 0.3333},
                               {"collectibles_how_to_play_3"_text, {11, 286}, 2.4833, 0.2167}};

// In the order of the present's index, as are PRICE_COUNT and the gifts in CollectiblesConfig;
// reordering one alone would show the wrong present for a price.
constexpr MovieName WAITING_PRESENTS[] = {levelMap::present1_static, levelMap::present2_static,
                                          levelMap::present3_static};

// Left to right the corners lie at x 58, 424 and 790, all at y 956.
Point panelCorner(int index) { return {58.0 + 366 * index, 956}; }

}  // namespace

DialogLook CandiesDialog::look() const {
    return {.frame = CANDIES_FRAME, .title = getText("collectibles_title_dialog"), .phoneScale = 1.05};
}

void CandiesDialog::fill() {
    createRules();
    for (int index = 0; index < 3; ++index) createPanel(index);
    createCounter();
}

void CandiesDialog::createRules() {
    addText(getText("decorating_event_rules"), {.y = 190, .size = 64, .height = 88});
    drawAni(levelMap::tip_candy_event, ONCE, {.library = app()->levelMapAnimationLib})->setPosition(RULES);
    for (const Rule& rule : RULE_TEXTS) {
        // For the first rule this gives 600 - 282 = 318 and 560 - 124 = 436; the text itself then
        // goes to y 480.
        const Point place = RULES + rule.place;
        Node* text = addText(getText(rule.text),
                             {.x = place.x, .y = place.y + 44, .size = 62, .width = 460, .height = 88});
        text->setAlpha(0);
        // The movie was started just above, so the delays count from about the same moment: the
        // third text begins at 2.4833 and is full at 2.7.
        tween(text, rule.fade).delay(rule.delay).to(ALPHA, 1);
    }
}

void CandiesDialog::createPanel(int index) {
    const Point corner = panelCorner(index);
    Node* back = drawGraphics(ui::collectiblesr_pack_bgMc);
    back->setPosition(corner);
    drawAni(WAITING_PRESENTS[index], LOOP, {.library = app()->levelMapAnimationLib})
        ->setPosition(corner + Point{168, 172});

    // The unseen button takes its size from the drawn background. It is added before the buy
    // button's holder, so that the buy button lies on top of it.
    TouchButton* area = addChild(makeUnseenButton({back->width(), back->height()},
                                                  tied<TouchButton*>([=, this] { showContents(index); })));
    area->setPosition(corner);
    // Names count from 1, the index from 0.
    area->setName(join("present ", index + 1));
    createBuyButton(index);
}

void CandiesDialog::createBuyButton(int index) {
    Group* holder = addChild(make<Group>());  // the button's own scale pulses
    holder->setPosition(panelCorner(index) + Point{168, 384});
    holder->setScale(0.8);
    LargeButton* button =
        addButton(GreenLargeCandyButton, {.text = join(CollectiblesConfig::PRICE_COUNT[index])},
                  tied([=, this] { buyItemClicked.dispatch(index); }));
    button->setName(join("buy ", index + 1));
    // The button stays at the holder's origin, and the holder carries place and size: for the
    // first panel 58 + 168 = 226 and 956 + 384 = 1340.
    holder->addChild(button)->setPosition(0, 0);
}

void CandiesDialog::createCounter() {
    _counter = own(make<CandiesCounter>(Point{50, 0}));
    appLayers()->diamonds->addChild(_counter->content());
    _counter->slideIn();

    auto* shop = DiamondsShopFacade::getInstance();
    // Only faded, not removed, so that the same counter can come back when the shop closes.
    listen(shop->dialogOpened, [this] { tween(_counter->content(), 0.4).to(ALPHA, 0); });
    listen(shop->dialogClosed, [this] { tween(_counter->content(), 0.2).to(ALPHA, 1); });
    // The counter isn't a child of the dialog's content, so it needs its own way out, begun
    // together with the dialog's.
    listen(startDestroyEvent, on<&CandiesCounter::slideOut>(_counter.get()));
}

void CandiesDialog::showContents(int index) {
    // The third panel is the rightmost, so its popup is aligned differently from the other two.
    const CommonGiftsPopupFactory factory{.alignPosition =
                                              index == 2 ? PopupAlign::RIGHT : PopupAlign::CENTER};
    togglePopup(factory.createPrizePopup(CollectiblesConfig::getGiftsData(index)),
                panelCorner(index) + Point{170, 54});
}

void CandiesDialog::showNotEnough(int index) {
    togglePopup(CommonGiftsPopupFactory().createTextPopup(getText("collectibles_not_enough")),
                panelCorner(index) + Point{170, 320});
}

void CandiesDialog::togglePopup(ExpeditionPrizePopup* popup, Point place) {
    // The caller has already made the new popup, so it must be freed here, where it is never added
    // to the dialog. A tap on the second present while the first one's popup shows therefore opens
    // nothing.
    if (_popup) {
        free(popup);
        return _popup->startHideAnimation();
    }
    _popup = addChild(popup);
    _popup->setPosition(place);
    // The slot empties only when the hiding has ended; until then togglePopup still takes the path
    // above and shows no new popup.
    listen(_popup->hideAnimationCompleted, [this] { _popup = free(_popup); });
    _popup->startShowAnimation();
}

}  // namespace game
