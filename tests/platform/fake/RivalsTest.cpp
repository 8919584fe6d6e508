/*
 * Holds the rivals of a race to their promises, first through rivalsOf, which is asked about a
 * group at a moment, and then through the fake backend, which seats real players among them.
 * groupOf builds one and the same race, in which just the league, the number and the hour of
 * joining differ, so a difference between two groups comes from those. Times are in milliseconds
 * throughout, and a group's race lasts from its start to its end, four days later.
 */
#include <algorithm>
#include <gmock/gmock.h>
#include <set>

#include "core/Json.h"
#include "platform/desktop/JsonFile.h"
#include "platform/fake/backend/FakeBackend.h"
#include "platform/fake/backend/Rivals.h"
#include "tests/support/Places.h"

namespace platform {
namespace {

using core::Value;

constexpr double ONE_HOUR = 60 * 60 * 1000;
constexpr int PLACES = 30, DAYS = 4;

RaceGroup groupOf(int league, int number, double lateHours = 0) {
    const double start = 20'000 * 24 * ONE_HOUR;
    return {.race = 2973,
            .league = league,
            .number = number,
            .hasCoins = false,
            .start = start,
            .end = start + DAYS * 24 * ONE_HOUR,
            .beginning = start + lateHours * ONE_HOUR};
}

/// Of somebody who wins so many new levels a day.
int placeOf(int levelsADay, const Value::List& rivals) {
    // A level is worth 42 × (30 + 5.6) = 1495.2 points, so five a day make 5 × 4 × 1495.2 = 29,904
    // by the end. Each rival with strictly more costs a place and a tie costs none; among 29
    // rivals the place lies between 1 and 30.
    constexpr double POINTS_OF_A_LEVEL = 42 * (0.6 * 50 + 0.4 * 14);
    return 1 + static_cast<int>(std::ranges::count_if(rivals, [&](const Value& rival) {
               return rival["collected"].real() > levelsADay * DAYS * POINTS_OF_A_LEVEL;
           }));
}

TEST(RivalsTest, EverybodyFindsALeagueWithCompany) {
    // An odd number of groups has a true middle: once sorted, found[20] has twenty on either side.
    // A listed 12 passes from 9 to 15, and a listed 1 up to 4.
    constexpr int GROUPS = 41, TOLERANCE = 3;
    const std::pair<int, std::array<int, 6>> medians[] = {{2, {12, 15, 18, 20, 22, 24}},
                                                          {5, {2, 5, 10, 14, 17, 20}},
                                                          {10, {1, 1, 1, 6, 10, 15}},
                                                          {25, {1, 1, 1, 1, 1, 3}}};
    for (const auto& [levels, places] : medians)
        for (int league = 1; league <= 6; ++league) {
            std::vector<int> found;
            for (int number = 1; number <= GROUPS; ++number) {
                const RaceGroup group = groupOf(league, number);
                found.push_back(placeOf(levels, rivalsOf(group, PLACES, 1, group.end)));
            }
            std::ranges::sort(found);
            EXPECT_NEAR(found[GROUPS / 2], places[league - 1], TOLERANCE)
                << levels << " a day in league " << league;
        }
}

TEST(RivalsTest, TheyAreTheSamePeopleAtEveryLookAndNeverLosePoints) {
    const RaceGroup group = groupOf(3, 7);
    Value::List before = rivalsOf(group, PLACES, 1, group.start);
    for (const Value& rival : before) EXPECT_EQ(rival["collected"], 0);
    // The first turn looks at the start again and the 97th at exactly group.end, as whole
    // milliseconds add up in a double without rounding. The checks after the loop need before to
    // be that last look.
    for (double time = group.start; time <= group.end; time += ONE_HOUR) {
        const Value::List now = rivalsOf(group, PLACES, 1, time);
        // Ends the test at a wrong size, because the loop below reads both lists by one index.
        ASSERT_EQ(now.size(), PLACES - 1);
        for (size_t i = 0; i < now.size(); ++i) {
            EXPECT_EQ(now[i]["playerId"], before[i]["playerId"]);
            EXPECT_GE(now[i]["collected"].real(), before[i]["collected"].real());
        }
        before = now;
    }
    std::set<std::string> names;
    for (const Value& rival : before) names.insert(rival["playerName"].text());
    EXPECT_EQ(names.size(), before.size());
    // A second player takes the seat of the first rival; the other 28 stay as they were, in the
    // same order.
    const Value::List withAFriend = rivalsOf(group, PLACES, 2, group.end);
    EXPECT_EQ(withAFriend, Value::List(before.begin() + 1, before.end()));
}

TEST(RivalsTest, WhoJoinsLateMeetsOthersWhoDo) {
    const auto best = [](const RaceGroup& group) {
        return rivalsOf(group, PLACES, 1, group.end).back()["collected"].real();
    };
    // Who joins 80 hours late has 16 of the 96 left.
    EXPECT_LT(best(groupOf(4, 1, 80)), best(groupOf(4, 1)) / 2);
}

TEST(RivalsTest, TheyFillThePlayersGroup) {
    Value live = readJsonFile(test::contentFolder() + "/remote-values.json");
    for (Value& row : live["calendar"]["rows"].list()) row.members().erase("off");
    // One backend answers both questions, so ann must still be in the group when bo asks two days
    // later.
    const auto backend = core::make<FakeBackend>();
    const double friday = Value("2026-10-30T18:00Z").date().milliseconds;
    const auto ask = [&](const char* player, int collected, double now) {
        const Value body = Value::record({{"playerId", player},
                                          {"eventId", 1481},
                                          {"league", 2},
                                          {"collected", collected},
                                          {"limit", PLACES}});
        const Reply reply =
            backend->answer({"POST", "functions/competitionUpdate", body}, now, [&] { return live; });
        return core::parseJson(reply.body).value()["result"].list();
    };
    EXPECT_EQ(ask("ann", 100, friday).front()["playerId"], "ann") << "the others have just joined, too";
    const Value::List rows = ask("bo", 1'000'000, friday + 48 * ONE_HOUR);
    ASSERT_EQ(rows.size(), PLACES);
    EXPECT_EQ(rows.front()["playerId"], "bo");
    EXPECT_EQ(std::ranges::count(rows, "ann", [](const Value& row) { return row["playerId"].text(); }), 1);
    // Indexes count from 0; the loop starts at 1 because each row is held against the one before
    // it, and equal points may follow each other.
    for (size_t i = 1; i < rows.size(); ++i) {
        EXPECT_EQ(rows[i]["index"], i);
        EXPECT_LE(rows[i]["collected"].real(), rows[i - 1]["collected"].real());
    }
}

}  // namespace
}  // namespace platform
