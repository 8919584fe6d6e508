/*
 * Shows one gift as an icon with a counter over a round back, and animates its coming and going.
 * build() puts icon and counter into one group, so they grow and shrink together, while the circle
 * beneath has its own timing. startOpenAnimation() and startRemove() are called from outside, and
 * the latter ends by destroying the view.
 */
#include "game/play/giver/OpeningBonus.h"

#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/play/names/ui.h"
#include "game/rewards/BoosterUtil.h"

namespace game {

namespace {

constexpr double FRAME = 1.0 / 60, WIDEST_NUMBER = 140;

std::string getCountString(const GiftData& gift) {
    return BoosterUtil::isTimeBooster(gift) ? TextUtil::getTimeTextWithZero(gift.count) + ":00"
                                            : join(gift.count);
}

}  // namespace

void OpeningBonus::build() {
    QuickView::build();
    _circle = addChild(createBonusBack());
    _iconGroup = addChild(make<Group>());
    if (_icon) _iconGroup->addChild(_icon);
    Group* counter = _iconGroup->addChild(createTextCounter());
    // Told by width alone: the back is 32 wider than the text, so a text of more than about 108 is
    // treated as a time and raised.
    const bool isTime = counter->width() > WIDEST_NUMBER;  // it stands above those that fly off
    counter->setPosition(76, isTime ? -92 : -60);
}

Node* OpeningBonus::createBonusBack() {
    Group* circle = ImageUtil::createCircleFrom4Parts(uiAtlas(), ui::snowflake_e1);
    circle->alignPivot();
    return circle;
}

Group* OpeningBonus::createTextCounter() {
    Node* text = makeTextAround({0, -2}, getCountString(_gift), 54, {.maxWidth = 180});
    Group* counter = make<Group>();
    counter->addChild(createCounterBack(std::ceil(text->width()) + 32))->alignPivot();
    counter->addChild(text);
    return counter;
}

// A narrow counter is a single picture. A wider one is a stretched middle between two caps, the
// right one mirrored and therefore placed at the full width. The middle reaches one unit under
// each cap, so no gap shows: at a width of 100 it runs from 31 to 69.
Group* OpeningBonus::createCounterBack(double width) {
    constexpr double MIN_WIDTH = 66, CAP = 32, HEIGHT = 64;
    Group* back = make<Group>();
    if (width < MIN_WIDTH) {
        back->addChild(createGraphics(ui::counter_boost2_white));
        return back;
    }
    back->addChild(ImageUtil::createSquare(uiAtlas(), ui::boosr_shop_count_el2,
                                           {CAP - 1, 0, width - 2 * (CAP - 1), HEIGHT}))
        ->setColor(0xFF4800);
    back->addChild(createGraphics(ui::counter_boost2_el1));
    flipH(back->addChild(createGraphics(ui::counter_boost2_el1)))->setX(width);
    return back;
}

// Both parts settle together at frame 28: the icon after 7 + 21 frames, the circle after a wait of
// 10 and then 7 + 11.
void OpeningBonus::startOpenAnimation() {
    _iconGroup->setScale(0.38);
    tween(_iconGroup, 7 * FRAME).to(SCALE, 1.8);
    tween(_iconGroup, 21 * FRAME).delay(7 * FRAME).to(SCALE, 2.14);

    _circle->setScale(0);
    after(10 * FRAME, [this] {
        _circle->setScale(1.09);
        tween(_circle, 7 * FRAME).to(SCALE, 2.21);
        tween(_circle, 11 * FRAME).delay(7 * FRAME).to(SCALE, 2);
    });
}

// The circle shrinks at once, but the icon waits so as to finish exactly at REMOVAL_TIME. Its
// tween is the one that destroys the view, so it must not end before the circle's.
void OpeningBonus::startRemove() {
    constexpr double SHRINKING = 20 * FRAME;
    tween(_circle, SHRINKING).to(SCALE, 0).to(ALPHA, 0);
    tween(_iconGroup, SHRINKING)
        .delay(REMOVAL_TIME - SHRINKING)
        .to(SCALE, 0)
        .to(ALPHA, 0)
        .onComplete(on<&View::destroy>(this));
}

}  // namespace game
