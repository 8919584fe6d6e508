/*
 * Checks how a remaining time is written in its three forms, and how the element on the screen
 * shows a timer that is lengthened by days. The element passes on the timer's texts, so the test
 * records them together with the signal that the lengthening is over.
 */
#include "game/calendar/TimerElement.h"
#include "game/kit/texts/Language.h"
#include "tests/game/map/MapTest.h"

namespace game {
namespace {

// For 26 hours, 3 minutes and 4 seconds the long form counts the started day and says 2 days, the
// short one drops the full day and leaves 2:03:04, and the exact one keeps both. A negative time
// reads as zero.
MAP_TEST(TimerDataTest, HasThreeForms) {
    constexpr double HOUR = 3'600'000;
    const struct {
        double milliseconds;
        std::string asLong, asShort, exact;
    } cases[] = {
        {-1, "00:00:00", "00:00", "00:00:00"},
        {9'999, "00:00:09", "00:09", "00:00:09"},
        {HOUR, "01:00:00", "1:00:00", "01:00:00"},
        {26 * HOUR + 184'000, "2 days", "2:03:04", "1d 02:03:04"},
    };
    for (const auto& [milliseconds, asLong, asShort, exact] : cases) {
        const TimerData time{milliseconds};
        EXPECT_EQ(time.getFormattedTime(TimerData::LONG), asLong);
        EXPECT_EQ(time.getFormattedTime(TimerData::SHORT), asShort);
        EXPECT_EQ(time.getFormattedTime(TimerData::EXACT), exact);
    }
    // The second argument is in seconds.
    EXPECT_EQ(TimerData(0, 61).getFormattedTime(TimerData::SHORT), "01:01");
}

// One minute plus one day reads as 2 days, plus another as 3 days. The last entry is an ordinary
// tick after the growth is done.
MAP_TEST(TimerElementTest, GrowsByADayAtEachTickAndKeepsToItsWidth) {
    auto* element = app()->screenManager->currentScreen->addChild(
        make<TimerElement>(TimerLook{.maxWidth = 165, .prefix = "Ends in "}));
    std::vector<std::string> told;
    element->listen(element->timerUpdated, [&](Object*, const std::string& time) { told.push_back(time); });
    element->StartTimer(60'000);
    element->listen(element->timer()->increasingCompleted, [&] { told.emplace_back("done"); });
    element->timer()->increaseForDays(2);
    game.wait(3.1);
    EXPECT_THAT(told, testing::ElementsAre("00:01:00", "2 days", "3 days", "done", "3 days"));
    EXPECT_TRUE(game->sees("Ends in 3 days"));
    // The text with its prefix is fitted to maxWidth.
    EXPECT_NEAR(element->content()->width(), 165, 1);
    // The listeners write into a local list, so the element goes before it does.
    free(element);
}

}  // namespace
}  // namespace game
