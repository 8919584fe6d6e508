/*
 * Checks tweens, which a clock moves on and which carry a target's numbers from their present
 * values to a goal. A table first shows that the place at a given time does not depend on the
 * frame rate. The rest covers how tweens share a target, the order of update, leaving and
 * completion, what ends a tween early, and other kinds of property: whole numbers, colors and
 * paths. Callbacks note their events in a list, whose order is then compared.
 */
#include "core/Error.h"
#include "core/Text.h"
#include "tests/engine/anim/AnimTest.h"

namespace engine {
namespace {

using testing::ElementsAre;

class Badge : public Object {
public:
    int count() const { return _count; }
    void setCount(int count) { _count = count; }

private:
    int _count = 0;
};

// Names no target, so the same property serves each Badge and can be offered to objects that lack
// it.
constexpr Property COUNT = property<&Badge::count, &Badge::setCount>();

class Light : public Object {
public:
    int color() const { return _color; }
    void setColor(int color) { _color = color; }

private:
    int _color = 0x102030;
};

class TweenTest : public AnimTest {
protected:
    Callback<> note(const char* event) {
        return always([this, event] { events.emplace_back(event); });
    }

    Ref<Group> star = make<Group>();
    std::vector<std::string> events;
};

struct Way {
    const char* name;
    void (*change)(Tween& tween);
    // Multiples of a quarter second, since at 4 frames a second nothing lies between them.
    std::vector<std::pair<double, double>> places;  // at times that all frames meet
};

class TweenWay : public TweenTest, public testing::WithParamInterface<Way> {};

TEST_P(TweenWay, IsTheSameWhateverTheFrames) {
    for (const double framesPerSecond : {60, 20, 4}) {
        SCOPED_TRACE(join(framesPerSecond, " frames a second"));
        // Clears the tween of the last round, for endless ones would still be pulling at the star.
        clock->clear();
        star->setX(20);
        // Tweens that may name a curve are set up inside the context here, as in the other tests
        // that do so.
        context.enter([&] { GetParam().change(clock->tween(star, 1).to(X, 100)); });
        double now = 0;
        for (const auto& [time, place] : GetParam().places) {
            play(time - now, framesPerSecond);
            now = time;
            EXPECT_NEAR(star->x(), place, 1e-6) << "after " << time << " s";
        }
    }
}

// The way is 80 long. After a delay of 0.35 s, 0.75 s leaves 0.4 of it: 20 + 32 = 52. The endless
// one starts at 0.25, arrives at 1.25, rests until 1.75 and is a quarter of the way back at 2, so
// at 80; it is home at 2.75, rests again and sets out at 3.25.
INSTANTIATE_TEST_SUITE_P(
    From20To100, TweenWay,
    testing::Values(
        Way{"Evenly", [](Tween&) {}, {{0.25, 40}, {0.5, 60}, {1, 100}, {2, 100}}},
        Way{"AfterADelay", [](Tween& tween) { tween.delay(0.35); }, {{0.25, 20}, {0.75, 52}, {1.5, 100}}},
        Way{"AlongACurve", [](Tween& tween) { tween.ease("easeIn"); }, {{0.5, 30}, {1, 100}}},
        Way{"Thrice",
            [](Tween& tween) { tween.repeat(3); },
            {{0.5, 60}, {1.25, 40}, {2.75, 80}, {3, 100}, {4, 100}}},
        Way{"ThereAndBack",
            [](Tween& tween) { tween.repeat(2, true); },
            {{0.75, 80}, {1, 100}, {1.25, 80}, {2, 20}, {3, 20}}},
        Way{"OnAndOnWithPauses",
            [](Tween& tween) { tween.repeat(0, true, 0.5).delay(0.25); },
            {{0.25, 20},
             {1.25, 100},
             {1.5, 100},
             {1.75, 100},
             {2, 80},
             {2.75, 20},
             {3, 20},
             {3.5, 40},
             {4.25, 100}}}),
    [](const auto& way) { return way.param.name; });

TEST_F(TweenTest, APulseSwingsBetweenItsScalesAndCanBeHeld) {
    star->setScale(0.8 * 1.03);
    const Ref<Tween> pulse = &clock->tween(star, 0.9).to(SCALE, 0.8 * 0.97).repeat(0, true);
    play(0.9);
    EXPECT_NEAR(star->scale(), 0.776, 1e-9);
    play(0.9);
    EXPECT_NEAR(star->scale(), 0.824, 1e-9);

    play(0.3);
    pulse->leaveClock();
    play(5);
    // A third of the way from 0.824 to 0.776 is 0.808, and the five seconds off the clock change
    // nothing. The 0.6 s left then finish the swing.
    EXPECT_NEAR(star->scale(), 0.808, 1e-9);
    clock->add(pulse);
    play(0.6);
    EXPECT_NEAR(star->scale(), 0.776, 1e-9);
}

TEST_F(TweenTest, TakesTheClocksUsualCurveUnlessItHasItsOwn) {
    context.enter([&] {
        clock->setUsualEasing("easeOutQuad");
        clock->tween(star, 1).to(X, 100);
        clock->tween(star, 1).to(Y, 100).ease("linear");
    });
    advance(0.5);
    // The usual curve has done three quarters of the way at half time, while the linear one has
    // done half.
    EXPECT_DOUBLE_EQ(star->x(), 75);
    EXPECT_DOUBLE_EQ(star->y(), 50);
}

TEST_F(TweenTest, ALaterOneTakesOverFromWhereTheFirstHasCome) {
    clock->tween(star, 1 / 6.0).to(SCALE, 1.2);
    clock->tween(star, 1 / 6.0).to(SCALE, 0).delay(1 / 12.0);
    play(1 / 12.0);
    // The second tween takes its start only when its delay ends, so it sets out from 1.1 and is at
    // 0.55 halfway. Until 1/6 s the first still pulls towards 1.2, but the later one writes last.
    EXPECT_NEAR(star->scale(), 1.1, 1e-9);
    play(1 / 12.0);
    EXPECT_NEAR(star->scale(), 0.55, 1e-9);
    play(1 / 12.0);
    EXPECT_EQ(star->scale(), 0);
}

TEST_F(TweenTest, ShowsTheExactEndThenTellsThenLeavesThenCompletes) {
    // Holding the tween lets the callbacks still ask for its clock after it has left.
    const Ref<Tween> tween = &clock->tween(star, 0.1).to(X, 0.3);
    const auto look = [&](const char* event) {
        return always([&, event] {
            events.push_back(
                join(event, star->x() == 0.3 ? " there" : " on its way", tween->clock() ? "" : ", off"));
        });
    };
    context.enter(
        [&] { tween->ease("easeOutElastic").onUpdate(look("update")).onComplete(look("complete")); });
    advance(0.06);
    advance(0.06);
    advance(0.06);
    // The second frame reaches 0.12 s, beyond the end, and x must be exactly 0.3 although an
    // elastic curve need not end at exactly 1. The update still sees the clock, the completion no
    // longer does, and the third frame adds nothing.
    EXPECT_THAT(events, ElementsAre("update on its way", "update there", "complete there, off"));
}

TEST_F(TweenTest, TheEndMayStartTheNextOrFreeTheTarget) {
    clock->tween(star, 0.1).to(X, 10).onComplete(always([&] {
        clock->tween(star, 0.1).to(X, 0).onComplete(always([&] {
            // This runs inside the completion of a tween on the same star, so the tween must bear
            // losing its target and its place meanwhile.
            clock->removeTweens(star);
            star->dispose();
            star = nullptr;
        }));
    }));
    const Weak<Group> watched = star;
    advance(0.1);
    EXPECT_EQ(star->x(), 10);
    advance(0.1);
    EXPECT_FALSE(watched);
}

TEST_F(TweenTest, WhatIsEndedEarlyDoesNotComplete) {
    struct Case {
        const char* name;
        std::function<void()> end;
    };
    const Case cases[] = {{"removed", [&] { clock->removeTweens(star); }},
                          {"disposed", [&] { star->dispose(); }}};
    for (const bool isInLastUpdate : {false, true})
        for (const Case& test : cases) {
            SCOPED_TRACE(join(test.name, isInLastUpdate ? " in the last update" : " on the way"));
            star = make<Group>();
            clock->tween(star, 1).to(X, 10).onComplete(note("complete")).onUpdate(always([&] {
                // At 10 the last value is set but the completion has not been told yet; ending the
                // tween in this gap must still prevent it.
                if (star->x() == 10) test.end();
            }));
            advance(0.5);
            if (!isInLastUpdate) test.end();
            advance(0.5);
            advance(0.5);
            // Ended on the way, the star stays at 5, where the first half second left it.
            EXPECT_EQ(star->x(), isInLastUpdate ? 10 : 5);
        }
    EXPECT_THAT(events, ElementsAre());
}

TEST_F(TweenTest, RemovingTakesAllOfOneTargetAndNothingElse) {
    const Ref<Group> moon = make<Group>();
    clock->tween(star, 1).to(X, 10);
    clock->tween(moon, 1).to(X, 10);
    clock->tween(star, 1).to(Y, 10).delay(0.5);
    clock->tween(nullptr, 1).onComplete(note("timer"));
    clock->delayCall(on(star.get(), [&] { events.emplace_back("call"); }), 1);
    clock->removeTweens(star);
    // Null does not stand for all tweens without a target, so the timer goes on. The delayed call
    // is bound to the star but is no tween, so it stays too.
    clock->removeTweens(nullptr);
    play(2);
    EXPECT_EQ(star->position(), (Point{0, 0}));
    EXPECT_EQ(moon->x(), 10);
    EXPECT_THAT(events, ElementsAre("timer", "call"));
}

TEST_F(TweenTest, WithNothingToMoveItIsATimer) {
    clock->tween(star, 1).delay(0.5).onComplete(note("empty"));
    // Without a target the goals are passed over, but the two seconds still count.
    clock->tween(nullptr, 2).to(X, 10).along(Path({{1, 1}})).onComplete(note("without target"));
    // No duration means the end comes in the first frame that brings any time.
    clock->tween(star, 0).onComplete(note("at once"));
    advance(0.01);
    EXPECT_THAT(events, ElementsAre("at once"));
    play(1.4);
    EXPECT_EQ(events.size(), 1);
    play(2);
    EXPECT_THAT(events, ElementsAre("at once", "empty", "without target"));
}

TEST_F(TweenTest, MovesNumbersOfAnyObjectThatHasThem) {
    const Ref<Badge> badge = make<Badge>();
    clock->tween(badge, 1).to(COUNT, 5);
    advance(0.5);
    // Halfway is 2.5, and the whole number below it is set.
    EXPECT_EQ(badge->count(), 2);
    advance(0.5);
    EXPECT_EQ(badge->count(), 5);

    EXPECT_THAT([&] { clock->tween(badge, 1).to(X, 1); },
                testing::ThrowsMessage<ArgumentError>("Badge has no \"x\" to move"));
    EXPECT_THROW(clock->tween(badge, 1).along(Path({{1, 1}})), ArgumentError);
    EXPECT_THROW(clock->tween(star, 1).to(COUNT, 1), ArgumentError);
}

TEST_F(TweenTest, ColorsMoveChannelByChannel) {
    const Ref<Light> light = make<Light>();
    // The flag makes the property a color, whose three bytes move apart from each other; as one
    // number, a channel would spill into its neighbour.
    Tween& tween = clock->tween(light, 1).to(property<&Light::color, &Light::setColor>(true), 0x30FF10);
    tween.ease([](double part) { return part < 0.5 ? 0.5 : 2; });
    advance(0.25);
    // Halfway, red is 0x20 between 0x10 and 0x30, green is 143.5, cut to 0x8F, and blue is 0x20.
    EXPECT_EQ(light->color(), 0x208F20);
    advance(0.5);
    // At twice the way green would be 478 and blue -16, so they are held at FF and 00, while red
    // reaches 0x50.
    EXPECT_EQ(light->color(), 0x50FF00) << "An overshoot stays within its channel";
    advance(0.25);
    // The end is the exact goal, although the curve still gives 2.
    EXPECT_EQ(light->color(), 0x30FF10);
}

TEST_F(TweenTest, FliesFromWhereTheTargetIsWhenItStarts) {
    clock->tween(star, 1).along(Path({{100, 100}, {0, 200}})).delay(1);
    // Set after the tween is made but within its delay, and the flight must begin from here.
    star->setPosition(0, 50);
    advance(1);
    EXPECT_EQ(star->position(), (Point{0, 50}));
    advance(0.5);
    EXPECT_GT(star->x(), 80);
    advance(0.5);
    EXPECT_EQ(star->position(), (Point{0, 200}));
}

}  // namespace
}  // namespace engine
