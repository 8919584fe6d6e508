#include <fstream>
#include <gmock/gmock.h>
#include <map>
#include <random>

#include "core/Json.h"
#include "game/events/seasonPass/season/LadderState.h"
#include "game/events/seasonPass/season/PassBar.h"
#include "game/events/seasonPass/season/SeasonInRecord.h"
#include "tests/support/Places.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

SeasonPassSegmentsData ladder(const std::vector<int>& points) {
    SeasonPassSegmentsData table{
        .typeId = "spring", .firstAttemptPoints = 5, .secondAttemptPoints = 3, .defaultAttemptPoints = 1};
    for (int id = 0; id < std::ssize(points); ++id)
        table.segments.push_back({.id = id,
                                  .points = points[id],
                                  .freeGiftType = "simple",
                                  .paidGiftType = "simple",
                                  .freeGiftsData = {{"bomb1", 1}},
                                  .paidGiftsData = {{"diamonds", 1}}});
    return table;
}

Season seasonOn(const std::vector<int>& points) {
    Season season{.table = ladder(points)};
    season.progress.typeId = "spring";
    season.progress.welcomeShown = true;
    return season;
}

constexpr int TEN_COINS = 10;
SeasonPassBonusBankConfig bankOf(int capacity) {
    return {.enabled = true, .exchangeRate = TEN_COINS, .maxCapacity = capacity, .typeIds = {"spring"}};
}

std::vector<int> steps(const Season& season) {
    std::vector<int> reached;
    for (const auto& step : season.progress.completedSegments) reached.push_back(step.index);
    return reached;
}

TEST(SeasonTest, APeriodFollowsTheOther) {
    constexpr double DAY = 86'400'000;
    const struct {
        int duration;
        double days;  // since the first one began
        int iteration;
        const char* look;
        double start;
    } cases[] = {{7, 15.5, 12, "chinese", 14},
                 {7, 22, 13, "spring", 21},
                 {7, -0.5, 10, "chinese", 0},
                 {7, -8, 9, "spring", -7},
                 {0, 99, 10, "chinese", 0}};
    for (const auto& [duration, days, iteration, look, start] : cases) {
        SCOPED_TRACE(days);
        SeasonPassFeatureConfig config{.baseDate = {1e12}, .baseIteration = 10, .duration = duration};
        config.goTo({1e12 + days * DAY});
        EXPECT_EQ(config.iteration, iteration);
        EXPECT_EQ(config.typeId, look);
        EXPECT_EQ(config.startDate.milliseconds, 1e12 + start * DAY);
        EXPECT_EQ(config.endDate.milliseconds, 1e12 + (start + duration) * DAY);
    }
}

TEST(SeasonTest, ABrokenLadderIsKnown) {
    EXPECT_EQ(ladder({0, 5, 5}).fault(), "");
    SeasonPassSegmentsData mixed = ladder({0, 5, 5});
    std::swap(mixed.segments[0], mixed.segments[2]);
    EXPECT_EQ(mixed.fault(), "") << "The order is free";
    const std::function<void(SeasonPassSegmentsData&)> faults[] = {
        [](auto& table) { table.segments.clear(); },
        [](auto& table) { table.segments[1].id = 7; },
        [](auto& table) { table.segments[1].id = 2; },
        [](auto& table) { table.segments[1].points = -1; },
        [](auto& table) { table.segments[1].paidGiftsData[0].count = -1; },
        [](auto& table) { table.secondAttemptPoints = -1; },
        [](auto& table) { table = ladder(std::vector<int>(101, 1)); }};
    for (const auto& spoil : faults) {
        SeasonPassSegmentsData table = ladder({0, 5, 5});
        spoil(table);
        EXPECT_NE(table.fault(), "");
    }
}

TEST(SeasonTest, CoinsLeadUpTheLadderAndThenIntoTheBank) {
    Season season = seasonOn({0, 10, 20, 30});
    season.progress.lastUpdatedSegment = 0;
    season.progress.collectedPoints = 5;
    EXPECT_EQ(season.addPoints(40), 0);
    EXPECT_THAT(steps(season), ElementsAre(1, 2));
    EXPECT_EQ(season.progress.collectedPoints, 15);
    EXPECT_EQ(season.progress.pointsBeforeUpdate, 5);
    EXPECT_THAT(season.progress.pendingSegmentsUpdate, ElementsAre(1, 2));

    season.completeFirstSegment();
    EXPECT_EQ(season.progress.collectedPoints, 15) << "The free step costs nothing";

    EXPECT_EQ(season.addPoints(22), 7) << "Without a bank nobody takes the rest";
    EXPECT_TRUE(season.areAllSegmentsCompleted());
    season.change(bankOf(3));
    EXPECT_EQ(season.addPoints(34), 0) << "It isn't full before";
    EXPECT_EQ(season.addPoints(1), 1);
    EXPECT_EQ(season.diamondsInBank(), 3);
}

TEST(SeasonTest, NothingCountsBeforeTheWelcome) {
    Season season = seasonOn({0, 10});
    season.progress.welcomeShown = false;
    EXPECT_EQ(season.addPoints(12), 12);
    EXPECT_THAT(steps(season), IsEmpty());
}

TEST(SeasonTest, ALongWayIsNotOpenedStepByStep) {
    Season season = seasonOn({0, 1, 1, 1, 1});
    season.progress.lastUpdatedSegment = 0;
    season.addPoints(3);
    EXPECT_THAT(season.progress.pendingSegmentsUpdate, IsEmpty());
    season.addPoints(1);
    EXPECT_THAT(steps(season), ElementsAre(1, 2, 3, 4));
}

TEST(SeasonTest, WhatWasEarnedStaysWithAnotherLadder) {
    Season season = seasonOn({0, 1, 1, 1});
    season.addPoints(3);
    season.completeFirstSegment();
    season.change(bankOf(5));
    season.addPoints(27);
    SeasonPassSegmentsData shorter = ladder({0, 9, 9});
    shorter.segments.erase(shorter.segments.begin());
    for (auto& step : shorter.segments) step.freeGiftsData = {{"mitten", 1}};
    season.change(shorter);
    season.change(SeasonPassBonusBankConfig{});
    EXPECT_EQ(season.owedPrizes().size(), 4);
    for (const int id : {0, 1, 2, 3}) EXPECT_EQ(season.table.find(id)->freeGiftsData[0].bonusName, "bomb1");
    EXPECT_TRUE(season.areAllSegmentsCompleted());
    season.progress.paidPrizesUnlocked = true;
    EXPECT_EQ(season.collectBank(), 2);
    EXPECT_EQ(season.collectBank(), std::nullopt);
}

TEST(SeasonTest, ReachedStepsWaitForALostLadder) {
    Season season = seasonOn({0, 1, 1, 1});
    season.addPoints(3);
    season.collect({1, true});
    season.table = {};
    season.forgetUnknownSteps();
    season.change(ladder({0, 1, 1}));
    EXPECT_THAT(steps(season), ElementsAre(1, 2));
    EXPECT_FALSE(season.isOwed({1, true})) << "It was given";
}

/// Whatever happens in whatever order: each prize of each step once, and no coin lost.
TEST(SeasonTest, ExactSums) {
    constexpr int SEASONS = 10'000;
    for (int seed = 0; seed < SEASONS; ++seed) {
        std::mt19937 chance(seed);
        const auto draw = [&](int below) { return static_cast<int>(chance() % below); };
        const auto anyLadder = [&] {
            std::vector<int> points{0};
            for (int step = 2 + draw(8); step > 0; --step) points.push_back(draw(25));
            return ladder(points);
        };
        Season season = seasonOn({0, 5});
        season.change(anyLadder());
        season.change(bankOf(draw(8)));
        std::map<std::pair<int, bool>, int> given;
        int diamonds = 0;
        const auto collect = [&](SeasonPassPrize prize) {
            if (season.collect(prize)) ++given[{prize.segment, prize.isFree}];
        };
        for (int act = 0; act < 60; ++act) switch (draw(8)) {
                case 0:
                    collect({draw(12), draw(2) == 0});
                    break;
                case 1:
                    for (const SeasonPassPrize prize : season.owedPrizes()) collect(prize);
                    break;
                case 2:
                    if (draw(9) == 0) season.progress.paidPrizesUnlocked = true;
                    break;
                case 3:
                    if (draw(4) == 0) season.change(anyLadder());
                    break;
                case 4:  // killed: only what is saved goes on
                    if (draw(5) == 0) season = fromValue<Season>(toValue(season));
                    season.completeFirstSegment();
                    break;
                default: {
                    const int points = 1 + draw(12), steps = season.lastCompletedSegment();
                    const int before = season.progress.collectedPoints,
                              bank = season.progress.bonusBankPoints;
                    const int rest = season.addPoints(points);
                    int used =
                        season.progress.collectedPoints - before + season.progress.bonusBankPoints - bank;
                    for (int id = steps + 1; id <= season.lastCompletedSegment(); ++id)
                        used += season.table.find(id)->points;
                    ASSERT_EQ(used + rest, points) << "seed " << seed;
                    ASSERT_TRUE(rest == 0 || season.areAllSegmentsCompleted());
                }
            }
        for (const SeasonPassPrize prize : season.owedPrizes()) collect(prize);
        const int held = season.progress.paidPrizesUnlocked ? season.diamondsInBank() : 0;
        for (int time = 0; time < 2; ++time) diamonds += season.collectBank().value_or(0);
        ASSERT_EQ(diamonds, held);
        const size_t sides = season.progress.paidPrizesUnlocked ? 2 : 1;
        ASSERT_EQ(given.size(), steps(season).size() * sides) << "seed " << seed;
        for (const auto& [prize, times] : given) ASSERT_EQ(times, 1) << "seed " << seed;
    }
}

TEST(SeasonTest, ABarFillsFastAtFirst) {
    EXPECT_EQ(passBarFill(0, 5), 0);
    EXPECT_NEAR(passBarFill(3, 5), 0.6, 1e-9);
    EXPECT_NEAR(passBarFill(10, 100), 0.176, 1e-3);
    EXPECT_NEAR(passBarFill(70, 100), 0.744, 1e-3);
    EXPECT_NEAR(passBarFill(71, 100), 0.626, 1e-3);
    EXPECT_EQ(passBarFill(89, 100), 1);
    EXPECT_EQ(passBarFill(120, 100), 1);
}

TEST(SeasonTest, TheLadderShowsStepAfterStep) {
    Season season = seasonOn({0, 5, 10, 20});
    season.progress.lastUpdatedSegment = 1;
    season.addPoints(4);
    takeBarStep(season, false);
    season.addPoints(18);
    EXPECT_EQ(takeBarStep(season, false), (PassBar{0, 5, 5, 1}));
    season.progress.pendingSegmentsUpdate.erase(season.progress.pendingSegmentsUpdate.begin());
    EXPECT_EQ(takeBarStep(season, true), (PassBar{0, 10, 10, 2}));
    season.progress.pendingSegmentsUpdate.clear();
    EXPECT_EQ(takeBarStep(season, true), (PassBar{0, 7, 20, 3}));
    EXPECT_EQ(takeBarStep(season, false), (PassBar{7, 7, 20, 3}));
    season.addPoints(2);
    EXPECT_EQ(takeBarStep(season, false), (PassBar{7, 9, 20, 3}));

    // The bank's diamonds that were still to be shown when the ladder grew.
    season.progress.pendingUpdatePoints = 2;
    takeBarStep(season, false);
    EXPECT_EQ(season.progress.pendingUpdatePoints, 0);
}

TEST(SeasonTest, TheBankShowsDiamondAfterDiamond) {
    Season season = seasonOn({0, 1});
    season.change(bankOf(9));
    season.addPoints(1);
    season.progress.pendingSegmentsUpdate.clear();
    season.progress.pointsBeforeUpdate = -1;
    season.addPoints(7);
    season.progress.pendingUpdatePoints = 0;
    season.addPoints(15);
    std::vector<std::pair<int, int>> ways;
    for (PassBar bar = takeBarStep(season, false); bar.moves(); bar = takeBarStep(season, false)) {
        EXPECT_TRUE(bar.isBank);
        ways.emplace_back(bar.from, bar.to);
    }
    EXPECT_THAT(ways, ElementsAre(std::pair(7, 10), std::pair(0, 10), std::pair(0, 2)));
}

TEST(SeasonTest, TheCounterShowsWhatAWinHasBrought) {
    const auto after = [](int pointsBefore, int won, bool wasSeen, bool wasOpened = false) {
        Season season = seasonOn({0, 10, 20});
        season.addPoints(pointsBefore);
        season.progress.mainShownAfterSegmentWin = wasSeen;
        const PassCounterBefore before{segmentBar(season), bankBar(season)};
        season.addPoints(won);
        return counterBar(season, before, wasOpened);
    };
    EXPECT_EQ(after(3, 5, true), (PassBar{3, 8, 10, 1}));
    EXPECT_EQ(after(3, 9, true), (PassBar{3, 10, 10, 1})) << "It is full, and calls for a visit";
    EXPECT_EQ(after(12, 5, false), (PassBar{10, 10, 10, 1})) << "The step before wasn't looked at yet";
    EXPECT_EQ(after(3, 0, false), (PassBar{3, 3, 10, 1})) << "There is none";
    EXPECT_EQ(after(12, 5, true, true), (PassBar{7, 7, 20, 2}));
}

TEST(SeasonTest, ARowShowsHowItsPrizesStand) {
    using enum PrizeState;
    Season season = seasonOn({0, 1, 1, 1, 1});
    season.completeFirstSegment();
    season.progress.lastUpdatedSegment = 1;
    season.addPoints(1);
    season.progress.pendingSegmentsUpdate.clear();
    season.collect({0, true});
    season.addPoints(1);  // it waits to be opened
    const auto state = [&](int step, LadderView view = {}) { return stateOnLadder(season, step, view); };
    EXPECT_EQ(state(0), (LadderStepState{true, TAKEN, LOCKED}));
    EXPECT_EQ(state(1), (LadderStepState{true, READY, LOCKED}));
    EXPECT_EQ(state(2, {.isClaimAllWorth = true}), (LadderStepState{false, AHEAD, LOCKED_AHEAD, true}));
    EXPECT_EQ(state(3), (LadderStepState{false, AHEAD, LOCKED_AHEAD}));
    season.progress.pendingSegmentsUpdate.clear();
    season.progress.paidPrizesUnlocked = true;
    EXPECT_EQ(state(2, {.areLocksShown = true}), (LadderStepState{true, READY, LOCKED}));
    EXPECT_EQ(state(2), (LadderStepState{true, READY, READY}));
    EXPECT_EQ(state(3, {.isClaimAllWorth = true}), (LadderStepState{false, AHEAD, AHEAD, true, true}));
}

TEST(SeasonTest, TheMapDoesOneThingAfterTheOther) {
    using enum SeasonPassMapStep;
    Season season = seasonOn({0, 1});
    SeasonPassUserProgressData& progress = season.progress;
    const auto next = [&](bool isOver = false) { return nextMapStep(season, isOver, std::nullopt); };
    EXPECT_EQ(nextMapStep(season, false, season), SETTLE_LAST);
    progress.welcomeShown = false;
    EXPECT_EQ(next(), WELCOME);
    EXPECT_EQ(next(true), NONE);
    progress.welcomeShown = true;
    EXPECT_EQ(next(), LADDER);
    EXPECT_FALSE(isIconDue(season, true));
    EXPECT_TRUE(isIconDue(season, false));
    progress.mainShownAfterSegmentWin = true;
    EXPECT_EQ(next(), NONE);
    EXPECT_EQ(next(true), SEASON_OVER);

    season.change(bankOf(9));
    season.addPoints(1);
    progress.mainShownAfterSegmentWin = progress.mainShownAfterBonusBankUpdate = true;
    for (int diamonds = 1; diamonds <= 6; ++diamonds) {
        season.addPoints(TEN_COINS);
        EXPECT_EQ(next(), diamonds == 1 || diamonds == 5 ? LADDER : NONE) << diamonds;
    }
    progress.timerCompletedShown = true;
    EXPECT_EQ(next(true), NONE);
}

/// How often the bot wins each level of the campaign.
std::vector<double> winRates() {
    std::ifstream ledger(test::inSources("content/levels/ledgers/MLP.tsv"));
    std::string line;
    std::getline(ledger, line);
    std::vector<double> rates{1};
    for (int level = 0, aim = 0, rate = 0; std::getline(ledger, line); rates.push_back(rate / 100.0))
        std::istringstream(line) >> level >> aim >> rate;
    return rates;
}

TEST(SeasonTest, SixNewLevelsADayReachTheLastStepInTheLastDays) {
    std::ifstream file(test::inSources("content/live/service/season_pass_segments.json"));
    const Value live = parseJson(std::string(std::istreambuf_iterator<char>(file), {})).value();
    const std::vector<double> rates = winRates();
    std::printf("First level   Days to the last step\n");
    for (const Value& look : live["data"].list())
        for (const int first : {26, 100, 300, 1000, 3000, 12'000}) {
            const auto table = fromValue<SeasonPassSegmentsData>(look);
            int needed = 0, wins = 0;
            for (const SeasonPassSegmentData& step : table.segments) needed += step.points;
            for (double points = 0; points < needed; ++wins) {
                const double rate = rates.at(first + wins);
                points += rate * table.pointsAfter(0) + (1 - rate) * rate * table.pointsAfter(1) +
                          (1 - rate) * (1 - rate) * table.pointsAfter(2);
            }
            const double days = wins / 6.0;
            std::printf("%11d   %.1f\n", first, days);
            EXPECT_GT(days, 22);
            EXPECT_LE(days, 26);
        }
}

TEST(SeasonTest, WhatWasDoneOnTwoDevicesComesTogether) {
    const auto play = [](Season& season, int points, std::vector<SeasonPassPrize> taken) {
        season.completeFirstSegment();
        season.addPoints(points);
        for (const SeasonPassPrize prize : taken) season.collect(prize);
    };
    const auto told = [](const Season& season) { return toValue(SeasonInRecord::of(season.progress)); };
    const std::vector<int> points{0, 5, 10, 10, 10};
    Season phone = seasonOn(points), tablet = seasonOn(points);
    play(phone, 5 + 10 + 7, {{0, true}, {1, true}});
    tablet.progress.paidPrizesUnlocked = true;
    play(tablet, 5 + 9, {{0, false}, {1, true}});

    Season both = phone;
    both.join(SeasonInRecord::of(tablet.progress).progress());
    EXPECT_THAT(steps(both), ElementsAre(0, 1, 2));
    EXPECT_EQ(both.progress.collectedPoints, 7);
    EXPECT_THAT(both.owedPrizes(),
                ElementsAre(SeasonPassPrize{1, false}, SeasonPassPrize{2, true}, SeasonPassPrize{2, false}));
    tablet.join(phone.progress);
    EXPECT_EQ(told(tablet), told(both)) << "whoever hears of the other";
    tablet.join(phone.progress);
    EXPECT_EQ(told(tablet), told(both)) << "however often";
}

}  // namespace
}  // namespace game
