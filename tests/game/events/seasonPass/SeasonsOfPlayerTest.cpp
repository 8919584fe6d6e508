/*
 * Checks how the seasons of one player follow each other and how two devices agree on them,
 * without a game around it. A SeasonsOfPlayer holds the running season and the earlier ones: goTo
 * moves on, due lists those that still need a farewell, and join takes in what another device has
 * told. The helpers stand for parts of a visit: play enters a season and wins coins, payDebts
 * holds the farewells, and tell carries the record across. Paid prizes are mostly compared as
 * texts, so one that is missing or paid twice shows.
 */
#include <gmock/gmock.h>
#include <map>
#include <random>
#include <set>

#include "game/events/seasonPass/season/SeasonInRecord.h"
#include "game/events/seasonPass/season/SeasonsOfPlayer.h"
#include "tests/game/events/seasonPass/Ladders.h"

namespace game {
namespace {

using testing::ElementsAre;

/// In the season of that number, on its way to the last step.
SeasonsOfPlayer playerIn(int iteration, int points = 0) {
    // After the free step the ladder asks for 5, 10 and 10 coins. So 4 coins reach nothing, 5
    // reach step 1 and 15 reach step 2.
    SeasonsOfPlayer player{.running = seasonOn({0, 5, 10, 10})};
    player.running.progress.iteration = iteration;
    player.running.addPoints(points);
    return player;
}

// The ladder for a season that a device hears of from the record and hasn't played itself. It
// comes without progress.
Season unplayed(const std::string&) { return {.table = ladder({0, 5, 10, 10})}; }

/// Wins so many coins there, as if it had its ladder and had welcomed him.
void play(SeasonsOfPlayer& player, int iteration, int points = 5, bool areClocksAlike = true) {
    // The ladder and the welcome have to be there before the coins, since a season without a
    // welcome refuses them. The 5 coins given by default are just enough for step 1.
    player.goTo(iteration, "spring");
    player.goOn(areClocksAlike);
    player.running.table = ladder({0, 5, 10, 10});
    player.running.progress.welcomeShown = true;
    player.running.addPoints(points);
}

/// As he is in his record, so that the other device hears of it.
void tell(const SeasonsOfPlayer& from, SeasonsOfPlayer& to) {
    // The progress goes into the record's form and back, so whatever the record doesn't carry is
    // lost here, too. The exchange goes one way, and the teller learns nothing.
    const auto told = [](const Season& season) { return SeasonInRecord::of(season.progress).progress(); };
    to.join(told(from.running), unplayed);
    for (const Season& season : from.others) to.join(told(season), unplayed);
}

using Prizes = std::vector<std::string>;

/// As at all farewells that are due. Gives what was paid.
Prizes payDebts(SeasonsOfPlayer& player) {
    Prizes paid;
    // These are pointers to seasons inside the player, so tidy, which drops settled ones, has to
    // wait until the loop is through.
    for (Season* last : player.due()) {
        for (const SeasonPassPrize prize : last->owedPrizes()) {
            last->collect(prize);
            paid.push_back(
                join(last->progress.iteration, prize.isFree ? ": free " : ": golden ", prize.segment));
        }
        last->progress.timerCompletedShown = true;
    }
    player.tidy();
    return paid;
}

TEST(SeasonsOfPlayerTest, ASeasonWithStepsWaitsForItsFarewell) {
    // Season 3 stops one coin short of step 1 and passes without a farewell. Seasons 4 and 5 reach
    // the step and are kept until they are paid, the older one first.
    SeasonsOfPlayer player = playerIn(3, 4);
    play(player, 4);
    EXPECT_TRUE(player.due().empty()) << "It had none";
    play(player, 5);
    EXPECT_THAT(player.due(), ElementsAre(player.find(4)));
    EXPECT_EQ(player.find(5), &player.running);
    play(player, 6);
    EXPECT_THAT(payDebts(player), ElementsAre("4: free 1", "5: free 1"));
    EXPECT_FALSE(player.find(4) || player.find(5));
    // Thirteen more seasons go by and are paid in turn, and still no more than 8 earlier ones are
    // kept.
    for (int iteration = 7; iteration < 20; ++iteration) {
        play(player, iteration);
        payDebts(player);
    }
    EXPECT_EQ(player.others.size(), 8) << "The save doesn't grow";
}

/// He has played for a year, and is in season 30.
SeasonsOfPlayer regular() {
    // Debts are paid before the 7 coins are won, so the running season keeps its own open. He ends
    // in season 30 with step 1 reached, its prize not taken and 2 coins on the way to step 2.
    SeasonsOfPlayer player = playerIn(15);
    for (int iteration = 16; iteration <= 30; ++iteration) {
        play(player, iteration, 0);
        payDebts(player);
        player.running.addPoints(7);
    }
    return player;
}

/// Whether he was paid in that hour or not, and whether he comes back in this season or only in the next.
TEST(SeasonsOfPlayerTest, AnHourOfAWrongClockTakesNothingAndGivesNothingTwice) {
    for (const int wrong : {1, 29, 31, 300})
        for (const bool isPaidThen : {false, true})
            for (const bool isBackInTime : {false, true}) {
                SCOPED_TRACE(join(wrong, " ", isPaidThen, " ", isBackInTime));
                SeasonsOfPlayer player = regular();
                player.unlockPaidPrizes(30);
                play(player, wrong, 0, false);
                // Step 1 with both sides is what he has won so far. Back in time, his 2 coins and
                // 8 new ones pay the 10 of step 2, which adds two prizes. Each has to appear once,
                // whether it was paid in the wrong hour or at the real end.
                Prizes paid = isPaidThen ? payDebts(player) : Prizes(), wanted{"30: free 1", "30: golden 1"};
                if (isBackInTime) {
                    play(player, 30, 8);
                    EXPECT_TRUE(player.due().empty()) << "He has heard the others' farewells";
                    wanted.insert(wanted.end(), {"30: free 2", "30: golden 2"});
                }
                player.goTo(31, "chinese");
                std::ranges::copy(payDebts(player), std::back_inserter(paid));
                EXPECT_THAT(paid, testing::UnorderedElementsAreArray(wanted));
            }
}

/// The bank is paid in that hour, too.
TEST(SeasonsOfPlayerTest, AfterAnHourOfAWrongClockTheBankGoesOnOnAllDevices) {
    // The steps cost 5 + 10 + 10 coins, and what comes on top goes into the bank.
    constexpr int ALL_STEPS = 25;
    SeasonsOfPlayer phone = playerIn(3);
    phone.running.change(bankOf(9));
    phone.running.completeFirstSegment();
    phone.running.addPoints(ALL_STEPS + 2 * TEN_COINS);
    phone.unlockPaidPrizes(3);
    SeasonsOfPlayer tablet = phone;
    play(phone, 40, 0);
    // Collected by hand, because payDebts pays the steps and leaves the bank alone.
    EXPECT_EQ(phone.due().at(0)->collectBank(), 2);
    payDebts(phone);
    tell(phone, tablet);
    play(phone, 3, 0);
    // The 2 diamonds were paid in the wrong hour, so the bank starts afresh: ten new coins make 1
    // diamond and not 3. The tablet has just heard of that payment and has to count the same way.
    for (SeasonsOfPlayer* player : {&phone, &tablet}) {
        SCOPED_TRACE(player == &phone ? "phone" : "tablet");
        EXPECT_TRUE(isIconDue(player->running, false));
        player->running.progress.mainShownAfterSegmentWin = true;
        player->running.progress.mainShownAfterBonusBankUpdate = true;
        EXPECT_EQ(nextMapStep(player->running, false, false), SeasonPassMapStep::NONE) << "it isn't over";
        EXPECT_FALSE(player->running.owesAnything());
        EXPECT_EQ(player->running.addPoints(TEN_COINS), 0);
        EXPECT_EQ(player->running.diamondsInBank(), 1) << "what he sees is what he gets";
        EXPECT_EQ(player->running.progress.pendingUpdatePoints, TEN_COINS) << "the ladder shows what is new";
    }
    // Both devices have added ten coins since the payment. The join doesn't add them up, so 1
    // diamond is paid and not 2, and once the phone hears of it nothing is owed there.
    tell(phone, tablet);
    play(tablet, 4, 0);
    EXPECT_EQ(tablet.due().at(0)->collectBank(), 1);
    tell(tablet, phone);
    EXPECT_FALSE(phone.running.owesAnything());
}

TEST(SeasonsOfPlayerTest, APassThatWasBoughtWhileTheClockWasAheadOpensTheSeasonOrTheNext) {
    for (const bool areClocksAlike : {true, false})
        for (const bool hasOne : {true, false}) {
            SCOPED_TRACE(join(areClocksAlike, " ", hasOne));
            SeasonsOfPlayer player = regular();
            if (hasOne) player.unlockPaidPrizes(30);
            play(player, 300, 0, areClocksAlike);
            player.unlockPaidPrizes(300);
            std::vector<int> open;
            for (int iteration = 30; iteration < 40; ++iteration) {
                play(player, iteration, 0, areClocksAlike);
                if (player.running.progress.paidPrizesUnlocked) open.push_back(iteration);
                EXPECT_EQ(player.seasonToPayFor(areClocksAlike), iteration) << "300 has its own";
            }
            // With the clocks alike the pass opens season 30 on the way back. If 30 is golden
            // already, it is kept for 31. Where the clocks differ, it goes to 31 in both cases.
            EXPECT_EQ(open, hasOne ? std::vector({30, 31}) : std::vector({areClocksAlike ? 30 : 31}));
        }
}

/// Also while the phone, on which it was bought, stays off.
TEST(SeasonsOfPlayerTest, APassThatWasBoughtWhileTheClockWasAheadIsOnTheTabletToo) {
    SeasonsOfPlayer phone = regular(), tablet = phone;
    play(phone, 40);
    phone.unlockPaidPrizes(40);
    // The phone tells of its purchase once and isn't heard again. The tablet, still in season 30,
    // has to open its own season from what it heard about season 40.
    tell(phone, tablet);
    tablet.goOn(true);
    EXPECT_TRUE(tablet.running.progress.paidPrizesUnlocked);
}

/// The clock may go wrong, or right again, before the store answers.
TEST(SeasonsOfPlayerTest, APassIsThereWheneverItWasAskedForAndPaid) {
    for (const int wrong : {1, 22, 29, 31, 300})
        for (const bool isAskedInTime : {false, true})
            for (const bool isPaidInTime : {false, true}) {
                SCOPED_TRACE(join(wrong, " ", isAskedInTime, " ", isPaidInTime));
                SeasonsOfPlayer player = regular();
                const auto goTo = [&](int season) { play(player, season, 0, season == 30); };
                if (!isAskedInTime) goTo(wrong);
                // The season to pay for is noted when he asks, because the clock may change before
                // the payment arrives. unlockPaidPrizes gets this number and not the season of the
                // moment.
                const int asked = player.seasonToPayFor(isAskedInTime);
                goTo(isPaidInTime ? 30 : wrong);
                player.unlockPaidPrizes(asked);
                // One case is left out: asked for in season 30 and paid while the clock is ahead.
                // That pass belongs to 30, so the later season needn't be open. Back in 30 it has
                // to be there in all 20 cases.
                if (isPaidInTime || !isAskedInTime || wrong < 30)
                    EXPECT_TRUE(player.running.progress.paidPrizesUnlocked) << "He has just paid";
                goTo(30);
                EXPECT_TRUE(player.running.progress.paidPrizesUnlocked);
            }
}

TEST(SeasonsOfPlayerTest, CoinsWaitForTheWelcome) {
    SeasonsOfPlayer player = playerIn(3);
    player.running.progress.welcomeShown = false;
    // Not yet welcomed, he keeps the coins in hand: 3 + 4 = 7. After the welcome they pay the 5 of
    // step 1 and leave 2, and the free step 0 is completed on the way.
    player.addCoins(3);
    player.addCoins(4);
    EXPECT_EQ(player.coins, 7);
    player.running.progress.welcomeShown = true;
    // Cleared first, so that the change can be seen. Spending the coins is news for the record,
    // which still holds the 7.
    player.areCoinsNew = false;
    player.applyCollectedCoins();
    EXPECT_EQ(player.coins, 0);
    EXPECT_TRUE(player.areCoinsNew) << "The server still has them";
    EXPECT_THAT(steps(player.running), ElementsAre(0, 1));
    EXPECT_EQ(player.running.progress.collectedPoints, 2);
}

TEST(SeasonsOfPlayerTest, TheLessonIsGivenOnceInALife) {
    SeasonsOfPlayer player = playerIn(3);
    player.completeTutorialStep(SeasonsOfPlayer::TUTORIAL_STEPS - 1);
    EXPECT_FALSE(player.tutorialCompleted());
    player.completeTutorialStep(SeasonsOfPlayer::TUTORIAL_STEPS);
    // The lesson belongs to the player and not to a season, so the next season doesn't reset it.
    player.goTo(4, "chinese");
    EXPECT_TRUE(player.tutorialCompleted());
}

TEST(SeasonsOfPlayerTest, AGoldenPassOpensTheSeasonItWasPaidForOrElseTheNext) {
    SeasonsOfPlayer player = playerIn(3, 5);
    player.goTo(4, "chinese");
    // The result says whether a season was opened now. The first pass goes to season 3, which is
    // over but still owes step 1. The second finds 3 open and goes to 4. The third finds 4 open
    // and is kept.
    EXPECT_TRUE(player.unlockPaidPrizes(3));
    EXPECT_TRUE(player.due().at(0)->progress.paidPrizesUnlocked);
    EXPECT_FALSE(player.running.progress.paidPrizesUnlocked);
    EXPECT_TRUE(player.unlockPaidPrizes(3)) << "A second one";
    EXPECT_TRUE(player.running.progress.paidPrizesUnlocked);
    EXPECT_FALSE(player.unlockPaidPrizes(4)) << "It waits for the next season";
    EXPECT_FALSE(SeasonsOfPlayer().unlockPaidPrizes(0)) << "None has begun";
}

TEST(SeasonsOfPlayerTest, WhatAnEarlierSeasonOwesIsPaidOnOneDevice) {
    SeasonsOfPlayer phone = playerIn(3, 5), tablet = playerIn(4);
    // The result of join says whether the running ladder has something new to show. A debt of
    // season 3 doesn't count, while the 2 coins won in season 4 at the end do.
    EXPECT_FALSE(tablet.join(phone.running.progress, unplayed)) << "Nothing of it shows on the ladder";
    phone.goTo(4, "spring");
    EXPECT_THAT(payDebts(tablet), ElementsAre("3: free 1"));
    // The phone has moved on by itself and still has the debt when it hears of the payment. Its
    // own news, told back afterwards, mustn't wake the debt on the tablet.
    tell(tablet, phone);
    EXPECT_TRUE(phone.due().empty()) << "The other one has paid it meanwhile";
    tell(phone, tablet);
    EXPECT_TRUE(tablet.due().empty());
    EXPECT_TRUE(tablet.join(playerIn(4, 2).running.progress, unplayed));
}

/// The phone, which was on in the hour of the wrong clock, isn't used again.
TEST(SeasonsOfPlayerTest, WhatIsWonAfterAWrongClockIsPaidOnTheOtherDevice) {
    SeasonsOfPlayer phone = playerIn(3, 5), tablet = playerIn(3, 5);
    play(phone, 40);
    EXPECT_THAT(payDebts(phone), ElementsAre("3: free 1"));
    tell(phone, tablet);
    // Both devices had step 1, and the phone has paid it. These 10 coins reach step 2 in the same
    // season. The phone's old news comes once more before the farewell, and still the free prize
    // of step 2 has to be paid, and nothing else.
    tablet.running.addPoints(10);
    play(tablet, 4);
    tell(phone, tablet);
    EXPECT_THAT(payDebts(tablet), ElementsAre("3: free 2"));
}

/// Two devices take turns for months, and in one visit of twenty the clock is wrong.
TEST(SeasonsOfPlayerTest, WithWrongClocksOnTwoDevicesEachPrizeIsPaidOnce) {
    for (int seed = 0; seed < 1000; ++seed) {
        SCOPED_TRACE(seed);
        std::mt19937 random(seed);
        const auto draw = [&](int outOf) { return static_cast<int>(random() % outOf); };
        SeasonsOfPlayer devices[2], record;
        std::map<std::string, int> paid;
        std::set<std::string> won;
        int today = 10;
        // The record stands for the server. By chance a device hears it before or after it enters
        // the season, and it leaves its whole state there at the end of the visit.
        const auto visit = [&](SeasonsOfPlayer& device, int season) {
            const bool isRecordFirst = draw(2) == 0;
            if (isRecordFirst) tell(record, device);
            play(device, season, 0, season == today);
            if (!isRecordFirst) tell(record, device);
            for (const std::string& prize : payDebts(device)) ++paid[prize];
            device.running.addPoints(draw(12));
            // What is won in a wrong hour isn't put down, so the test asks nothing about it. No
            // pass is bought here, so the prizes are free ones.
            if (season == today)
                for (const int step : steps(device.running)) won.insert(join(season, ": free ", step));
            record = device;
        };
        for (int day = 0; day < 30; ++day, today += draw(4) == 0)
            visit(devices[draw(2)], draw(20) == 0 ? today - 3 + draw(20) : today);
        // One more season begins and both devices visit it, so that the debts of the earlier ones
        // fall due.
        ++today;
        for (SeasonsOfPlayer& device : devices) visit(device, today);
        // The running season isn't due yet and is left out. Its number lies between 10 and 41, so
        // its two digits can't begin the number of another season. A prize that wasn't paid reads
        // as 0, because the map adds the missing entry.
        for (const std::string& prize : won)
            if (!prize.starts_with(join(today))) EXPECT_EQ(paid[prize], 1) << prize;
    }
}

TEST(SeasonsOfPlayerTest, TwoPeopleFindTheirOwn) {
    SeasonsOfPlayer player = playerIn(3, 5);
    play(player, 4, 7);
    player.coins = 2;
    player.wasTaught = player.areCoinsNew = true;
    const Value anna = player.putAway();
    // Someone without a past starts in the same season 4, but with no steps, no coins to put away
    // and no lesson behind him.
    player.takeOut({});
    EXPECT_EQ(player.running.progress.iteration, 4);
    EXPECT_THAT(steps(player.running), ElementsAre());
    EXPECT_TRUE(player.putAway().isNone()) << "Ben has never played";
    EXPECT_FALSE(player.tutorialCompleted());
    player.takeOut(anna);
    EXPECT_EQ(player.putAway(), anna);
}

TEST(SeasonsOfPlayerTest, WhatWasDoneOnTwoDevicesComesTogether) {
    const auto play = [](Season& season, int points, std::vector<SeasonPassPrize> taken) {
        season.completeFirstSegment();
        season.addPoints(points);
        for (const SeasonPassPrize prize : taken) season.collect(prize);
    };
    // Compared in the record's form, since what it doesn't carry may differ between the devices.
    const auto told = [](const Season& season) { return toValue(SeasonInRecord::of(season.progress)); };
    const std::vector<int> points{0, 5, 10, 10, 10};
    Season phone = seasonOn(points), tablet = seasonOn(points);
    // The phone pays 5 and 10 out of 22 coins and has 7 on the way to step 3. The tablet pays 5
    // out of 14 and has 9, one short of step 2.
    play(phone, 5 + 10 + 7, {{0, true}, {1, true}});
    // Opened before the play, or the golden prize of step 0 couldn't be collected there.
    tablet.progress.paidPrizesUnlocked = true;
    play(tablet, 5 + 9, {{0, false}, {1, true}});

    Season both = phone;
    // The device that is further up decides on the coins: 7, neither the tablet's 9 nor the sum of
    // 16. A prize counts as taken if one of the two took it, so step 0 is settled between them.
    // The tablet's pass makes the golden prizes of steps 1 and 2 owed.
    both.join(SeasonInRecord::of(tablet.progress).progress());
    EXPECT_THAT(steps(both), ElementsAre(0, 1, 2));
    EXPECT_EQ(both.progress.collectedPoints, 7);
    EXPECT_THAT(both.owedPrizes(),
                ElementsAre(SeasonPassPrize{1, false}, SeasonPassPrize{2, true}, SeasonPassPrize{2, false}));
    tablet.join(phone.progress);
    EXPECT_EQ(told(tablet), told(both)) << "whoever hears of the other";
    tablet.join(phone.progress);
    EXPECT_EQ(told(tablet), told(both)) << "however often";

    Season third = seasonOn(points);
    third.progress.welcomeShown = false;
    // This device last showed its ladder at step 1. The steps it hears of were opened on the
    // phone, so the join clears the mark.
    third.progress.lastUpdatedSegment = 1;
    third.join(phone.progress);
    EXPECT_TRUE(third.progress.welcomeShown);
    EXPECT_EQ(third.progress.lastUpdatedSegment, SeasonPassShownProgress::NONE) << "he saw that there";
}

}  // namespace
}  // namespace game
