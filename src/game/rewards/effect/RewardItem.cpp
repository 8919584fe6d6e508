/*
 * Animates the pictures of a reward: the items themselves, their spark trails and their count
 * badges. Items and badges are built transparent and become visible when their delay has passed,
 * so they can all be made at the same moment and still appear in turn. popOut has to bring an item
 * to its place before flyTo, which reckons its path from there. At the end of their last tween all
 * three kinds of view destroy themselves.
 */
#include "game/rewards/effect/RewardItem.h"

#include "game/board/GameLocation.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/texts/Language.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/names/Sounds.h"
#include "game/rewards/BoosterUtil.h"
#include "game/rewards/names/ui.h"

namespace game {

namespace {

constexpr double POP_SPEED = 500, FLIGHT_SPEED = 2500;  // a second
constexpr double SHORTEST_POP = 0.3;  // what stays in the middle still has to be seen coming
constexpr double BETWEEN_SPARKS = 2.0 / 60, COUNTER_TIME = 0.15;

double hundredths(int least, int most) { return MathUtils::getRandomInt(least, most) / 100.0; }

}  // namespace

void RewardItem::build() {
    QuickView::build();
    addChild(_picture);
    content()->setAlpha(0);
}

void RewardItem::popOut(double delay, Callback<> done) {
    const double distance = std::trunc((_place - content()->position()).length());
    // A place 466 away takes 0.932 s. One 26 away would take 0.052 s and is raised to 0.3 s.
    const double seconds = std::max(SHORTEST_POP, distance / POP_SPEED);
    content()->setScale(0.82);
    after(delay, [this] { content()->setAlpha(1); });
    tween(content(), seconds).delay(delay).to(SCALE, 1);
    // The move has a tween of its own because easeOutBack carries it a little past the place and
    // back, which the scale shouldn't follow.
    tween(content(), seconds)
        .delay(delay)
        .to(X, _place.x)
        .to(Y, _place.y)
        .ease("easeOutBack")
        .onComplete(done);
}

void RewardItem::flyTo(Point end, double delay, Group* sparkLayer, Callback<> done) {
    // Measured from _place, not from where the picture is now. A way of 1000 takes 0.4 s.
    const double distance = std::trunc((end - _place).length()), seconds = distance / FLIGHT_SPEED;
    // Halfway to the end, moved left by 10 to 25 percent of the distance: by 100 to 250 for a way
    // of 1000. The random part keeps the paths from looking alike.
    const Point bow = (_place + end) * 0.5 - Point{distance * hundredths(10, 25), 0};
    // On a board the item goes to the inverse of the block scale, 1.25 for a scale of 0.8;
    // elsewhere it goes to 1.
    tween(content(), seconds)
        .delay(delay)
        .to(ROTATION, toRadians(-36))
        .to(SCALE, loc() ? 1 / loc()->blockScale : 1);
    // The item is destroyed before done is called, so it is already gone when its owner counts it
    // as flown.
    tween(content(), seconds)
        .delay(delay)
        .along(Path({bow, end}))
        .ease("easeInCirc")
        .onComplete(tied([this, done] {
            destroy();
            done();
        }));
    // Sound and sparks wait until 0.25 s into the flight, as easeInCirc starts slowly and the
    // first sparks would pile up in one spot.
    after(delay + 0.25, [this, layer = Ref<Group>(sparkLayer)] {
        playSound(AddBoosterS);
        // The item's position is used unchanged in the other layer, so both layers need the same
        // origin.
        every(BETWEEN_SPARKS,
              [this, layer] { layer->addChild(make<BoosterParticle>(content()->position())->content()); });
    });
}

void BoosterParticle::build() {
    QuickView::build();
    drawGraphics(ui::particle_flare);
    align();
    Group* spark = content();
    spark->setPosition(_place.x + MathUtils::getRandomInt(-10, 10),
                       _place.y + MathUtils::getRandomInt(-10, 10));
    // Sparks come in half or full size.
    spark->setScale(MathUtils::getRandomInt(1, 2) / 2.0);
    spark->setRotation(toRadians(MathUtils::getRandom(0, 360)));
    spark->setAlpha(0);

    // A spark drifts 80 to one side and 100 down in 0.3 to 0.6 s.
    const double drift = hundredths(30, 60), side = MathUtils::random() < 0.5 ? -80 : 80;
    tween(spark, 0.1).to(ALPHA, 1);
    tween(spark, drift).to(X, spark->x() + side).to(Y, spark->y() + 100);
    // Starts when the drift ends and so finishes last, which is why this tween destroys the spark,
    // 0.4 to 0.9 s after it was made.
    tween(spark, hundredths(10, 30))
        .delay(drift)
        .to(SCALE, 0)
        .to(ALPHA, 0)
        .onComplete(on<&View::destroy>(this));
}

void BoostersBlueCounter::build() {
    QuickView::build();
    const bool isTime = BoosterUtil::isTimeBooster(_gift);
    const double width = drawGraphics(isTime ? ui::counter_blue_c4 : ui::counter_blue_c3)->width();
    align();
    // Three digits or a unit of time need the smaller type: 99 is written at 72 less 2, that is
    // 70, and 100 at 52. The text keeps 32 less than the width of the background.
    addChild(makeTextAround({}, isTime ? join(_gift.count, getText("minutes_short")) : join(_gift.count),
                            isTime || _gift.count > 99 ? 52 : 70,
                            {.maxWidth = width - 32, .shadow = TextShadow{}}));
    content()->setAlpha(0);
}

void BoostersBlueCounter::growIn(double delay, double scale) {
    content()->setScale(0.2);
    // Until the delay has passed, the badge would otherwise be seen waiting at a fifth of its
    // size.
    after(delay, [this] { content()->setAlpha(1); });
    tween(content(), COUNTER_TIME).delay(delay).to(SCALE, scale);
}

void BoostersBlueCounter::startHideTween(double delay) {
    tween(content(), COUNTER_TIME).delay(delay).to(SCALE, 0).onComplete(on<&View::destroy>(this));
}

}  // namespace game
