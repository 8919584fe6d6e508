/*
 * Lays out the diamonds and boosters of an offer and fits them into a given rectangle. build picks
 * an arrangement from the room's proportions and the shown goods, the create methods make the
 * parts, and only then is the whole scaled and centred. The numbers come from the contents, but
 * which goods appear is up to ShownGoods alone, so a booster chosen there by kind appears even
 * with a count of 0.
 */
#include "game/shop/offers/views/OfferGoods.h"

#include "game/app/Application.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"
#include "game/shop/names/ui.h"
#include "game/shop/offers/views/OfferPieces.h"

namespace game {

namespace {

constexpr double LARGEST_SCALE = 1.5;  // beyond it the pictures get soft

struct ShownBooster {
    PictureName picture;
    int count;
};

std::vector<ShownBooster> boostersOf(const IAPItemData& contents, ShownGoods::Boosters shown) {
    const ShownBooster area{ui::bomb1, contents.bomb1Count}, cross{ui::bomb2, contents.bomb2Count},
        color{ui::bomb3, contents.bomb3Count}, mitten{ui::mitten, contents.mittenCount};
    switch (shown) {
        case ShownGoods::AREA_BOMB:
            return {area};
        case ShownGoods::COLOR_BOMB:
            return {color};
        case ShownGoods::LARGEST:
            // On a tie the first in this list wins: counts of 2, 2, 1 and 0 give the area bomb.
            return {std::ranges::max({area, cross, color, mitten}, {}, &ShownBooster::count)};
        case ShownGoods::THREE_BOMBS:
            return {area, cross, color};
        case ShownGoods::ALL_FOUR:
            // The order matters in two rows: createBoosters puts the first two in one row and the
            // last two in the next.
            return {color, area, cross, mitten};
        case ShownGoods::NONE:
            break;
    }
    return {};
}

/// That of the shop's pack which is nearest in size, so that no offer looks poorer than a smaller pack.
MovieName heapOf(int diamonds) {
    // The limits belong to the larger heap: 39 diamonds give the first, 40 the second, 80 the
    // third and 180 the fourth.
    if (diamonds < 40) return ui::shopIcon_pack1Mc;
    if (diamonds < 80) return ui::shopIcon_pack2Mc;
    return diamonds < 180 ? ui::shopIcon_pack3Mc : ui::shopIcon_pack4Mc;
}

Node* createBoosterIcon(const ShownBooster& booster) {
    constexpr Point COUNT_PLACE{42, 70};
    Group* icon = make<Group>();
    icon->addChild(ImageUtil::createNewImage(app()->uiAtlas, booster.picture))->alignPivot();
    icon->addChild(ImageUtil::createStaticMovie(ui::transparent_back_new_boosters_bg1, app()->uiLib,
                                                {.x = COUNT_PLACE.x, .y = COUNT_PLACE.y}))
        ->setScale(0.64);
    icon->addChild(makeOfferText(join("x", booster.count), 48, COUNT_PLACE + Point{0, 1}, 80));
    return icon;
}

enum class Flow { ROW, COLUMN };

/// Their middles on one line.
Group* lineUp(Flow flow, double gap, const std::vector<Node*>& parts) {
    Group* line = make<Group>();
    double next = 0;
    for (Node* part : parts) {
        line->addChild(part)->alignPivot();
        const double length = flow == Flow::ROW ? part->width() : part->height();
        // Parts 100 and 60 long with a gap of 8 get their middles at 50 and 138. A negative gap
        // makes neighbours overlap.
        part->setPosition(flow == Flow::ROW ? Point{next + length / 2, 0} : Point{0, next + length / 2});
        next += length + gap;
    }
    return line;
}

}  // namespace

void OfferGoods::build() {
    createContent();
    // A room of 702 by 250 is wide, as 702 exceeds 500; one of 600 by 470 is not.
    const bool isWide = _room.width > 2 * _room.height;
    Node* goods = nullptr;
    if (!_shown.hasDiamonds)
        goods = createBoosters(!isWide);
    else if (_shown.boosters == ShownGoods::NONE)
        goods = createDiamonds(!isWide);
    else if (isWide)
        goods = lineUp(Flow::ROW, 4, {createDiamonds(true), makeOfferText("+", 110), createBoosters(false)});
    else
        goods = lineUp(Flow::COLUMN, 8, {createDiamonds(false), createBoosters(false)});
    addChild(goods)->alignPivot();
    // The smaller ratio wins, so neither side leaves the room: goods of 500 by 400 in 600 by 470
    // are scaled by 1.175, not by 1.2.
    goods->setScale(std::min({_room.width / goods->width(), _room.height / goods->height(), LARGEST_SCALE}));
    goods->setPosition(_room.x + _room.width / 2, _room.y + _room.height / 2);
}

Node* OfferGoods::createDiamonds(bool isCountBelow) {
    Movie* heap = ImageUtil::createLoopPlayMovie(heapOf(_contents.diamondCount), app()->uiLib);
    globalClock()->add(heap);
    if (_shown.boosters != ShownGoods::NONE) heap->setScale(0.85);
    Node* count = makeOfferText(join(_contents.diamondCount), isCountBelow ? 120 : 150, {}, 340);
    // With -28 the count starts 28 before the heap's lower end and so overlaps it.
    return isCountBelow ? lineUp(Flow::COLUMN, -28, {heap, count}) : lineUp(Flow::ROW, 8, {heap, count});
}

Node* OfferGoods::createBoosters(bool isTwoRows) const {
    constexpr double GAP = 14;
    std::vector<Node*> icons;
    for (const ShownBooster& booster : boostersOf(_contents, _shown.boosters))
        icons.push_back(createBoosterIcon(booster));
    if (icons.size() == 1) icons[0]->setScale(1.2);
    // The indices below need four icons, and only ALL_FOUR yields that many. Any other choice
    // stays in one row, even when two are asked for.
    if (!isTwoRows || icons.size() < 4) return lineUp(Flow::ROW, GAP, icons);
    return lineUp(
        Flow::COLUMN, GAP,
        {lineUp(Flow::ROW, 3 * GAP, {icons[0], icons[1]}), lineUp(Flow::ROW, 3 * GAP, {icons[2], icons[3]})});
}

}  // namespace game
