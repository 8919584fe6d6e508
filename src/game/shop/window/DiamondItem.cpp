#include "game/shop/window/DiamondItem.h"

#include "game/calendar/TimerElement.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/RandomUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/shop/names/ui.h"
#include "game/shop/window/PriceButton.h"

namespace game {

struct DiamondItem::Shape {
    StaticMovieName ground, doubledGround;
    Point size, count, picture, button, glint;
    double doubledCountSize, bonusSize;
};

namespace {

constexpr uint32_t BONUS_YELLOW = 0xFFF07A;

SmartTextField* centredLine(std::string_view text, double size, Point middle, int maxWidth = -1) {
    return makeTextAround(middle, text, size, {.maxWidth = maxWidth, .shadow = TextShadow{.y = size / 14}});
}

}  // namespace

const DiamondItem::Shape& DiamondItem::shape() const {
    // clang-format off
    static constexpr Shape
        SMALL{ui::shop_pack_bgMc,  ui::shop_pack_bgMc_dp1,  {628, 470}, {340, 78},  {314, 254}, {315, 430},       {200, 100}, 64, 78},
        BIG  {ui::shop_pack_5BgMc, ui::shop_pack_5BgMc_dp1, WIDE_CARD,  {710, 118}, {678, 337}, WIDE_CARD_BUTTON, {470, 136}, 88, 90};
    // clang-format on
    return isBig() ? BIG : SMALL;
}

void DiamondItem::build() {
    QuickView::build();
    content()->setName(itemData.normalProduct);
    const bool isDoubled = _isDoubleProfit && !itemData.isDiscount;
    drawGraphics(isDoubled ? shape().doubledGround : shape().ground);
    Movie* picture = drawAni(itemData.resourceName, LOOP);
    picture->setPosition(shape().picture);
    picture->goTo(RandomUtil::generateRandom(0, picture->numFrames()));
    if (isDoubled)
        createDoubledCount();
    else
        createCount();
    createBadges();
    addPriceControls(this, shape().size, shape().button,
                     itemData.isDiscount ? itemData.newprice : itemData.price,
                     tied([this] { buyEvent.dispatch(); }));
}

void DiamondItem::createCount() { addChild(centredLine(join(itemData.diamondCount), 88, shape().count)); }

void DiamondItem::createDoubledCount() {
    Group* row = addChild(make<Group>());
    row->addChild(
        makeText(join(itemData.diamondCount), shape().doubledCountSize,
                 {.x = -12, .align = Align::END, .vertical = Align::CENTER, .shadow = TextShadow{}}));
    row->addChild(makeText(join("+", itemData.diamondCount), shape().bonusSize,
                           {.color = BONUS_YELLOW, .vertical = Align::CENTER, .shadow = TextShadow{}}));
    row->alignPivot();
    row->setPosition(shape().size.x / 2 - (isMostPopular() ? 40 : 0), shape().count.y);  // clear of its tag
    drawAni(ui::blick_double_profit_a1, LOOP)->setPosition(shape().glint);
}

// ---- badges

void DiamondItem::createBadges() {
    if (itemData.isDiscount) return createAwesomeBadge();
    if (itemData.save > 0 && !_isDoubleProfit) createProfitBadge();
    if (isMostPopular()) createTag(getText("most_popular"));
    if (isBig()) createTag(getText("best_deal"));
}

void DiamondItem::createProfitBadge() {
    Group* ribbon = addChild(make<Group>());
    ribbon->setPosition(isLeft() ? -10 : 454, 170);
    ribbon->addChild(createGraphics(isLeft() ? ui::label_line_new_red_bg1 : ui::label_line_new_red_bg2));
    const double x = isLeft() ? 82 : 102;
    ribbon->addChild(centredLine(join(itemData.save, "%"), 52, {x, 38}, 140));
    ribbon->addChild(centredLine("profit", 36, {x, 82}));
}

Group* DiamondItem::createTag(StaticMovieName picture) {
    const double side = isLeft() ? -1 : 1;
    Group* tag = addChild(make<Group>());
    tag->setPosition(isLeft() ? 66 : 562, 49);
    Node* ground = tag->addChild(createGraphics(picture));
    ground->setPosition(-138 * side, -63);
    ground->setScaleX(side);
    return tag;
}

void DiamondItem::createTag(std::string_view words) {
    createTag(ui::label_price_tag_new_blue_bg1)->addChild(makeTextAround({}, words, 42, {.box = {180, 104}}));
}

void DiamondItem::createAwesomeBadge() {
    const double side = isLeft() ? -1 : 1;
    Group* tag = createTag(ui::label_price_tag_new_red_bg1);
    tag->addChild(centredLine(join(_deal->discount, "%"), 64, {0, -21}, 180));
    tag->addChild(centredLine("OFF", 44, {0, 33}));
    Node* ribbon = createGraphics(ui::label_line_new_blue_bg1);
    tag->addChildAt(ribbon, 0);
    ribbon->setPosition(-120 * side, 71);
    ribbon->setScaleX(side);

    TimerElement* countdown = own(make<TimerElement>(TimerLook{.maxWidth = 176, .size = 42, .color = WHITE}));
    tag->addChild(countdown->content())->setPosition(-4 * side, 77);
    countdown->StartTimer(_deal->timeremaining * 1min);
    listen(countdown->TimerExpiredEvent, [this] { updateRequested.dispatch(); });
}

}  // namespace game
