/*
 * Shows a value as a filling and a number, with prizes that can be tapped along it. `show` sets
 * the value at once, while `run` moves it by a tween whose steps go through `moveOn`, which also
 * tells prizes that they are reached. Both end in `draw`, which alone changes `_value`. One bubble
 * at most is open at a time.
 */
#include "game/events/common/PrizeBar.h"

#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/names/Sounds.h"
#include "game/rewards/popup/CommonGiftsPopupFactory.h"

namespace game {

std::function<void(double)> PrizeBarLook::stretch(Node* filling, double widthOfOne) {
    // Holds a reference to the filling, so it lives as long as the function. With 60 for one, a
    // value of 3 makes it 180 wide.
    return [filling = Ref<Node>(filling), widthOfOne](double value) {
        filling->setVisible(value > 0);
        filling->setWidth(value * widthOfOne);
    };
}

std::function<std::string(double)> PrizeBarLook::outOf(int total) {
    // Cut off, not rounded: on the way to 4, 3.9 still reads "3/10".
    return [total](double value) { return join(static_cast<int>(value), "/", total); };
}

void PrizeBar::build() {
    QuickView::build();
    addChild(_look.body);
    if (_look.number)
        _number = addChild(
            makeTextAround(_look.numberPlace, _look.number(0), _look.numberSize, {.shadow = TextShadow{}}));
    for (const Prize& prize : _prizes) addPrize(prize);
    draw(0);
}

/// The whole view answers taps, however small it is.
void PrizeBar::addPrize(const Prize& prize) {
    constexpr double LEAST = 150;
    addChild(prize.view);
    const Rectangle seen = prize.view->bounds(content());
    const Point size{std::max(seen.width, LEAST), std::max(seen.height, LEAST)};
    // Keeps the address of the prize, so `_prizes` mustn't change after `build`.
    Node* button = addChild(makeUnseenButton(size, tied<TouchButton*>([this, &prize] { onTapped(prize); })));
    button->setPosition(seen.x + (seen.width - size.x) / 2, seen.y + (seen.height - size.y) / 2);
    button->setName(join("prize ", prize.value));
}

// ---- its way

void PrizeBar::show(double value) {
    // The run must end first, or its next step would overwrite the value. Prizes passed this way
    // aren't told.
    _run = free(_run);
    draw(value);
}

void PrizeBar::run(double value, double seconds) {
    constexpr Property VALUE = property<&PrizeBar::value, &PrizeBar::moveOn>();
    _run = free(_run);
    if (value == _value) return;
    _run = &tween(this, seconds).to(VALUE, value).onComplete(tied([this] { arrived.dispatch(); }));
}

void PrizeBar::moveOn(double value) {
    // Noted before `draw` overwrites it. A step from 2.9 to 3.1 reaches the prize at 3 once; a run
    // that starts at 3 doesn't reach it again.
    const double before = _value;
    draw(value);
    for (const Prize& prize : _prizes)
        if (prize.value > before && prize.value <= value) prize.onReached();
}

void PrizeBar::draw(double value) {
    _value = value;
    if (_look.fill) _look.fill(value);
    if (_number) _number->setText(_look.number(value));
}

// ---- the bubble

void PrizeBar::onTapped(const Prize& prize) {
    playSound(ClickS);
    prize.onTapped();
    // Asked before the bubble is freed: a second tap on the same prize only closes it, one on
    // another swaps it.
    const bool wasItsOwn = _bubble && _inBubble == &prize;
    _bubble = free(_bubble);
    // `onTapped` may have removed the view, whose bounds the bubble needs.
    if (!wasItsOwn && !prize.gifts.empty() && !prize.view->isDisposed()) showBubble(prize);
}

/// Above it, or near the top of the screen below it.
void PrizeBar::showBubble(const Prize& prize) {
    constexpr double ROOM = 480;
    const Rectangle seen = prize.view->bounds(content());
    const bool isBelow = prize.view->bounds(nullptr).y < ROOM;
    const Point place{seen.x + seen.width / 2, isBelow ? seen.bottom() : seen.y};
    _bubble = addFittingPopup(content(), prize.gifts, place, isBelow);
    _inBubble = &prize;
    listen(_bubble->hideAnimationCompleted, [this] { _bubble = free(_bubble); });
    _bubble->startShowAnimation();
}

}  // namespace game
