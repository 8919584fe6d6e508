#include <gmock/gmock.h>

#include "game/events/seasonPass/season/SeasonInRecord.h"
#include "game/events/seasonPass/season/SeasonsOfPlayer.h"
#include "tests/game/events/seasonPass/Ladders.h"

namespace game {
namespace {

using testing::ElementsAre;

/// In the season of that number, on its way to the last step.
SeasonsOfPlayer playerIn(int iteration, int points = 0) {
    SeasonsOfPlayer player{.running = seasonOn({0, 5, 10, 10})};
    player.running.progress.iteration = iteration;
    player.running.addPoints(points);
    return player;
}

Season unplayed(const std::string&) { return {.table = ladder({0, 5, 10, 10})}; }

TEST(SeasonsOfPlayerTest, ASeasonWithPrizesWaitsForItsEndToBeSeen) {
    SeasonsOfPlayer player = playerIn(3, 4);
    player.begin(4, "chinese");
    EXPECT_FALSE(player.last) << "It had none";
    EXPECT_EQ(player.find(3), nullptr);
    player.running.progress.welcomeShown = true;
    player.running.addPoints(5);
    player.begin(5, "spring");
    ASSERT_TRUE(player.last);
    EXPECT_EQ(player.find(4), &*player.last);
    EXPECT_EQ(player.find(5), &player.running);
    EXPECT_FALSE(player.running.progress.welcomeShown);
    EXPECT_FALSE(player.isLastInTheWay());

    player.running.progress.welcomeShown = true;
    player.running.addPoints(5);
    EXPECT_TRUE(player.isLastInTheWay());
    player.begin(6, "chinese");
    EXPECT_EQ(player.last->progress.iteration, 5);
    EXPECT_EQ(player.settled, 4);
    player.closeLast();
    EXPECT_EQ(player.settled, 5);
}

/// Whether it was paid in that hour or not.
TEST(SeasonsOfPlayerTest, AnHourOfAWrongClockEndsNoSeason) {
    for (const int wrong : {1, 4, 40})
        for (const bool isSettled : {false, true}) {
            SCOPED_TRACE(join(wrong, " ", isSettled));
            SeasonsOfPlayer player = playerIn(3, 7);
            player.unlockPaidPrizes(3);
            player.begin(wrong, "chinese");
            EXPECT_EQ(player.isLastDue(), wrong > 3);
            if (isSettled && player.isLastDue()) player.closeLast();
            player.running.progress.welcomeShown = true;
            player.running.addPoints(5);
            ASSERT_TRUE(player.resume(3));
            EXPECT_TRUE(player.running.progress.paidPrizesUnlocked);
            EXPECT_EQ(player.running.progress.collectedPoints, 2);
            if (!player.resume(4)) player.begin(4, "chinese");
            EXPECT_TRUE(player.isLastDue()) << "Now it has ended";
            EXPECT_EQ(player.last->progress.iteration, 3);
        }
}

TEST(SeasonsOfPlayerTest, APassThatWasBoughtWhileTheClockWasAheadOpensTheNextSeason) {
    SeasonsOfPlayer player = playerIn(3, 7);
    player.begin(40, "chinese");
    player.unlockPaidPrizes(40);
    player.resume(3);
    player.begin(4, "chinese");
    EXPECT_TRUE(player.running.progress.paidPrizesUnlocked);
    player.begin(5, "spring");
    EXPECT_FALSE(player.running.progress.paidPrizesUnlocked);
}

/// Two wrong clocks, or an older game, have left nothing of it but the note that it was paid.
TEST(SeasonsOfPlayerTest, ASeasonThatBeginsAnewIsPaidAnew) {
    SeasonsOfPlayer player = playerIn(3, 7);
    const auto play = [&](int iteration) {
        if (!player.resume(iteration)) player.begin(iteration, "spring");
        player.running.progress.welcomeShown = true;
        player.running.addPoints(5);
    };
    play(40);
    player.closeLast();
    play(41);
    play(3);
    player.begin(4, "chinese");
    ASSERT_TRUE(player.isLastDue());
    EXPECT_THAT(player.last->owedPrizes(), ElementsAre(SeasonPassPrize{1, true}));
}

/// He comes back only when that has ended, too.
TEST(SeasonsOfPlayerTest, AnHourOfAClockThatIsBehindHidesNoPrizes) {
    SeasonsOfPlayer player = playerIn(3, 7);
    player.unlockPaidPrizes(3);
    player.begin(2, "chinese");
    player.running.progress.welcomeShown = true;
    player.running.addPoints(5);
    EXPECT_FALSE(player.resume(4));
    ASSERT_TRUE(player.isLastInTheWay());
    EXPECT_EQ(player.last->progress.iteration, 2);
    player.begin(4, "chinese");
    ASSERT_TRUE(player.isLastDue());
    EXPECT_THAT(player.last->owedPrizes(), ElementsAre(SeasonPassPrize{1, true}, SeasonPassPrize{1, false}));
}

TEST(SeasonsOfPlayerTest, CoinsWaitForTheWelcome) {
    SeasonsOfPlayer player = playerIn(3);
    player.running.progress.welcomeShown = false;
    player.addCoins(3);
    player.addCoins(4);
    EXPECT_EQ(player.coins, 7);
    player.running.progress.welcomeShown = true;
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
    player.begin(4, "chinese");
    EXPECT_TRUE(player.tutorialCompleted());
}

TEST(SeasonsOfPlayerTest, AGoldenPassOpensTheSeasonItWasPaidForOrElseTheNext) {
    SeasonsOfPlayer player = playerIn(3, 5);
    player.begin(4, "chinese");
    EXPECT_TRUE(player.unlockPaidPrizes(3));
    EXPECT_TRUE(player.last->progress.paidPrizesUnlocked);
    EXPECT_FALSE(player.running.progress.paidPrizesUnlocked);
    EXPECT_TRUE(player.unlockPaidPrizes(3)) << "A second one";
    EXPECT_TRUE(player.running.progress.paidPrizesUnlocked);
    EXPECT_FALSE(player.unlockPaidPrizes(4)) << "It waits for the next season";
    EXPECT_FALSE(SeasonsOfPlayer().unlockPaidPrizes(0)) << "None has begun";
}

TEST(SeasonsOfPlayerTest, WhatAnEarlierSeasonOwesIsPaidOnOneDevice) {
    const SeasonPassUserProgressData earlier = playerIn(3, 5).running.progress;
    SeasonsOfPlayer player = playerIn(4);
    EXPECT_FALSE(player.join(earlier, unplayed)) << "Nothing of it shows on the ladder";
    ASSERT_TRUE(player.last);
    EXPECT_THAT(player.last->owedPrizes(), ElementsAre(SeasonPassPrize{1, true}));
    player.settled = 3;
    player.join(player.running.progress, unplayed);
    EXPECT_FALSE(player.isLastDue()) << "The other one has paid it meanwhile";
    player.join(earlier, unplayed);
    EXPECT_FALSE(player.isLastDue());
    EXPECT_TRUE(player.join(playerIn(4, 2).running.progress, unplayed));
}

TEST(SeasonsOfPlayerTest, TwoPeopleFindTheirOwn) {
    SeasonsOfPlayer player = playerIn(4, 7);
    player.last = playerIn(3, 5).running;
    player.coins = 2;
    player.settled = 2;
    player.wasTaught = player.areCoinsNew = true;
    const Value anna = player.putAway();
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

    phone.progress.bonusBankCollected = true;
    Season third = seasonOn(points);
    third.progress.welcomeShown = false;
    third.progress.lastUpdatedSegment = 1;
    third.join(phone.progress);
    EXPECT_TRUE(third.progress.bonusBankCollected && third.progress.welcomeShown);
    EXPECT_EQ(third.progress.lastUpdatedSegment, SeasonPassShownProgress::NONE) << "he saw that there";
}

}  // namespace
}  // namespace game
