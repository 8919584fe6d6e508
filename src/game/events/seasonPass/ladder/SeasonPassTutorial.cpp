/*
 * Leads the player through three lessons over the ladder, picked by the season's lastTutorialStep.
 * goOn clears away the lesson before and starts the one that is due; show lifts its thing above
 * the dark ground and writes the words, and point adds the hand or the arrow. finish marks the
 * step, saves and comes back to goOn, until no lesson fits and completed is sent. show has to run
 * before point, which hangs its pointer in the _hints that show makes.
 */
#include "game/events/seasonPass/ladder/SeasonPassTutorial.h"

#include "engine/input/Touch.h"
#include "game/events/seasonPass/ladder/SeasonPassMainDialog.h"
#include "game/events/seasonPass/names/ui.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/texts/Style.h"
#include "game/kit/texts/TapToActionElement.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"

namespace game {

void SeasonPassTutorial::build() {
    QuickView::build();
    own(AndroidBackButton::getInstance()->lock());
    Image* dark = addChild(ImageUtil::createSquare(
        uiAtlas(), ui::blackBackReal,
        {.width = DeviceInfo::stageWidth(), .height = DeviceInfo::stageHeight(), .touchable = true}));
    dark->setAlpha(0);
    tween(dark, 0.3).to(ALPHA, 0.8);
    // Added after the dark ground, so that what is lifted into it lies above the dark.
    _stage = addChild(make<Group>());
}

void SeasonPassTutorial::rest() {
    // The dark ground and _stage stay, for the next lesson uses them again.
    _lift = free(_lift);
    _hints = free(_hints);
}

void SeasonPassTutorial::goOn() {
    rest();
    switch (_ladder->season().progress.lastTutorialStep) {
        case TAKE_PRIZE:
            return takePrize();
        case WATCH_BAR:
            return watchBar();
        case SEE_PAID_PRIZE:
            return seePaidPrize();
        default:
            completed.dispatch();
    }
}

void SeasonPassTutorial::finish(Step step) {
    auto* pass = theSeasonPass();
    // Hands on the number of the step that follows: finish(SEE_PAID_PRIZE) gives 2 + 1 = 3, which
    // is DONE and ends the lesson at goOn's default.
    pass->seasons().completeTutorialStep(step + 1);
    pass->save();
    goOn();
}

// ---- the steps

void SeasonPassTutorial::takePrize() {
    if (!_things.freePrize()) return finish(SEE_PAID_PRIZE);  // a ladder without a first step
    // No tap is listened for here. A later goOn comes by this line again, finds the first prize no
    // longer owed, and moves on to WATCH_BAR.
    if (!_ladder->season().isOwed({0, true})) return finish(TAKE_PRIZE);
    show(_things.freePrize(), getText(_ladder->pass().firstLesson));
    point(seasonPass::hand_anim, {70, 210});
}

void SeasonPassTutorial::watchBar() {
    show(_things.bar(), getText("season_tut_step_2_1"));
    point(seasonPass::tip_arrow_a1, {0, -70});
    auto* tap = make<TapToActionElement>(getText("tap_to_continue"), 900, 0.85).get();
    _hints->addChild(tap->content());
    // _hints stands at the middle of the bar, so this leads back to the view's own 0 0: with
    // _hints at 500 800, a child at -500 -800 lies in the corner.
    const Point corner{-_hints->x(), -_hints->y()};
    tap->setContentPosition(corner + Point{DeviceInfo::stageWidth() / 2, bannerTop() - 300});
    // The flag lives in the callback: the first tap changes the words, the second ends the step.
    Node* button = _hints->addChild(makeScreenButton(tied<TouchButton*>([this, isLast = false]() mutable {
        if (isLast) return finish(WATCH_BAR);
        isLast = true;
        _words->setText(getText("season_tut_step_2_2"));
    })));
    button->setName("lesson");
    button->setPosition(corner);
}

/// The tap also reaches the prize, which opens the offer.
void SeasonPassTutorial::seePaidPrize() {
    Node* prize = _things.paidPrize();
    if (!prize) return finish(SEE_PAID_PRIZE);
    show(prize, getText("season_tut_step_3"));
    point(seasonPass::hand_anim, {-70, 130}, true);
    // finish frees the lift that holds the prize, so it is put off until the touch has been dealt
    // with.
    listen(prize->touched(), [this](Object*, const Touch& touch) {
        if (touch.phase == TouchPhase::ENDED) after(0, [this] { finish(SEE_PAID_PRIZE); });
    });
}

// ---- how they look

void SeasonPassTutorial::show(Node* thing, std::string_view text) {
    constexpr Point BUBBLE{1200, 290};
    constexpr double BELOW = 370, ABOVE = 185;  // the hand stands below, too
    const Rectangle seen = thing->bounds(nullptr);
    _lift = own(make<Lift>(thing, _stage));
    _hints = addChild(make<Group>());
    _hints->setPosition(seen.x + seen.width / 2, seen.y + seen.height / 2);
    Group* bubble = _hints->addChild(make<Group>());
    const double below = seen.height / 2 + BELOW, above = -seen.height / 2 - ABOVE;
    // For a thing 100 high with its middle at 1500, below is 50 + 370 = 420 and the bubble's lower
    // edge 1500 + 420 + 145 = 2065. If the banner starts at 2065 or higher up, the bubble goes to
    // -50 - 185 = -235, above the thing.
    const bool isRoomBelow = _hints->y() + below + BUBBLE.y / 2 < bannerTop();  // a tablet has none
    bubble->setPosition(DeviceInfo::stageWidth() / 2 - _hints->x(), isRoomBelow ? below : above);
    bubble->addChild(ImageUtil::createStaticMovie(seasonPass::s_pass_tips_bg_c1, _ladder->art()))
        ->setPosition(BUBBLE * -0.5);
    _words =
        bubble->addChild(makeTextAround({}, text, 70, {.color = Style::COLOR_BROWN, .box = {1080, 210}}));
    bubble->setAlpha(0);
    tween(bubble, 0.3).to(ALPHA, 1);
}

void SeasonPassTutorial::point(MovieName name, Point place, bool isMirrored) {
    Movie* pointer = ImageUtil::createLoopPlayMovie(name, _ladder->art());
    globalClock()->add(_hints->addChild(pointer));
    pointer->setPosition(place);
    pointer->setScaleX(isMirrored ? -1 : 1);
}

}  // namespace game
