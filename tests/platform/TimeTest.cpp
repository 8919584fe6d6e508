/*
 * Moves a clock by hand and checks when its timers ring, when posted calls and background answers
 * arrive, and who gets them. A test starts something, holds, drops or detaches the Job it gets
 * back, then calls advance() to let time pass or deliver() to hand out what waits. The callbacks
 * leave texts or times in a list, and the order of that list is what gets compared.
 */
#include <gmock/gmock.h>

#include "platform/fake/FakeTime.h"

namespace platform {
namespace {

using core::always;
using core::on;
using testing::ElementsAre;

class Sleeper : public core::Object {};

class TimeTest : public testing::Test {
protected:
    TimeTest() : time(core::make<FakeTime>(context)) {}
    // Runs before the members are destroyed, so what the bin still holds can go while events and
    // context exist.
    ~TimeTest() override { core::emptyBin(); }

    auto note(const std::string& event) {
        // The callback keeps a bare this, so it must not ring once the fixture is gone.
        return always([this, event] { events.push_back(event); });
    }
    // Milliseconds since the start of the test, as long as no test sets the clock itself.
    double passed() const { return time->now() - FakeTime::START; }

    std::vector<std::string> events;
    // Must stand before time, which is built from it and is destroyed before it.
    core::Context context;
    core::Ref<FakeTime> time;
};

TEST_F(TimeTest, TimersRingInTheOrderInWhichTheyFallDueAndFindTheirTime) {
    std::vector<double> times;
    const auto look = always([&] { times.push_back(passed()); });
    const Job late = time->after(300, look);
    const Job soon = time->after(100, always([&] {
                                     times.push_back(passed());
                                     // Without detach() the returned Job would die at the end of
                                     // this line and take its timer along.
                                     time->after(50, look).detach();
                                 }));
    const Job often = time->every(140, look);
    time->advance(299);
    // The timer started inside the call at 100 counts from 100, not from the 299 that advance() is
    // heading for, so it rings at 150. The repeated one rings at 140 and 280, and the one for 300
    // is still a millisecond away.
    EXPECT_THAT(times, ElementsAre(100, 140, 150, 280));
    time->advance(1);
    EXPECT_THAT(times, ElementsAre(100, 140, 150, 280, 300));
}

TEST_F(TimeTest, TimersStandWhateverHappensInTheirCalls) {
    // One ends another that is due in the same moment, one itself, and one starts itself anew.
    Job second, repeated, again;
    // Both timers are due at 10 and this one was started first, so its cancel() has to stop a
    // timer whose moment has already come.
    const Job first = time->after(10, always([&] { second.cancel(); }));
    second = time->after(10, note("cancelled"));
    int rings = 0;
    repeated = time->every(10, always([&] {
                               // Cancels the timer from within its own call: it rings at 10, 20
                               // and 30 and then no more, though time goes on to 100.
                               if (++rings == 3) repeated.cancel();
                           }));
    int starts = 0;
    std::function<void()> restart = [&] {
        ++starts;
        // The assignment replaces the Job whose call is running at this moment.
        again = time->after(0, always(restart));
    };
    restart();
    time->advance(100);
    EXPECT_TRUE(events.empty());
    EXPECT_EQ(rings, 3);
    // A timer of 0 that keeps starting itself must neither trap advance() forever nor ring just
    // once per advance().
    EXPECT_GT(starts, 50);
}

TEST_F(TimeTest, ATimerEndsWithItsJobAndWithItsOwner) {
    // The Job is dropped at once, which ends the timer before it can ring.
    static_cast<void>(time->after(10, note("forgotten")));
    core::Ref<Sleeper> owner = core::make<Sleeper>();
    time->every(10, on(owner.get(),
                       [&] {
                           events.emplace_back("owned");
                           // The timer is detached, so the end of its owner is all that stops it;
                           // otherwise it would ring ten more times up to 110.
                           owner = nullptr;
                       }))
        .detach();
    time->advance(10);
    core::emptyBin();
    time->advance(100);
    EXPECT_THAT(events, ElementsAre("owned"));
}

TEST_F(TimeTest, JobsMayOutliveTheClockAndBelongToOthers) {
    Job job = time->after(10, note("late"));
    for (int i = 0; i < 3; ++i) {
        const auto owned = std::make_shared<Job>(time->after(10, note("owned")));
        // Each round buries the previous job in the callback of a new timer, next to a shared one,
        // until a whole chain hangs on the last Job.
        job = time->after(20, always([owned, next = std::make_shared<Job>(std::move(job))] {}));
    }
    Job other = time->after(10, always([next = std::make_shared<Job>(std::move(job))] {}));
    // The clock goes first, so the jobs are cancelled and destroyed when there is no clock left to
    // ask.
    time = nullptr;
    core::emptyBin();
    other.cancel();
    EXPECT_TRUE(events.empty());
}

TEST_F(TimeTest, ThePlayersClockMovesNoTimer) {
    const Job job = time->after(1000, note("rang"));
    // Changes what now() tells but not how long the timer has to wait: it still needs 999 + 1
    // milliseconds.
    time->setNow(0);
    time->advance(999);
    EXPECT_TRUE(events.empty());
    time->advance(1);
    EXPECT_THAT(events, ElementsAre("rang"));
    EXPECT_EQ(time->now(), 1000);
}

TEST_F(TimeTest, SixtyFramesAreASecond) {
    const Job job = time->after(1000, note("rang"));
    // 1000.0 / 60 has no exact binary form, so the sum may miss 1000 by a hair; the timer must
    // ring by the sixtieth frame all the same.
    for (int i = 0; i < 60; ++i) time->advance(1000.0 / 60);
    EXPECT_THAT(events, ElementsAre("rang"));
}

TEST_F(TimeTest, WhatIsPostedComesInOrderAndInEntriesOfItsOwn) {
    context.report = [&](const std::exception& error) { events.emplace_back(error.what()); };
    context.leaving.addListener(always([&] { events.emplace_back("saved"); }));
    time->post([&] {
        events.emplace_back("first");
        // Posted during a delivery, so it waits for the next one.
        time->post([&] { events.emplace_back("next turn"); });
        throw std::runtime_error("broken");
    });
    time->post([&] { events.emplace_back("second"); });
    EXPECT_TRUE(events.empty());
    time->deliver();
    // The error is reported and the entry is left as usual, so "saved" follows each call and the
    // second call still runs.
    EXPECT_THAT(events, ElementsAre("first", "broken", "saved", "second", "saved"));
    time->deliver();
    EXPECT_THAT(events, testing::Contains("next turn"));
}

TEST_F(TimeTest, BackgroundWorkAnswersLaterAndOnlyWhoStillWaits) {
    int works = 0;
    const auto work = [&] { ++works; };
    const Job waiting = time->inBackground(work, note("answer"));
    static_cast<void>(time->inBackground(work, note("nobody waits")));
    Job cancelled = time->inBackground(work, note("cancelled"));
    cancelled.cancel();
    EXPECT_TRUE(events.empty());

    core::Hold slow = time->holdBackgroundWork();
    // As long as the hold lasts, no answer comes, however much time passes.
    time->advance(10'000);
    EXPECT_TRUE(events.empty());
    slow.release();
    time->advance(0);
    EXPECT_THAT(events, ElementsAre("answer"));
    // The work of a dropped or cancelled Job isn't even begun.
    EXPECT_EQ(works, 1);
}

TEST_F(TimeTest, AnErrorInTheBackgroundIsReportedHereAndTheAnswerStillComes) {
    context.report = [&](const std::exception& error) { events.emplace_back(error.what()); };
    const Job job = time->inBackground([] { throw std::runtime_error("broken"); }, note("answer"));
    time->deliver();
    EXPECT_THAT(events, ElementsAre("broken", "answer"));
}

TEST_F(TimeTest, WorkersOfASteppedClockAnswerInTheOrderOfAsking) {
    const core::Ref<SteppedTime> stepped = core::make<SteppedTime>(context, 0, 4);
    std::vector<int> answers, expected;
    for (int i = 0; i < 40; ++i) {
        // The pauses shrink from 800 microseconds to 20, so later work tends to be done earlier,
        // while the answers must still come from 0 to 39.
        const auto pause = std::chrono::microseconds((40 - i) * 20);
        stepped
            ->inBackground([pause] { std::this_thread::sleep_for(pause); },
                           always([&, i] { answers.push_back(i); }))
            .detach();
        expected.push_back(i);
    }
    stepped->advance(1);
    EXPECT_EQ(answers, expected);
}

}  // namespace
}  // namespace platform
