#include "tests/game/events/streak/StreakPlayer.h"

namespace game {
namespace {

/// "start to end" in UTC, or "".
std::string windowAt(std::string_view changes, std::string_view now) {
    const auto window = StreakEventData::read(streakConfig(changes)).value().windowAt(parseDateText(now));
    const auto text = [](Date date) { return toDateText(date).substr(5, 11); };
    return window ? join(text(window->start), " to ", text(window->end)) : "";
}

MAP_TEST(StreakEventDataTest, WindowsOpenOnTheirDaysAndExcludeBothEnds) {
    constexpr auto NIGHT = R"({"startTime": "2023-01-02T20:00:00Z"})";
    constexpr auto LATE = R"({"startTime": "2023-11-29T18:00:30Z", "duration": 48, "enabledDays": [2, 3]})";
    const struct {
        std::string_view changes, now, window;
    } cases[] = {
        {NIGHT, "2023-12-01T20:00:00Z", ""},
        {NIGHT, "2023-12-01T20:00:01Z", "12-01T20:00 to 12-02T06:00"},
        {NIGHT, "2023-12-02T05:59:59Z", "12-01T20:00 to 12-02T06:00"},
        {NIGHT, "2023-12-02T06:00:00Z", ""},
        {LATE, "2023-11-30T10:00:00Z", ""},  // both opened before the very first moment
        {LATE, "2023-12-06T10:00:00Z", "12-05T18:00 to 12-07T18:00"},
        {LATE, "2023-12-07T10:00:00Z", "12-06T18:00 to 12-08T18:00"},
        {R"({"duration": 200})", "2023-12-01T09:00:00Z", ""},  // last week's isn't looked at
        {R"({"duration": -3})", "2023-12-01T09:00:00Z", ""},
        {R"({"enabled": false})", "2023-12-01T12:00:00Z", ""},
    };
    for (const auto& [changes, now, window] : cases)
        EXPECT_EQ(windowAt(changes, now), window) << changes << now;
}

MAP_TEST(StreakEventDataTest, TheNextOpeningIsNeverBeforeTheVeryFirst) {
    const StreakEventData streak = StreakEventData::read(streakConfig()).value();
    for (const auto& [now, opening] : {std::pair{"2022-12-20T12:00:00Z", "2023-01-02T10:00:00Z"},
                                       {"2023-11-29T12:00:00Z", "2023-12-01T10:00:00Z"},
                                       {"2023-12-02T12:00:00Z", "2023-12-08T10:00:00Z"}})
        EXPECT_EQ(streak.getEventStartDate(parseDateText(now)), parseDateText(opening)) << now;
}

MAP_TEST(StreakEventDataTest, WindowsGoByTheWallClock) {
    const TimeZone zone{TimeZone::BERLIN};
    constexpr auto WEEKEND = R"({"duration": 24, "enabledDays": [6]})";
    EXPECT_EQ(windowAt(WEEKEND, "2024-03-30T12:00:00Z"), "03-30T10:00 to 03-31T09:00");
    EXPECT_EQ(windowAt(WEEKEND, "2024-04-06T12:00:00Z"), "04-06T09:00 to 04-07T09:00");
    EXPECT_EQ(windowAt(WEEKEND, "2024-10-27T09:30:00Z"), "10-26T09:00 to 10-27T10:00");
}

MAP_TEST(StreakEventDataTest, RefusesWhatIsBroken) {
    EXPECT_FALSE(StreakEventData::read(streakConfig(R"({"minAndroid": null, "duration": "new form"})")));
    for (const char* changes :
         {R"({"enabled": null})", R"({"availableFromLevel": "soon"})", R"({"duration": null})",
          R"({"startTime": "Friday"})", R"({"startTime": "1969-01-01T00:00:00Z"})", R"({"enabledDays": []})",
          R"({"enabledDays": [7]})", R"({"enabledDays": [-1]})",
          R"({"enabledDays": [0, 1, 2, 3, 4, 5, 6, 0]})"})
        EXPECT_THROW(StreakEventData::read(streakConfig(changes)), Error) << changes;
}

MAP_TEST(StreakEventDataTest, NothingInItStopsTheGameOrTheNextOne) {
    playUpTo(27);
    spoiled(streakConfig(), [&](const Value& config) {
        publish(game, "server", Value::record({{"streak_event_config", config}}));
        streak()->refreshEventDataFromConfig();
        enter();
        for (const std::string& told : game.takeErrors()) EXPECT_THAT(told, testing::HasSubstr("treakEvent"));
    });
    configureStreak(game);
    EXPECT_TRUE(streak()->IsEventReady());
}

}  // namespace
}  // namespace game
