/*
 * Checks what a Clock does with its members while it runs: who is called, in which order and with
 * how much time. Members write their letters into one shared string, so a frame's calls read as a
 * word such as "abc". The first half changes the clock from within a callback, by table; the
 * second covers delayed calls, their periods, interruptions and the lifetime of what they touch.
 * Clocks are nested in many cases, since a clock can itself be a member of another.
 */
#include "core/Error.h"
#include "core/Text.h"
#include "tests/engine/anim/AnimTest.h"

namespace engine {
namespace {

using testing::ElementsAre;

/// Writes its name whenever it is called.
class Member : public Object, public Animatable {
public:
    Member(char name, std::string& calls) : _name(name), _calls(calls) {}

    void advanceTime(double seconds) override {
        _calls += _name;
        lastSeconds = seconds;
        // The action is taken out before it runs, so it happens once even if it throws, and later
        // frames show the settled state.
        if (const auto once = std::exchange(act, nullptr)) once();
    }
    bool isOver() const override { return hasDied; }

    std::function<void()> act;
    double lastSeconds = 0;
    bool hasDied = false;

private:
    char _name;
    // Refers to the fixture's string, which must outlive the member.
    std::string& _calls;
};

class ClockTest : public AnimTest {
protected:
    std::string callsOf(double seconds) {
        calls.clear();
        advance(seconds);
        return calls;
    }

    // Declared before the members that refer to it, so it is built before them and destroyed after
    // them.
    std::string calls;
    Ref<Member> a = make<Member>('a', calls), b = make<Member>('b', calls), c = make<Member>('c', calls),
                d = make<Member>('d', calls);
};

/// a, b and c are on the board's clock, and that one on the global one, before another clock.
class ClockChangeTest : public ClockTest {
public:
    ClockChangeTest() {
        clock->add(board);
        clock->add(other);
        for (Member* member : {a.get(), b.get(), c.get()}) board->add(member);
    }

    Ref<Clock> board = make<Clock>(), other = make<Clock>();
    using ClockTest::a, ClockTest::b, ClockTest::c, ClockTest::d, ClockTest::clock;
};

struct Change {
    const char* name;
    // A plain function pointer, so the lambdas of the table capture nothing and get the fixture as
    // their argument. That is why ClockChangeTest makes the inherited members public.
    void (*act)(ClockChangeTest& test);  // done by b in the first frame
    const char *firstFrame, *nextFrame;
};

class ClockChanges : public ClockChangeTest, public testing::WithParamInterface<Change> {};

TEST_P(ClockChanges, CountFromThatMoment) {
    // b sits in the middle, so a has been called already and c is still to come when the change
    // happens.
    b->act = [this] { GetParam().act(*this); };
    EXPECT_EQ(callsOf(0.1), GetParam().firstFrame);
    EXPECT_EQ(callsOf(0.1), GetParam().nextFrame);
}

// What is added during a frame waits for the next one, at the end of the row: b put back gives
// "abc", then "acb", and c put back misses its turn, "ab", then "abc". A member moved to the other
// clock is still called in this frame, because that clock comes later. Taking the board off stops
// it before c, unless it is put back at once.
INSTANTIATE_TEST_SUITE_P(
    InACallback, ClockChanges,
    testing::Values(
        Change{"AddsOne", [](auto& test) { test.board->add(test.d); }, "abc", "abcd"},
        Change{"AddsOneThatIsThere", [](auto& test) { test.board->add(test.c); }, "abc", "abc"},
        Change{"RemovesItself", [](auto& test) { test.board->remove(test.b); }, "abc", "ac"},
        Change{"RemovesOneBefore", [](auto& test) { test.board->remove(test.a); }, "abc", "bc"},
        Change{"RemovesOneBehind", [](auto& test) { test.board->remove(test.c); }, "ab", "ab"},
        Change{"RemovesOneThatIsNotThere", [](auto& test) { test.board->remove(test.d); }, "abc", "abc"},
        Change{"PutsItselfBack", [](auto& test) { test.b->leaveClock(), test.board->add(test.b); }, "abc",
               "acb"},
        Change{"PutsOneBehindBack", [](auto& test) { test.c->leaveClock(), test.board->add(test.c); }, "ab",
               "abc"},
        Change{"MovesOneToAnotherClock", [](auto& test) { test.other->add(test.c); }, "abc", "abc"},
        Change{"EndsOneBehind", [](auto& test) { test.c->hasDied = true; }, "ab", "ab"},
        Change{"EmptiesItsClock", [](auto& test) { test.board->clear(); }, "ab", ""},
        Change{"TakesItsClockOff", [](auto& test) { test.clock->remove(test.board); }, "ab", ""},
        Change{"FreesItsClock", [](auto& test) { test.clock->remove(test.board), test.board = nullptr; },
               "ab", ""},
        Change{"PutsItsClockBack",
               [](auto& test) { test.clock->remove(test.board), test.clock->add(test.board); }, "abc",
               "abc"}),
    [](const auto& change) { return change.param.name; });

TEST_F(ClockTest, AnErrorInOneMemberIsReportedAndItsNeighboursGoOn) {
    const Ref<Clock> board = make<Clock>();
    clock->add(board);
    clock->add(d);
    for (Member* member : {a.get(), b.get(), c.get()}) board->add(member);
    // The error must stop neither c, next on the same clock, nor d, behind that clock, and the
    // second frame shows that b has kept its place.
    b->act = [] { throw Error("b has fallen"); };
    EXPECT_EQ(callsOf(0.1), "abcd");
    EXPECT_THAT(errors, ElementsAre("b has fallen"));
    EXPECT_EQ(callsOf(0.1), "abcd");
}

TEST_F(ClockTest, NoTimeReachesNobody) {
    clock->add(a);
    EXPECT_EQ(callsOf(0), "");
    clock->setTimeScale(0);
    EXPECT_EQ(callsOf(1), "");
    clock->setTimeScale(0.1);
    EXPECT_EQ(callsOf(1), "a");
    // The member gets the scaled time: 1 s times 0.1.
    EXPECT_DOUBLE_EQ(a->lastSeconds, 0.1);
}

TEST_F(ClockTest, IsNeverMovedOnByItself) {
    const Ref<Clock> board = make<Clock>();
    clock->add(board);
    board->add(a);
    EXPECT_THROW(clock->add(clock), ArgumentError);
    // The board is on the clock already, so this would close a circle in which each moves the
    // other on.
    EXPECT_THROW(board->add(clock), ArgumentError);
    // A clock moved on from within its own frame raises an error, which is reported once; a is not
    // called a second time, and the next frame runs as usual.
    a->act = [this] { clock->advanceTime(1); };
    EXPECT_EQ(callsOf(0.1), "a");
    EXPECT_EQ(errors.size(), 1);
    EXPECT_EQ(callsOf(0.1), "a");
}

TEST_F(ClockTest, KeepsItsMembersAlive) {
    const Weak<Clock> board = make<Clock>();
    clock->add(board.get());
    // The test has only a Weak to the board, so the clock's hold alone carries it past this.
    emptyBin();
    ASSERT_TRUE(board);
    const Ref<Clock> kept = board.get();
    clock = nullptr;
    emptyBin();
    // A member that outlives its clock must not keep pointing to it.
    EXPECT_EQ(board->clock(), nullptr);
}

TEST_F(ClockTest, APausedBoardCatchesNothingUp) {
    const Ref<Clock> board = make<Clock>(), paths = make<Clock>();
    const Ref<Group> rocket = make<Group>();
    clock->add(board);
    clock->add(paths);
    int calls = 0;
    board->delayCall(always([&] { ++calls; }), 1);
    paths->tween(rocket, 2).along(Path({{300, 100}, {200, 0}}));

    // Only the board is paused. The path on the other clock finishes meanwhile, and the full
    // second of the delay is still ahead when the board returns.
    board->leaveClock();
    play(3);
    EXPECT_EQ(rocket->position(), (Point{200, 0}));
    EXPECT_EQ(calls, 0);
    clock->add(board);
    // 59 frames are one short of the second; the single frame after them brings the call.
    play(59 / 60.0);
    EXPECT_EQ(calls, 0);
    play(1 / 60.0);
    EXPECT_EQ(calls, 1);
}

TEST_F(ClockTest, PeriodsGiveAsManyCallsWhateverTheFrames) {
    struct Case {
        double interval;
        int repeats;
        double seconds;
        int calls;
    };
    // Zero repeats mean a call without end. Long frames make up for all periods they cover: at one
    // frame a second, an interval of 0.01 s needs 100 calls in each. With 0.7 s, calls fall at 0.7
    // and 1.4, and 2.1 is beyond the two seconds.
    const Case cases[] = {{1, 1, 5, 1},    {1, 3, 5, 3},      {1, 0, 1, 1},    {1, 0, 600, 600},
                          {0.3, 0, 3, 10}, {0.01, 0, 2, 200}, {0.01, 7, 2, 7}, {0.7, 0, 2, 2}};
    for (const double framesPerSecond : {60, 7, 1})
        for (const auto& [interval, repeats, seconds, wanted] : cases) {
            SCOPED_TRACE(join(interval, " s at ", framesPerSecond, " frames a second"));
            int calls = 0;
            const Ref<DelayedCall> call = clock->delayCall(always([&] { ++calls; }), interval, repeats);
            play(seconds, framesPerSecond);
            // Without this an endless call would run on through the later cases.
            call->leaveClock();
            EXPECT_EQ(calls, wanted);
        }
}

TEST_F(ClockTest, ACallWithoutDelayComesOnceInAFrame) {
    int calls = 0;
    clock->delayCall(always([&] { ++calls; }), 0, 0);
    // With no interval there are no periods to count, so each of the 30 frames brings one call.
    play(0.5);
    EXPECT_EQ(calls, 30);
}

TEST_F(ClockTest, ACallCanEndItsRow) {
    struct Case {
        const char* name;
        std::function<void()> end;
        // Four calls are due in the first half second and the second one ends the row. After a
        // pause or an error the two left over are made up for and four new ones follow, which
        // makes 6.
        int afterwards;  // calls once the clock is on again
    };
    const Ref<Clock> board = make<Clock>();
    Ref<Group> owner;
    // Weak, so that the test does not keep alive a call that its clock has let go.
    Weak<DelayedCall> ticker;
    const Case cases[] = {{"itself", [&] { ticker->leaveClock(); }, 0},
                          {"its clock", [&] { board->clear(); }, 0},
                          {"its owner", [&] { owner->dispose(); }, 0},
                          {"with a pause", [&] { board->leaveClock(); }, 6},
                          {"with an error", [&] { throw Error("The row is interrupted"); }, 6}};
    for (const Case& test : cases) {
        SCOPED_TRACE(test.name);
        int calls = 0;
        clock->add(board);
        owner = make<Group>();
        const auto tick = [&] {
            if (++calls == 2) test.end();
        };
        // An interval of 0.125 s is exact in binary, so the counts do not hang on rounding.
        ticker = board->delayCall(on(owner.get(), tick), 0.125, 0);
        advance(0.5);
        EXPECT_EQ(calls, 2);
        clock->add(board);
        advance(0.5);
        EXPECT_EQ(calls, 2 + test.afterwards);
        board->clear();
    }
}

/// A countdown that closes itself.
class Countdown : public Group {
public:
    explicit Countdown(int& ticks) : _ticks(ticks) {}

    void tick() {
        if (++_ticks < 3) return;
        // This may give up the last hold on the countdown, yet the lines after it still use its
        // fields. The object has to last until the bin is emptied, which advance does once the
        // clock is done.
        removeFromParent();
        dispose();
        ticker->leaveClock();
    }
    Ref<DelayedCall> ticker;

private:
    // The count lives outside, so the test can read it after the countdown is gone.
    int& _ticks;
};

TEST_F(ClockTest, ATickerFreesItsOwnViewInItsThirdTick) {
    int ticks = 0;
    const Ref<Group> screen = make<Group>();
    // The screen is the only owner, so leaving it frees the countdown.
    const Weak<Countdown> countdown = screen->addChild(make<Countdown>(ticks));
    clock->add(a);
    countdown->ticker = clock->delayCall(on<&Countdown::tick>(countdown.get()), 1, 0);
    clock->add(b);
    play(2);
    // The third tick falls in this frame, and the members before and after the ticker must both
    // still get their turn.
    EXPECT_EQ(callsOf(1), "ab");
    EXPECT_FALSE(countdown);
    play(2);
    EXPECT_EQ(ticks, 3);
    EXPECT_THAT(errors, ElementsAre());
}

}  // namespace
}  // namespace engine
