/*
 * Draws a badge with two texts in one place, of which setCounter() fills or shows the one that
 * fits the count. It needs the texts that build() makes. appear() and hide() animate the content
 * as a whole, and remove its earlier tweens first so that two don't pull at the same scale and
 * alpha.
 */
#include "game/kit/views/IconRedNotificationCounter.h"

#include "game/kit/texts/TextUtil.h"
#include "game/names/levelMap.h"

namespace game {

void IconRedNotificationCounter::build() {
    QuickView::build();
    setPosition(_place);
    content()->setTouchable(false);
    drawGraphics(levelMap::red_icon_el1, {.atlas = _atlas});
    align();
    const TextLook centred{.y = -2, .align = Align::CENTER, .maxWidth = 60, .vertical = Align::CENTER};
    _number = addChild(makeText("", 56, centred));
    _exclamation = addChild(makeText("!", 66, centred));
    content()->setVisible(false);
}

void IconRedNotificationCounter::setCounter(int count) {
    if (isDisposed()) return;
    _count = count;
    _exclamation->setVisible(count == EXCLAMATION);
    _number->setText(count == EXCLAMATION ? "" : join(count));
    content()->setVisible(count != 0);
}

void IconRedNotificationCounter::appear() {
    constexpr double UNTIL_IT_COMES = 1.3;
    setShown(0.1, 0);
    // The count is read when the time is up, so a setCounter() during the wait still decides
    // whether the badge shows. The tween waits just as long before it grows the content from 0.1
    // and fades it in.
    after(UNTIL_IT_COMES, [this] { content()->setVisible(_count != 0); });
    tween(content(), 0.3).to(SCALE, 1).to(ALPHA, 1).delay(UNTIL_IT_COMES);
}

void IconRedNotificationCounter::appearImmediately() {
    setShown(1, 1);
    content()->setVisible(true);
}

void IconRedNotificationCounter::hide(Callback<> then) {
    // Otherwise an unfinished appear() could enlarge the badge again while it shrinks.
    globalClock()->removeTweens(content());
    tween(content(), 0.3).to(SCALE, 0.1).to(ALPHA, 0).onComplete(std::move(then));
}

void IconRedNotificationCounter::setShown(double scale, double alpha) {
    globalClock()->removeTweens(content());
    content()->setScale(scale);
    content()->setAlpha(alpha);
}

}  // namespace game
