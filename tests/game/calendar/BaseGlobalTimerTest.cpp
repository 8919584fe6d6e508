/*
 * Checks what a countdown tells its listeners and in which order. The fixture writes updates and
 * expiries into one list, and the device's clock is moved by hand, so the tests can compare the
 * whole sequence. A countdown starts from milliseconds or by following an event that is on or off.
 */
#include "game/calendar/BaseGlobalTimer.h"
#include "game/kit/texts/Language.h"
#include "tests/support/ViewsTest.h"

namespace game {
namespace {

class EventTimer : public BaseGlobalTimer {};

class BaseGlobalTimerTest : public ViewsTest {
protected:
    BaseGlobalTimerTest() {
        timer->timerUpdated.addListener(
            on(timer.get(), [this](Object*, const std::string& text) { told.push_back(text); }));
        timer->timerExpired.addListener(on(timer.get(), [this] { told.emplace_back("expired"); }));
    }
    ~BaseGlobalTimerTest() override { timer->dispose(); }

    // Clock and game go on one second at a time, so that no tick is skipped as it would be by one
    // long jump.
    void pass(int seconds) {
        for (int i = 0; i < seconds; ++i) {
            device.time->advance(1000);
            wait(1);
        }
    }

    Ref<EventTimer> timer = make<EventTimer>();
    std::vector<std::string> told;
};

// From a full day on, the started day counts as a whole one, so exactly 24 hours reads as 2 days.
// Below that, parts of a second are dropped.
TEST_F(BaseGlobalTimerTest, TellsTheTimeLeftAsPeopleReadIt) {
    const std::string twoDays = join("2 ", getText("days"));
    const struct {
        double milliseconds;
        std::string text;
    } cases[] = {{90'061'000, twoDays},
                 {86'400'000, twoDays},
                 {86'399'999, "23:59:59"},
                 {3'725'000, "01:02:05"},
                 {0, "00:00:00"}};
    for (const auto& [milliseconds, text] : cases) {
        timer->initTimer(milliseconds);
        EXPECT_EQ(timer->timerString(), text);
    }
}

// 1500 ms reads as 1 second, then 500 ms as 0, then -500 ms expires it. The remaining three
// seconds add nothing.
TEST_F(BaseGlobalTimerTest, ExpiresOnceBeforeItsLastUpdate) {
    timer->initTimer(1500);
    pass(5);
    EXPECT_THAT(told, testing::ElementsAre("00:00:01", "00:00:00", "expired", "00:00:00"));
    EXPECT_LT(timer->timeLeft(), 0);
}

TEST_F(BaseGlobalTimerTest, StartsAnewInsideItsOwnExpiry) {
    // Listens once only, or a later expiry would start the timer again.
    timer->timerExpired.listenOnce(on(timer.get(), [this] { timer->initTimer(60'000); }));
    timer->initTimer(-1);
    // The new start tells its own time, and the expired one must not add its last update after it.
    EXPECT_THAT(told, testing::ElementsAre("expired", "00:01:00"));
    timer->dispose();
    pass(2);
    EXPECT_EQ(told.size(), 2);
    EXPECT_EQ(timer->timeLeft(), 0);
}

// An end is told only after a beginning, and only once. An event without a known end gives no
// updates, just the expiry; with one second given, the timer expires by itself and the following
// end adds nothing.
TEST_F(BaseGlobalTimerTest, FollowsAnEventThatEndsOnce) {
    timer->follow(false, {});  // never begun
    timer->follow(true, {});   // nobody knows for how long
    pass(2);
    EXPECT_THAT(told, testing::IsEmpty());
    timer->follow(false, {});  // the clock was put right
    timer->follow(false, {});
    EXPECT_THAT(told, testing::ElementsAre("expired"));
    told.clear();
    timer->follow(true, 1s);
    pass(2);
    timer->follow(false, {});
    EXPECT_THAT(told, testing::ElementsAre("00:00:01", "00:00:00", "expired", "00:00:00"));
}

}  // namespace
}  // namespace game
