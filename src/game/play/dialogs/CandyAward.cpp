/*
 * Plays the award as a chain of steps. The ball rests for two seconds and then breaks, and the
 * label "goCounter" in its movie starts the counter's slide and the candy's flight together. The
 * landing updates the counter, which leaves again two seconds later.
 */
#include "game/play/dialogs/CandyAward.h"

#include "game/app/AppData.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/KitArt.h"
#include "game/names/Sounds.h"
#include "game/play/dialogs/names/ui.h"
#include "game/shop/candies/CandiesCounter.h"

namespace game {

namespace {

constexpr double BREAKS_AFTER = 2, COUNTER_STAYS = 2;
constexpr double CANDY_SPEED = 2000, CANDY_SCALE = 1.79;
constexpr double ABOVE_THE_SCREEN = -160;

Point counterPlace() { return {50, 54 + DeviceInfo::safeZoneTop()}; }

}  // namespace

void CandyAward::build() {
    QuickView::build();
    Movie* ball = own(ImageUtil::createOnePlayMovie(ui::CandyGoCounterDone, libraryDefault(),
                                                    {.x = _place.x, .y = _place.y}));
    globalClock()->add(_panel->addChild(ball));
    ball->stop();
    listen(ball->labelPassed, on<&CandyAward::onLabel>(this));
    after(BREAKS_AFTER, [ball] { ball->playOnce(); });
}

void CandyAward::onLabel(Object*, const std::string& label) {
    if (label != "goCounter") return;
    playSound(Candy_break_flyS);
    slideCounterIn();
    fly();
}

void CandyAward::slideCounterIn() {
    // The candy is in collectibleCount() already, so the counter starts one lower: with 5 counted
    // it is given 4, until onLanded() updates it.
    _counter = addChild(
        make<CandiesCounter>(Point{counterPlace().x, ABOVE_THE_SCREEN}, appData()->collectibleCount() - 1));
    tween(_counter->content(), 0.3).to(Y, counterPlace().y).ease("easeOutBack");
}

void CandyAward::fly() {
    // _place is in the panel's coordinates but the candy flies in this view's, so the start has to
    // be converted.
    const Point from = _panel->matrixTo(content()).apply(_place),
                to = counterPlace() + CandiesCounter::CANDY_MIDDLE;
    _candy = drawGraphics(ui::candyIcon);
    _candy->alignPivot();
    _candy->setPosition(from);
    // The panel's scale is included so that the candy leaves at the size it had there: at 0.5 it
    // starts with 0.895.
    _candy->setScale(CANDY_SCALE * _panel->scale());
    rotate(27.1);
    // The time comes from the straight distance, 1000 units taking 0.5 seconds; the bent path is
    // longer, so the real speed is a little higher.
    tween(_candy, MathUtils::getDistance(from.x, from.y, to.x, to.y) / CANDY_SPEED)
        .along(Path({{302, 0.39 * DeviceInfo::stageHeight()}, to}))
        .to(SCALE, 1)
        .to(ROTATION, 0)
        .ease("linear")
        .onComplete(on<&CandyAward::onLanded>(this));
}

void CandyAward::onLanded() {
    playSound(Candy_enrollmentS);
    _counter->updateCount();
    tween(_counter->content(), 0.3).to(Y, ABOVE_THE_SCREEN).delay(COUNTER_STAYS).ease("easeInBack");
    _candy = free(_candy);
}

}  // namespace game
