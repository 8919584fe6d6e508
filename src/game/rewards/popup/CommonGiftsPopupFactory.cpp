/*
 * Builds bubbles around gifts or a few words, and finds the one that fits the screen. Both create
 * methods lay out their content and pass it with its size to wrap, which adds the back and the
 * pointer and puts the pivot on the pointer's tip. addFittingPopup makes one bubble after another,
 * each with its pointer elsewhere, and keeps the one that sticks out least at the sides.
 */
#include "game/rewards/popup/CommonGiftsPopupFactory.h"

#include <limits>

#include "game/app/Application.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/Style.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/BoosterIconFactory.h"
#include "game/rewards/BoosterUtil.h"
#include "game/rewards/names/ui.h"
#include "game/rewards/popup/PopupItemTransform.h"

namespace game {

namespace {

// Left on each side of the content, so wrap adds it twice.
constexpr Point PADDING{30, 28};
constexpr double POINTER_OVERLAP = 20;

/// Of nine pieces, whose right ones are the left ones mirrored.
Group* createGummyBack(Point size) {
    constexpr double CORNER = 50, OVERLAP = 1;
    const PictureName rows[3][2] = {{ui::order_bg_e, ui::order_bg_e5},
                                    {ui::order_bg_e2, ui::order_bg_e6},
                                    {ui::order_bg_e3, ui::order_bg_e4}};
    // Neighbours overlap by 1, so that no seam shows. With a height of 236 the rows begin at 0, 49
    // and 186 and are 50, 138 and 50 high: the middle one ends at 187, one past the start of the
    // last.
    const double tops[] = {0, CORNER - OVERLAP, size.y - CORNER},
                 heights[] = {CORNER, size.y - 2 * (CORNER - OVERLAP), CORNER};
    Group* back = make<Group>();
    // The middle row goes first, so that the upper and lower rows lie over its ends.
    for (const int row : {1, 0, 2}) {
        const auto add = [&](PictureName name, double x, double width) {
            return back->addChild(ImageUtil::createSquare(
                app()->uiAtlas, name,
                {.x = x, .y = tops[row], .width = width, .height = heights[row], .touchable = true}));
        };
        add(rows[row][1], CORNER - OVERLAP, size.x - 2 * (CORNER - OVERLAP));
        add(rows[row][0], 0, CORNER);
        // Mirrored about its left edge, it reaches from size.x back to size.x - CORNER.
        add(rows[row][0], size.x, CORNER)->setScaleX(-1);
    }
    return back;
}

/// On the icon's lower right corner, which it covers as little as it can.
Group* createPrizeCounter(const GiftData& gift) {
    constexpr double INSIDE_THE_RIM = 0.7;
    const bool isTime = BoosterUtil::isTimeBooster(gift);
    Group* counter = make<Group>();
    counter->setPosition(isTime ? Point{104, 58} : Point{122, 54});
    Node* plate = counter->addChild(ImageUtil::createStaticMovie(
        isTime || gift.count > 9 ? ui::s_pass_white_counter1_c2 : ui::s_pass_white_counter1_c1,
        app()->uiLib));
    plate->alignPivot();
    // Only the width is stretched, for times and for counts of three digits or more. It comes
    // before the text, whose greatest width is taken from the plate.
    plate->setScaleX(isTime ? 1.35 : gift.count > 99 ? 1.1 : 1);
    counter->addChild(makeTextAround({}, BoosterIconFactory::formatPrizeCounterString(gift), 44,
                                     {.maxWidth = plate->width() * INSIDE_THE_RIM}));
    return counter;
}

/// From the middle of its cell's left edge.
Group* createSinglePrizeIcon(const GiftData& gift) {
    Group* holder = make<Group>();
    // A gift without an icon still gets its holder, so the others keep their cells.
    if (Node* icon = BoosterIconFactory::createBoosterIcon(gift.bonusName, gift.count)) {
        holder->addChild(icon)->alignPivot(Align::START, Align::CENTER);
        Bonus::lookOf(gift.bonusName).inBubble.applyTo(icon);
    }
    const Bonus* bonus = Bonus::find(gift.bonusName);
    // A bonus that isn't found shows its count too.
    if (!bonus || bonus->showsCount()) holder->addChild(createPrizeCounter(gift));
    return holder;
}

}  // namespace

ExpeditionPrizePopup* CommonGiftsPopupFactory::createPrizePopup(const std::vector<GiftData>& gifts) const {
    // The grid gives upper left corners, while an icon hangs from the middle of its left edge;
    // hence the half cell, 80, added to each y.
    const auto grid = PopupItemTransform::getElementTransform(gifts);
    Group* prizes = make<Group>();
    for (size_t index = 0; index < gifts.size(); ++index)
        prizes->addChild(createSinglePrizeIcon(gifts[index]))
            ->setPosition(grid.positions[index] + Point{0, PopupItemTransform::CELL_SIZE / 2});
    return wrap(prizes, {grid.elementsWidth, grid.elementsHeight});
}

ExpeditionPrizePopup* CommonGiftsPopupFactory::createTextPopup(std::string_view text) const {
    // With the padding the whole bubble is 440 by 180, however short the text is.
    constexpr Point BOX{380, 124};
    Group* words = make<Group>();
    words->addChild(
        makeTextAround({BOX.x / 2, BOX.y / 2 - 4}, text, 60, {.color = Style::COLOR_BROWN, .box = BOX}));
    return wrap(words, BOX);
}

ExpeditionPrizePopup* CommonGiftsPopupFactory::wrap(Group* inside, Point size) const {
    const Point whole = size + PADDING * 2;
    ExpeditionPrizePopup* popup = make<ExpeditionPrizePopup>();
    popup->addChild(createGummyBack(whole));
    Image* pointer = ImageUtil::createNewImage(app()->uiAtlas, ui::order_bg_e7,
                                               {.x = pointerX(whole.x), .y = whole.y - POINTER_OVERLAP});
    pointer->alignPivot(Align::CENTER, Align::START);
    popup->addPointer(pointer);
    // An upside-down bubble is flipped as a whole further down. Its content is flipped here
    // beforehand, from its lower edge, so that the two cancel out and it reads upright.
    popup->addChild(inside)->setPosition(PADDING + Point{0, isUpsideDown ? size.y : 0});
    inside->setScaleY(isUpsideDown ? -1 : 1);

    Group* content = popup->content();
    // The pivot is the tip of the pointer, so setting the popup's position places the tip. The
    // flip turns about the same point, which makes the box hang below it.
    content->setPivot(pointer->x(), pointer->y() + pointer->height());
    content->setScaleX(scale);
    content->setScaleY(isUpsideDown ? -scale : scale);
    return popup;
}

double CommonGiftsPopupFactory::pointerX(double width) const {
    constexpr double CORNER = 80;
    // In the order of PopupAlign, whose value is the index: a change to one needs the same in the
    // other. With a width of 240 they are 120, 120, 80, 160 and 80. std::clamp needs its bounds in
    // order, so the width must be at least 160.
    const double places[] = {120, width / 2, width - 160, width - CORNER, CORNER};
    return std::clamp(places[static_cast<int>(alignPosition)], CORNER, width - CORNER);
}

ExpeditionPrizePopup* addFittingPopup(Group* layer, const std::vector<GiftData>& gifts, Point place,
                                      bool isUpsideDown) {
    return addFittingPopup(layer, place, isUpsideDown, [&](const CommonGiftsPopupFactory& bubbles) {
        return bubbles.createPrizePopup(gifts);
    });
}

// The maker is called up to five times and must give a new popup each time, since the rejected
// ones are freed. If none fits, the one that sticks out least is returned. Only the sides are
// checked, not the top or the foot.
ExpeditionPrizePopup* addFittingPopup(Group* layer, Point place, bool isUpsideDown,
                                      const BubbleMaker& create) {
    Ref<ExpeditionPrizePopup> best;
    // Infinite, so that the first popup is always taken.
    double leastOutside = std::numeric_limits<double>::infinity();
    for (const auto side : {PopupAlign::CENTER, PopupAlign::RIGHT, PopupAlign::CORNER_RIGHT, PopupAlign::LEFT,
                            PopupAlign::CORNER_LEFT}) {
        Ref<ExpeditionPrizePopup> popup = create({.alignPosition = side, .isUpsideDown = isUpsideDown});
        layer->addChild(popup->content());
        popup->setPosition(place);
        // Measured only once it is in the layer and in its place, since both decide where it lies
        // on the screen.
        const Rectangle area = popup->content()->bounds(nullptr);
        const double outside = std::max({0.0, -area.x, area.right() - DeviceInfo::stageWidth()});
        // Strictly less, so of two that stick out equally the earlier in the list stays.
        if (outside < leastOutside) {
            leastOutside = outside;
            // popup now holds the former best, so the free below removes the loser in either case.
            std::swap(best, popup);
        }
        free(popup);
        if (leastOutside == 0) break;
    }
    return best;
}

}  // namespace game
