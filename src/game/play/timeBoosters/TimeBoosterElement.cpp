/*
 * Draws one booster slot and keeps it in step with the player's stock. What it shows and what a
 * tap does both follow from state(), which is asked of the manager each time and not stored; only
 * the selection is kept here. After a purchase or the end of free time, updateView() must run to
 * redraw the badge, the dimming and the countdown. Selection is set separately, since the owner of
 * the slot reads it when the choice is made.
 */
#include "game/play/timeBoosters/TimeBoosterElement.h"

#include "game/app/Application.h"
#include "game/calendar/TickTimer.h"
#include "game/kit/buttons/TouchButton.h"
#include "game/kit/texts/Style.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/play/timeBoosters/TimeBoosterPurchaseDialog.h"
#include "game/play/timeBoosters/names/ui.h"
#include "game/wallet/TimeBoostersManager.h"

namespace game {

namespace {

constexpr double SLOT_PITCH = 360;
constexpr Point BADGE_PLACE{100, -100};
constexpr double COUNTDOWN_Y = 190;

/// "01:05:09" is "1:05:09", and "00:05:09" is "05:09".
std::string_view shortened(std::string_view time) {
    // The test for "00:" has to come first, as such a time also starts with '0'. "12:05:09" stays
    // whole.
    return time.substr(time.starts_with("00:") ? 3 : time.starts_with('0') ? 1 : 0);
}

void dim(Node* object, bool isDimmed, double alpha) {
    object->setAlpha(isDimmed ? alpha : 1);
    if (isDimmed)
        object->setFilter(ColorMatrix().adjustBrightness(-0.1));
    else
        object->removeFilter();
}

}  // namespace

std::vector<Ref<TimeBoosterElement>> TimeBoosterElement::createRow(View* parent, Point middle, Use use) {
    std::vector<Ref<TimeBoosterElement>> slots;
    for (const TimeBooster::Id type : TimeBooster::TYPES) {
        slots.push_back(parent->addChild(make<TimeBoosterElement>(type, use)));
        // Types count from 0, so the middle one sits on the given point: around x 590 the slots
        // are at 230, 590 and 950. Callers index the result by type, which needs TYPES to be in
        // that order.
        slots.back()->content()->setPosition(middle.x + (type - 1) * SLOT_PITCH, middle.y);
    }
    return slots;
}

void TimeBoosterElement::build() {
    QuickView::build();
    _back = drawGraphics(ui::new_frame_time_boosters_bg2);
    if (_use == SELECTABLE) createButton();
    _glow = drawAni(ui::time_boosters_bg_vfx_mc, LOOP);
    _booster = drawAni(TimeBooster::of(_type).movieName, LOOP);
    rotate(TimeBooster::of(_type).degrees);
    _badge = addChild(make<Group>());
    _badge->setPosition(BADGE_PLACE);
    _badge->setTouchable(false);
    _checkMark = draw(ui::icon_On_bg1, {.x = 100, .y = 96, .scale = 0});
    // Free time costs nothing from the stock, so such a slot starts out selected. The check mark
    // has to exist by now.
    if (_use == SELECTABLE && isTimeMode()) setSelected(true);
    // Comes last because it works on the frame, the glow, the movie and the badge made above.
    updateView();
}

void TimeBoosterElement::createButton() {
    TouchButton* button = createContentButton(on<&TimeBoosterElement::onTap>(this));
    button->setName(TimeBooster::of(_type).boosterName);
    button->addTouchCallbacks(tied([this] { scaleTo(content(), 1.05, 0.2); }), tied([this] {
                                  touchEnded.dispatch();
                                  scaleTo(content(), 1, 0.2);
                              }));
}

TimeBoosterElement::State TimeBoosterElement::state() const {
    TimeBoostersManager* boosters = app()->timeBoostersManager;
    // Free time goes before the stock: with ten minutes left and three pieces, the slot shows
    // infinity and not 3.
    if (boosters->getTimeLeft(_type) > 0) return UNLIMITED;
    return boosters->getBoosterCount(_type) > 0 ? COUNT : PLUS;
}

void TimeBoosterElement::updateView() {
    createBadge();
    dim(_back, state() == PLUS, 0.7);
    dim(_booster, state() == PLUS, 0.8);
    _glow->setVisible(state() != PLUS);
    if (isTimeMode()) startCountdown();
}

void TimeBoosterElement::createBadge() {
    _badge->removeChildren(Then::DISPOSE);
    _badge->addChild(createGraphics(state() == PLUS ? ui::new_small_green_counter_boosters_bg1
                                                    : ui::new_small_counter_boosters_bg1));
    if (state() == UNLIMITED) _badge->addChild(createGraphics(ui::sign_of_infinity_blue_el1));
    if (state() == COUNT)
        _badge->addChild(makeTextAround({0, -2}, join(app()->timeBoostersManager->getBoosterCount(_type)), 62,
                                        {.maxWidth = 76}));
}

// ---- while it is free

void TimeBoosterElement::startCountdown() {
    // updateView() can come again while a countdown runs, so the old one and its timer go first.
    free(_countdown);
    free(_timer);
    _countdown = make<Group>();
    // At index 0 it lies behind the frame, from where it sticks out below.
    content()->addChildAt(_countdown, 0);
    _countdown->setY(COUNTDOWN_Y);
    _countdown->addChild(createGraphics(ui::new_yellow_counter_boosters_bg1));
    Movie* clock = _countdown->addChild(
        ImageUtil::createLoopPlayMovie(ui::timmer_animation_mc, libraryDefault(), {.x = -116}));
    globalClock()->add(clock);
    SmartTextField* text =
        _countdown->addChild(makeTextAround({22, 0}, "", 48, {.color = Style::COLOR_BROWN, .maxWidth = 180}));

    _timer = own(make<TickTimer>(app()->timeBoostersManager->getTimeLeft(_type), TimerData::LONG));
    _timer->tick.addListener(
        on(text, [text](Object*, const std::string& time) { text->setText(shortened(time)); }));
    listen(_timer->TimerExpiredEvent, on<&TimeBoosterElement::onTimeIsOver>(this));
    _timer->start();
}

void TimeBoosterElement::onTimeIsOver() {
    // Taken out of the field first, so that a new countdown started by updateView() can't free the
    // one that is still sliding away.
    const Ref<Group> countdown = std::exchange(_countdown, nullptr);
    tween(countdown, 0.16).to(Y, 0).onComplete(tied([countdown] { free(countdown); }));
    updateView();
    bumpBadge();
    // With pieces in stock the slot stays selected, and from now on stands for a counted booster
    // instead of a free one.
    if (state() == PLUS) setSelected(false);
}

// ---- touches

void TimeBoosterElement::onTap() {
    // A slot on free time can't be deselected.
    if (isTimeMode()) return;
    playSound(ClickS);
    if (state() == COUNT) return setSelected(!_isSelected);
    Dialog* purchase = showDialog<TimeBoosterPurchaseDialog>(this, _type);
    listen(purchase->removeEvent, on<&TimeBoosterElement::onPurchaseClosed>(this));
}

void TimeBoosterElement::onPurchaseClosed() {
    updateView();
    bumpBadge();
    // Buying selects the booster at once. If the player leaves without any, the slot stays a plus
    // and unselected.
    setSelected(state() != PLUS);
}

void TimeBoosterElement::setSelected(bool isSelected) {
    _isSelected = isSelected;
    if (isSelected) _checkMark->setScale(0.3);
    scaleTo(_checkMark, isSelected ? 1 : 0, isSelected ? 0.2 : 0.16);
}

void TimeBoosterElement::scaleTo(Node* object, double scale, double seconds) {
    // An earlier scaling of the same object would pull against the new one, for example when a
    // finger lifts before the slot has grown.
    globalClock()->removeTweens(object);
    tween(object, seconds).to(SCALE, scale);
}

void TimeBoosterElement::bumpBadge() {
    scaleTo(_badge, 1.4, 0.16);
    // Not through scaleTo(), which would remove the growing tween just started. The delay equals
    // its length, so the badge shrinks right after it.
    tween(_badge, 0.2).to(SCALE, 1).delay(0.16);
}

void TimeBoosterElement::showTutorialArrow() {
    if (_hand) return;
    _hand = drawAni(ui::hand_t_animation_mc1, LOOP);
    move(0, -40)->setScale(0.8);  // clear of the screen's edge
}

}  // namespace game
