/*
 * Checks the rules of a single season without a game around it: its dates, its ladder, coins,
 * prizes and bank, the next step on the map and the form in which it is saved. The tests build a
 * Season with seasonOn, ladder and bankOf, put coins in through addPoints and take prizes out
 * through collect and collectBank. One test acts at random and keeps its own books beside the
 * season. The last one plays the live ladders against the win rates of a bot.
 */
#include <fstream>
#include <gmock/gmock.h>
#include <map>
#include <random>

#include "core/Json.h"
#include "game/events/seasonPass/season/SeasonInRecord.h"
#include "game/events/seasonPass/season/SeasonPassPrizes.h"
#include "tests/game/events/seasonPass/Ladders.h"
#include "tests/support/Places.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// The time since the base date, divided by the duration, gives the seasons gone by, with the
// fraction dropped towards zero. After 15.5 days at 7 each that is 2, so iteration 12 runs from
// day 14 to day 21. Half a day before the base date still gives iteration 10, and 8 days before it
// give iteration 9. The look alternates from one iteration to the next. A duration of 0 stays at
// the base date instead of dividing by zero.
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
    // Each entry spoils a fresh ladder with the ids 0, 1 and 2 in one way: no steps, a gap, a
    // double id, a negative number, or 101 steps, which are too many. The test asks for some fault
    // and not for its wording.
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
    // 5 coins and 40 more make 45. Step 1 takes 10 and step 2 takes 20, which leaves 15, too few
    // for the 30 of step 3.
    EXPECT_EQ(season.addPoints(40), 0);
    EXPECT_THAT(steps(season), ElementsAre(1, 2));
    EXPECT_EQ(season.progress.collectedPoints, 15);
    EXPECT_EQ(season.progress.pointsBeforeUpdate, 5);
    EXPECT_THAT(season.progress.pendingSegmentsUpdate, ElementsAre(1, 2));

    season.completeFirstSegment();
    EXPECT_EQ(season.progress.collectedPoints, 15) << "The free step costs nothing";

    // 15 + 22 = 37 coins pay the 30 of the last step, and the other 7 are given back.
    EXPECT_EQ(season.addPoints(22), 7) << "Without a bank nobody takes the rest";
    EXPECT_TRUE(season.areAllSegmentsCompleted());
    season.change(bankOf(3));
    // A bank that isn't full takes the whole lot, even beyond its limit. So 34 coins are accepted,
    // the one after them is returned, and the bank still pays no more than 3.
    EXPECT_EQ(season.addPoints(34), 0) << "It isn't full before";
    EXPECT_EQ(season.addPoints(1), 1);
    EXPECT_EQ(season.diamondsInBank(), 3);
}

TEST(SeasonTest, NothingCountsBeforeTheWelcome) {
    Season season = seasonOn({0, 10});
    season.progress.welcomeShown = false;
    // The coins come back whole, and it is up to the caller to keep them until the welcome.
    EXPECT_EQ(season.addPoints(12), 12);
    EXPECT_THAT(steps(season), IsEmpty());
}

TEST(SeasonTest, ALongWayIsNotOpenedStepByStep) {
    Season season = seasonOn({0, 1, 1, 1, 1});
    season.progress.lastUpdatedSegment = 0;
    // Two steps at once stay listed as pending, as the test of the bank shows, but three leave the
    // list empty. The steps count as reached either way.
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
    // The new ladder lacks the steps 0 and 3 and pays mittens. The four steps already reached keep
    // their old entries with the bombs, so nobody loses a prize or gets another one. The bank
    // keeps its 27 coins, too, and pays 2 diamonds for them although its config is emptied below.
    shorter.segments.erase(shorter.segments.begin());
    for (auto& step : shorter.segments) step.freeGiftsData = {{"mitten", 1}};
    season.change(shorter);
    season.change(SeasonPassBonusBankConfig{});
    EXPECT_EQ(season.owedPrizes().size(), 4);
    for (const int id : {0, 1, 2, 3}) EXPECT_EQ(season.table.find(id)->freeGiftsData[0].bonusName, "bomb1");
    EXPECT_TRUE(season.areAllSegmentsCompleted());
    // The bank belongs to the golden side and pays nothing without the pass.
    season.progress.paidPrizesUnlocked = true;
    EXPECT_EQ(season.collectBank(), 2);
    EXPECT_EQ(season.collectBank(), std::nullopt);
}

TEST(SeasonTest, ReachedStepsWaitForALostLadder) {
    Season season = seasonOn({0, 1, 1, 1});
    season.addPoints(3);
    season.collect({1, true});
    // An empty table means that the ladder is lost, not that its steps are gone, so
    // forgetUnknownSteps has to leave the progress alone. Once a ladder with the steps 0 to 2 is
    // there, step 3 is dropped, while step 1 still knows that its free prize was taken.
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
        // The seed named in a failure replays the same run.
        std::mt19937 chance(seed);
        const auto draw = [&](int below) { return static_cast<int>(chance() % below); };
        // Step 0 is free, then come 2 to 9 steps at 0 to 24 coins each, so steps that cost nothing
        // occur as well.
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
        // Counts a prize where collect agrees to give it. The key is the step with its side, so a
        // count of 2 would mean that it was paid twice.
        const auto collect = [&](SeasonPassPrize prize) {
            if (season.collect(prize)) ++given[{prize.segment, prize.isFree}];
        };
        for (int act = 0; act < 60; ++act) switch (draw(8)) {
                case 0:
                    // Asks for steps 0 to 11, while the ids end at 9 at the latest. Prizes that
                    // are unknown, not reached or already paid have to be refused.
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
                    // Coins end up on the way to the next step, in the bank, or in the price of
                    // the steps just reached. With 5 coins held, 12 new ones and a step at 10, 7
                    // stay, and 7 - 5 + 10 = 12. With the rest that is given back, the sum has to
                    // be what was added.
                    int used =
                        season.progress.collectedPoints - before + season.progress.bonusBankPoints - bank;
                    for (int id = steps + 1; id <= season.lastCompletedSegment(); ++id)
                        used += season.table.find(id)->points;
                    ASSERT_EQ(used + rest, points) << "seed " << seed;
                    // Coins may be refused only when no step is left to reach.
                    ASSERT_TRUE(rest == 0 || season.areAllSegmentsCompleted());
                }
            }
        for (const SeasonPassPrize prize : season.owedPrizes()) collect(prize);
        // Noted before the bank is emptied. Asking twice shows that the second time gives nothing.
        const int held = season.progress.paidPrizesUnlocked ? season.diamondsInBank() : 0;
        for (int time = 0; time < 2; ++time) diamonds += season.collectBank().value_or(0);
        ASSERT_EQ(diamonds, held);
        // The pass also opens the golden side of steps reached before it, so each reached step
        // ends with two prizes, or with one where the pass stayed locked.
        const size_t sides = season.progress.paidPrizesUnlocked ? 2 : 1;
        ASSERT_EQ(given.size(), steps(season).size() * sides) << "seed " << seed;
        for (const auto& [prize, times] : given) ASSERT_EQ(times, 1) << "seed " << seed;
    }
}

TEST(SeasonTest, ASaveIsReadWhole) {
    // The unnamed first argument just tells the template which type to read. The text has to come
    // back letter for letter, so a field that is lost, renamed or moved in the save shows here.
    const auto readAndWritten = []<typename T>(T, std::string_view saved) {
        return toJson(toValue(fromValue<T>(parseJson(saved).value())));
    };
    for (
        const std::string_view saved :
        {R"({"pointsBeforeUpdate":3,"lastUpdatedSegment":4,"pendingSegmentsUpdate":[5,6],"typeId":"spring",)"
         R"("iteration":7,"collectedPoints":8,"completedSegments":[{"index":1,"freePrizeCollected":true,)"
         R"("paidPrizeCollected":true}],"bonusBankPoints":9,"bonusBankPaid":4,"bonusBankCollected":true,"paidPrizesUnlocked":true,)"
         R"("welcomeShown":true,"mainShownAfterSegmentWin":true,"mainShownAfterBonusBankUpdate":true,)"
         R"("prizedPurchaseShown":true,"timerCompletedShown":true,"wasPassUsed":true,"lastTutorialStep":2})"})
        EXPECT_EQ(readAndWritten(SeasonPassUserProgressData(), saved), saved);
    for (const std::string_view saved :
         {R"({"typeId":"spring","firstAttemptPoints":5,"secondAttemptPoints":3,"defaultAttemptPoints":1,)"
          R"("segments":[{"id":1,"points":10,"freeGiftType":"simple","freeGiftsData":[{"bonusName":"bomb1",)"
          R"("count":2}],"paidGiftType":"double","paidGiftsData":[{"bonusName":"mitten","count":3}]}]})"})
        EXPECT_EQ(readAndWritten(SeasonPassSegmentsData(), saved), saved);
    for (
        const std::string_view saved :
        {R"({"it":3,"pur":true,"ty":"spring","st":[0,1],"fr":[0],"go":[1],"po":5,"ba":6,"bp":4,"ov":true,"us":true})"})
        EXPECT_EQ(readAndWritten(SeasonInRecord(), saved), saved);
}

TEST(SeasonTest, RelatedGiftsStandApartAndDiamondsCloseALongRow) {
    core::Context context;
    const core::Context::Entry entry{context};
    const auto shown = [](const std::vector<const char*>& names) {
        std::vector<GiftBoosterData> gifts;
        for (const char* name : names) gifts.push_back({name, 1});
        std::vector<std::string> order;
        for (const GiftBoosterData& gift : inShownOrder(gifts)) order.push_back(gift.bonusName);
        return order;
    };
    const auto apart = shown({"horizontal", "vertical", "mitten", "diamonds", "candyIcon"});
    const auto placeOf = [&](const char* name) { return std::ranges::find(apart, name) - apart.begin(); };
    // Neighbours are 1 apart, so more than 1 means that another gift stands between the two. In
    // the row of eleven below, the diamonds are given first and have to come last.
    EXPECT_GT(std::abs(placeOf("horizontal") - placeOf("vertical")), 1);
    EXPECT_EQ(shown({"diamonds", "mitten", "candyIcon", "bomb1", "a", "b", "c", "d", "e", "f", "g"}).back(),
              "diamonds");
}

TEST(SeasonTest, TheMapDoesOneThingAfterTheOther) {
    using enum SeasonPassMapStep;
    Season season = seasonOn({0, 1});
    SeasonPassUserProgressData& progress = season.progress;
    const auto next = [&](bool isOver = false) { return nextMapStep(season, isOver, false); };
    // The last argument goes first: the same season would otherwise open its ladder, as it does
    // further down.
    EXPECT_EQ(nextMapStep(season, false, true), SETTLE_LAST);
    progress.welcomeShown = false;
    EXPECT_EQ(next(), WELCOME);
    // Whoever wasn't welcomed gets no farewell either.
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
    // The loop touches no flag, so the filling of the bank decides. The ladder is shown at the
    // first diamond and at the fifth, and the map stays quiet at 2, 3, 4 and 6.
    for (int diamonds = 1; diamonds <= 6; ++diamonds) {
        season.addPoints(TEN_COINS);
        EXPECT_EQ(next(), diamonds == 1 || diamonds == 5 ? LADDER : NONE) << diamonds;
    }
    progress.timerCompletedShown = true;
    EXPECT_EQ(next(true), NONE);
}

TEST(SeasonTest, TheIconGoesWhenAllIsTaken) {
    Season season = seasonOn({0, 1});
    season.completeFirstSegment();
    season.addPoints(1);
    season.progress.paidPrizesUnlocked = true;
    EXPECT_TRUE(isIconDue(season, false));
    for (const SeasonPassPrize prize : season.owedPrizes()) season.collect(prize);
    EXPECT_FALSE(isIconDue(season, false));
    SeasonPassBonusBankConfig bank = bankOf(9);
    bank.typeIds = {"chinese"};
    season.change(bank);
    EXPECT_FALSE(isIconDue(season, false)) << "it is another season's bank";
    // The season's own bank keeps the icon even while it is empty, because coins can still go into
    // it. Something is owed from the first ten coins on, and once the bank is collected the icon
    // goes.
    season.change(bankOf(9));
    EXPECT_TRUE(isIconDue(season, false));
    EXPECT_FALSE(season.owesAnything());
    season.addPoints(TEN_COINS);
    EXPECT_TRUE(season.owesAnything());
    season.collectBank();
    EXPECT_FALSE(isIconDue(season, false));
    EXPECT_FALSE(season.owesAnything());
}

/// How often the bot wins each level of the campaign.
std::vector<double> winRates() {
    std::ifstream ledger(test::inSources("content/levels/ledgers/MLP.tsv"));
    std::string line;
    // Skips the line of titles. The rates begin with a 1 for index 0, so that index n belongs to
    // level n. The level in the row isn't compared, so the rows have to run on from level 1
    // without a gap.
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
            // Adds what a level brings on average. At a win rate of 0.6 the first attempt weighs
            // 0.6, the second 0.4 * 0.6 = 0.24, and the remaining 0.16 stands for later ones. At
            // 5, 3 and 1 coins that makes 3 + 0.72 + 0.16 = 3.88. A ledger that is too short ends
            // the test, because at throws.
            for (double points = 0; points < needed; ++wins) {
                const double rate = rates.at(first + wins);
                points += rate * table.pointsAfter(0) + (1 - rate) * rate * table.pointsAfter(1) +
                          (1 - rate) * (1 - rate) * table.pointsAfter(2);
            }
            // At six wins a day, more than 22 and at most 26 days mean 133 to 156 wins.
            const double days = wins / 6.0;
            std::printf("%11d   %.1f\n", first, days);
            EXPECT_GT(days, 22);
            EXPECT_LE(days, 26);
        }
}

}  // namespace
}  // namespace game
