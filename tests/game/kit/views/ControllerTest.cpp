/*
 * Checks that the delayed calls, listeners, tweens and owned objects of a controller stop when it
 * is destroyed. The fixture launches a game first and then makes an Alarm in it, whose rings tell
 * which calls got through. Time passes when a test calls game.wait.
 */
#include <gtest/gtest.h>

#include "engine/anim/Clock.h"
#include "game/board/RunningBoard.h"
#include "game/kit/views/Controller.h"
#include "tests/support/BareBoard.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

class Alarm : public Controller {
public:
    void ring() { ++rings; }
    int rings = 0;
};

class ControllerTest : public testing::Test {
protected:
    ControllerTest() {
        game.launch();
        game.play([this] { alarm = make<Alarm>(); });
    }
    // Some tests have ended the alarm by now, so destroy has to bear being called again.
    ~ControllerTest() override { alarm->destroy(); }

    TestGame game;
    Ref<Alarm> alarm;
};

TEST_F(ControllerTest, CallsLaterAsOftenAsAsked) {
    // Rings are due after 1, 2 and 3 seconds; the limit of 3 then stops them, though 7.5 seconds
    // pass in all.
    game.play([&] { alarm->every(1, on<&Alarm::ring>(alarm.get()), 3); });
    game.wait(2.5);
    EXPECT_EQ(alarm->rings, 2);
    game.wait(5);
    EXPECT_EQ(alarm->rings, 3);
}

TEST_F(ControllerTest, OneCallCanBeCancelledAndTheEndCancelsAll) {
    DelayedCall* first = nullptr;
    game.play([&] {
        first = alarm->after(1, on<&Alarm::ring>(alarm.get()));
        // A count of 0 repeats without end. This call alone rings, at 1 and 2 seconds; had the
        // single one not been cancelled, there would be 3 rings.
        alarm->every(1, on<&Alarm::ring>(alarm.get()), 0);
        free(first);
        free(first);
    });
    game.wait(2.5);
    EXPECT_EQ(alarm->rings, 2);
    game.play([&] {
        alarm->destroy();
        alarm->destroy();
    });
    game.wait(5);
    EXPECT_EQ(alarm->rings, 2);
    EXPECT_TRUE(alarm->isDisposed());
}

TEST_F(ControllerTest, AllThatItOwnsEndsWithIt) {
    Lock lock;
    EventSender<int> signal;
    Ref<Group> star, picture;
    Ref<Alarm> helper;
    game.play([&] {
        helper = alarm->own(make<Alarm>());
        picture = alarm->own(make<Group>());
        alarm->own(lock.hold());
        alarm->tween(star = make<Group>(), 1).to(X, 100).onComplete(always([&] { alarm->ring(); }));
        // Registered before the alarm's own listeners, so the alarm ends in the middle of the
        // dispatch and those next in line must stay silent.
        signal.addListener(always([&] { alarm->destroy(); }));
        alarm->listen(signal, on<&Alarm::ring>(alarm.get()));
        alarm->listenOnce(signal, [&](Object*, int) { alarm->ring(); });
        EXPECT_TRUE(lock.isHeld());
        signal.dispatch(1);
        // What is handed to a controller that has ended must end at once.
        EXPECT_TRUE(alarm->own(make<Alarm>())->isDisposed());
    });
    game.wait(2);
    EXPECT_EQ(alarm->rings, 0);
    EXPECT_EQ(star->x(), 0);
    EXPECT_TRUE(helper->isDisposed() && picture->isDisposed());
    EXPECT_FALSE(lock.isHeld());
}

TEST_F(ControllerTest, ListensOnceOrUntilItStops) {
    EventSender<> signal;
    alarm->listen(signal, on<&Alarm::ring>(alarm.get()));
    // The same listener given twice rings once. The dispatches add 1 + 10, then 1, then nothing,
    // as stopListening drops the waiting 100 too: 12.
    alarm->listen(signal, on<&Alarm::ring>(alarm.get()));
    alarm->listenOnce(signal, [&] { alarm->rings += 10; });
    signal.dispatch();
    signal.dispatch();
    alarm->listenOnce(signal, [&] { alarm->rings += 100; });
    alarm->stopListening(signal);
    signal.dispatch();
    EXPECT_EQ(alarm->rings, 12);
}

TEST_F(ControllerTest, WhatHasEndedDoesNotPileUp) {
    Weak<Alarm> early;
    game.play([&] {
        free(early = alarm->own(make<Alarm>()));
        // The owner may not hold on to what was freed: after more objects have come and gone, the
        // weak reference to the first must be empty.
        for (int i = 0; i < 10; ++i) free(alarm->own(make<Alarm>()));
    });
    game.wait(0.1);
    EXPECT_FALSE(early);
}

TEST_F(ControllerTest, ACallFindsItsOwnerGone) {
    int rings = 0;
    game.play([&] {
        Alarm* lost = make<Alarm>();
        // The call is bound to its owner, so it is skipped if the owner has been destroyed before
        // the second is up.
        globalClock()->delayCall(on(lost, [&] { ++rings; }), 1);
        lost->destroy();
    });
    game.wait(2);
    EXPECT_EQ(rings, 0);
}

TEST_F(ControllerTest, KnowsTheSizeOfACellWithoutABoard) {
    game.play([&] {
        EXPECT_EQ(blockSize(), 148);
        GameLocation* board = startBareBoard();
        board->blockSize = 60;
        EXPECT_EQ(blockSize(), 60);
        board->destroy();
    });
}

}  // namespace
}  // namespace game
