/*
 * Keeps a plate with the level's points beyond the right edge and brings it in when points arrive.
 * _state leads from HIDDEN over COMING and COUNTING to STANDING, and over LEAVING back to HIDDEN.
 * The events of the board only start a slide or leave a note in _isTurnOver; countOn calls itself
 * until _shown has caught up with the points, and then decides whether to leave. At the end of the
 * level flyOut breaks all this off and takes the plate to the middle of the screen.
 */
#include "game/events/competition/level/CompetitionGameplayBadge.h"

#include "game/app/AppLayers.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/RaceItems.h"
#include "game/calendar/Events.h"
#include "game/events/competition/dialogs/RaceLook.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/Transform.h"
#include "game/kit/views/motion/LingeringShade.h"
#include "game/names/ui.h"

namespace game {

namespace {

// The widths tell how far from the right edge the plate stands once it is in, the heights how far
// above the board.
constexpr double WIDTH = 330, ABOVE_BOARD = 140, SLIDE_TIME = 0.2;
constexpr double NARROW_SCALE = 0.7, NARROW_WIDTH = 212, NARROW_ABOVE_BOARD = 84;
// The middle of the plate in its own coordinates. Target and number line up with it, and flyOut
// makes it the pivot.
constexpr Point MIDDLE{145, 55};

}  // namespace

void CompetitionGameplayBadge::build() {
    constexpr double SCORE_END = 330;
    QuickView::build();
    const double boardTop = loc()->toScreen({}).y;
    // With no safe zone, a board that begins at 460 leaves 320 for the top of the plate, less than
    // 330, so the narrow form is used. At 480 it would be 340, and the full one fits.
    _isNarrow = boardTop - ABOVE_BOARD < DeviceInfo::safeZoneTop() + SCORE_END;
    draw();
    loc()->layers->gameMenu->addChild(content());
    if (_isNarrow) content()->setScale(NARROW_SCALE);
    // Its left end lies on the right edge of the stage, so it starts just out of sight.
    setPosition({DeviceInfo::stageWidth(), boardTop - (_isNarrow ? NARROW_ABOVE_BOARD : ABOVE_BOARD)});
    listen(_items->changed, on<&CompetitionGameplayBadge::onChanged>(this));
    listen(loc()->turnFinishedEvent, on<&CompetitionGameplayBadge::onTurnFinished>(this));
}

void CompetitionGameplayBadge::draw() {
    const RaceLook& look = RaceLook::current();
    // Without the library the host and the plate are left out, but the target and the number are
    // still made.
    if (LibraryFrondel* library = eventLibrary(look.marksArt())) {
        if (!_isNarrow) {
            drawAni(look.icon, LOOP, {.library = library})->setPosition(MIDDLE.x, -30);
            lastDrawn()->setScaleX(-0.6);
            lastDrawn()->setScaleY(0.6);
        }
        drawGraphics(competition::counter_collect_bg1, {.library = library});
    }
    addChild(createRaceTarget(look, 92))->setPosition(58, MIDDLE.y - 4);
    _count = addChild(make<Group>());
    _count->setPosition(182, MIDDLE.y - 4);
    _number = _count->addChild(makeTextAround({}, "0", 66, {.maxWidth = 140, .shadow = TextShadow{}}));
}

// ---- in and out

void CompetitionGameplayBadge::slide(double x, double delay, Callback<> done) {
    // The badge may be called back while it is still leaving. The old tween has to go first, or
    // its end would hide a badge that has just returned.
    globalClock()->removeTweens(content());
    tween(content(), SLIDE_TIME).to(X, x).delay(delay).ease("easeOut").onComplete(std::move(done));
}

void CompetitionGameplayBadge::onChanged() {
    // More points reopen the turn. While COMING or COUNTING nothing else is needed, since countOn
    // reads the points afresh at each step.
    _isTurnOver = false;
    if (_state == HIDDEN || _state == LEAVING)
        slideIn();
    else if (_state == STANDING)
        countOn();
}

void CompetitionGameplayBadge::slideIn() {
    constexpr double PAUSE = 0.3;
    _state = COMING;
    content()->setVisible(true);
    // It waits 0.2 seconds, slides for 0.2 and rests for 0.3, so counting begins about 0.7 seconds
    // after the first points.
    slide(DeviceInfo::stageWidth() - (_isNarrow ? NARROW_WIDTH : WIDTH), SLIDE_TIME,
          tied([this] { after(PAUSE, on<&CompetitionGameplayBadge::countOn>(this)); }));
}

void CompetitionGameplayBadge::onTurnFinished() {
    // When the badge is still coming or counting, only this note is left, and countOn sends it
    // away once it is done.
    _isTurnOver = true;
    if (_state == STANDING) slideOut();
}

/// What was won stays to be seen.
void CompetitionGameplayBadge::slideOut() {
    if (loc()->outcome.isCompleted) return;
    _state = LEAVING;
    slide(DeviceInfo::stageWidth(), 0.3, tied([this] {
              _state = HIDDEN;
              content()->setVisible(false);
          }));
}

/// A piece after the other, each with a little jump; many at once when the board is faster.
void CompetitionGameplayBadge::countOn() {
    constexpr int MOST_STEPS = 6;
    constexpr double SECONDS = 0.28;  // shorter than the jump
    const int left = _items->points() - _shown;
    // The end of the chain: all points are shown, and a turn that ended meanwhile is made good
    // now.
    if (left <= 0) {
        _state = STANDING;
        if (_isTurnOver) slideOut();
        return;
    }
    _state = COUNTING;
    // With multiplier 3 and 60 points left, 60 / 3 / 6 gives 3 pieces, so 9 points at once; with
    // 12 left it gives 0, raised to 1 piece, so 3 points. The steps shrink towards the end. The
    // first max keeps a multiplier of 0 from dividing by zero.
    const int piece = std::max(1, _items->setup.multiplier), pieces = std::max(1, left / piece / MOST_STEPS);
    // The min keeps the last step from going past the total.
    const int before = std::exchange(_shown, _shown + std::min(left, piece * pieces));
    _number->tweenNumber(_shown, before, SECONDS);
    tween(_count, 0.1).to(SCALE, 1.3).onComplete(tied([this] {
        tween(_count, 0.2).to(SCALE, 1).onComplete(on<&CompetitionGameplayBadge::countOn>(this));
    }));
}

// ---- the end

void CompetitionGameplayBadge::flyOut(const Callback<>& done) {
    constexpr double FLIGHT = 0.8, STAY = 1.8, SCALE_THERE = 1.5;
    // From here on nothing else may move or count the badge, so its listeners, delayed calls and
    // tweens all go before the flight starts.
    stopListening(_items->changed);
    stopListening(loc()->turnFinishedEvent);
    removeAllDelayedCalls();
    globalClock()->removeTweens(content());
    globalClock()->removeTweens(_count);
    globalClock()->removeTweens(_number);
    _count->setScale(1);
    // Counting may have been cut short, so the full sum is written at once, at normal size.
    _number->setText(join(_items->points()));
    content()->setVisible(true);

    Group* layer = appLayers()->dialog;
    _shadow =
        own(layer->addChild(ImageUtil::createNewImage(uiAtlas(), ui::blackBackReal, {.touchable = true})));
    _shadow->setSize(DeviceInfo::stageWidth(), DeviceInfo::stageHeight());
    _shadow->setAlpha(0);
    tween(_shadow, 0.5).to(ALPHA, 0.8).ease("easeOut");
    Transform::changeParent(content(), layer);
    content()->setPivot(MIDDLE.x, MIDDLE.y);
    // The badge is to grow around its middle. Moving the pivot there would shift the picture, so
    // the position moves along.
    content()->setPosition(content()->position() + MIDDLE);

    // X slows down towards the end while Y speeds up, which bends the flight into a curve.
    tween(content(), FLIGHT).to(X, DeviceInfo::stageWidth() / 2).to(SCALE, SCALE_THERE).ease("easeOut");
    tween(content(), FLIGHT).to(Y, DeviceInfo::stageHeight() / 2).ease("easeIn");
    const auto leave = [this, done] { flyAway(done); };
    // It leaves by itself after 0.8 + 1.8 = 2.6 seconds, or earlier by a tap, through the same
    // function.
    after(FLIGHT + STAY, leave);
    _tap = own(layer->addChild(makeScreenButton(tied<TouchButton*>(leave))));
    _tap->setName("on");
}

void CompetitionGameplayBadge::flyAway(const Callback<>& done) {
    constexpr double SECONDS = 0.3;
    // Removing the timer and the button makes sure that the second of the two ways cannot start
    // the exit again.
    removeAllDelayedCalls();
    globalClock()->removeTweens(content());
    _tap = free(_tap);
    tween(content(), SECONDS).to(SCALE, 0).ease("easeInBack").onComplete(tied([this, done] {
        letLinger(_shadow);
        letLinger(this);
        done();
    }));
}

}  // namespace game
