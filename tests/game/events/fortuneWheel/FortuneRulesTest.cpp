/*
 * Checks the wheel without looking at its pictures: how it turns and stops, what the player may do
 * at a given time, and whether many spins add up. The motion and the rules are fed directly with
 * numbers, saved data and a date, so they need no running game. The last test goes through the
 * manager instead and compares its saved tickets and the diamonds with a tally of its own.
 */
#include <cmath>
#include <gmock/gmock.h>

#include "core/DateText.h"
#include "game/events/fortuneWheel/spin/FortuneRules.h"
#include "game/events/fortuneWheel/spin/WheelMotion.h"
#include "game/kit/tools/TimeUtils.h"
#include "tests/game/events/fortuneWheel/FortunePlayer.h"

namespace game {
namespace {

/// Where the arrow points at the end, in sectors from the first one on.
double stopOf(int sectors, int sector, bool swingsBack, double offset) {
    WheelMotion motion(sectors);
    motion.start(sector, swingsBack, offset);
    int slowings = 0, stops = 0, steps = 0, bends = 0;
    // The bound of 2000 ends a motion that would never stop by itself; the check for fewer than
    // 450 steps then reports it.
    while (motion.isMoving() && ++steps < 2000) {
        const auto step = motion.step();
        slowings += step.beginsToSlow;
        stops += step.stops;
        // Counts the steps in which the arrow is pushed aside by more than ten degrees. It has to
        // happen at least once.
        bends += motion.arrowAngle() < -10;
        EXPECT_TRUE(motion.arrowAngle() <= 0 && motion.arrowAngle() > -52);
    }
    EXPECT_GT(bends, 0);
    EXPECT_EQ(slowings, 1);
    EXPECT_EQ(stops, 1);
    EXPECT_LT(steps, 450);
    // Drops the full turns and divides by the width of a sector. With nine sectors of 40 degrees,
    // a rest of 194.366 degrees gives 4.859: within sector 4, near its end.
    return std::fmod(motion.angle(), 360) / (360.0 / sectors);
}

TEST(WheelMotionTest, StopsInTheSectorThatWasDrawn) {
    for (int sectors = 1; sectors <= 12; ++sectors)
        for (int sector = 0; sector < sectors; ++sector)
            for (const bool swingsBack : {false, true})
                for (const double offset : {0.0, 0.5, 0.999}) {
                    // The part of the sector that lies behind the arrow. It stays clear of both
                    // borders even for the offsets 0 and 0.999, so the arrow never seems to point
                    // at a neighbour.
                    const double place = stopOf(sectors, sector, swingsBack, offset) - sector;
                    ASSERT_TRUE(place > 0.1 && place < 0.99) << sectors << " " << sector << " " << place;
                }
    EXPECT_NEAR((5 - stopOf(9, 4, true, 0.3)) * 40, 5.634, 0.001);
}

TEST(FortuneRulesTest, WhatThePlayerCanDo) {
    const Date noon = core::parseDateText("2023-12-01T12:00:00Z");
    const auto ago = [&](double minutes) {
        return Date{noon.milliseconds - TimeUtils::minutesToMs(minutes)};
    };
    // Two adverts a day, with a quarter of an hour between them. The tutorial begins at level 9,
    // so level 20 below is past it.
    const FortuneWheelData config{.attempts = 2, .delay = 0.25, .tutorialLevel = 9};
    using Rules = FortuneRules;
    const struct {
        const char* what;
        FortuneSavedData saved;
        Rules::State state;
        // The wooden count takes in the day's spin or an advert that is ready: two tickets and the
        // day's spin make 3, and ten minutes after an advert it is 0. After the last gold ticket
        // firstWheel goes to 1, which has the day's spin, while nextWheel goes one down to 2,
        // where a silver ticket is left.
        int wood, firstWheel, nextWheel;
    } cases[] = {
        {"a new player", {}, Rules::TUTORIAL, 1, 1, 1},
        {"each day", {.isTutorialShowed = true}, Rules::CAN_SPIN, 1, 1, 1},
        {"two tickets and the day's spin",
         {.isTutorialShowed = true, .freeSpinCount = 2},
         Rules::CAN_SPIN,
         3,
         1,
         1},
        {"adverts", {.lastFreeSpinDate = noon, .isTutorialShowed = true}, Rules::CAN_WATCH_AD, 1, 1, 1},
        {"after an advert",
         {.lastSpinDate = ago(10), .lastFreeSpinDate = noon, .adsViewedCount = 1, .isTutorialShowed = true},
         Rules::TIMER,
         0,
         1,
         1},
        {"after the last advert",
         {.lastSpinDate = ago(20), .lastFreeSpinDate = noon, .adsViewedCount = 2, .isTutorialShowed = true},
         Rules::VIEW_LIMIT_REACHED,
         0,
         1,
         1},
        {"two gold tickets",
         {.lastSpinDate = ago(20),
          .lastFreeSpinDate = noon,
          .adsViewedCount = 2,
          .isTutorialShowed = true,
          .goldSpinCount = 2},
         Rules::VIEW_LIMIT_REACHED,
         0,
         3,
         1},
        {"the gold wheel with a ticket more",
         {.isTutorialShowed = true, .silverSpinCount = 1, .goldSpinCount = 1, .multiStep = 3},
         Rules::CAN_SPIN,
         1,
         3,
         3},
        {"after the last gold ticket",
         {.isTutorialShowed = true, .silverSpinCount = 1, .multiStep = 3},
         Rules::CAN_WATCH_AD,
         1,
         1,
         2},
        {"after the last silver ticket",
         {.isTutorialShowed = true, .goldSpinCount = 1, .multiStep = 2},
         Rules::CAN_WATCH_AD,
         1,
         1,
         1},
    };
    for (const auto& [what, saved, state, wood, firstWheel, nextWheel] : cases) {
        SCOPED_TRACE(what);
        const Rules rules{config, saved, noon};
        EXPECT_EQ(rules.state(20), state);
        EXPECT_EQ(rules.spinCount(1), wood);
        EXPECT_EQ(rules.firstWheel(), firstWheel);
        EXPECT_EQ(rules.nextWheel(), nextWheel);
    }
}

TEST(FortuneRulesTest, AClockThatWasAheadBlocksNothing) {
    const Date noon = core::parseDateText("2023-12-01T12:00:00Z");
    const FortuneWheelData config{.attempts = 2, .delay = 0.25};
    for (const double days : {1, 365}) {
        const Date ahead{noon.milliseconds + TimeUtils::daystoMs(days)};
        FortuneSavedData saved{.lastSpinDate = ahead, .lastFreeSpinDate = ahead, .isTutorialShowed = true};
        // Dates from the future are brought back to noon. The full 15 minutes are then left, and
        // not a day or a year more, and the daily spin returns one day later.
        saved.correct(noon);
        EXPECT_EQ((FortuneRules{config, saved, noon}.getTimeForNewSpin()), 15min);
        EXPECT_TRUE((FortuneRules{config, saved, {noon.milliseconds + TimeUtils::DAY}}.hasDailySpin()));
    }
}

/// Each spin takes one ticket, and pays its prize once.
MAP_TEST(FortuneRulesTest, TenThousandSpinsAddUp) {
    playUpTo(60);
    publish(game, "fortune_wheel_config", wheelConfig(game));
    wheel()->change([](FortuneSavedData& player) {
        // Replaces all that was saved and marks the day's spin as used, so that tickets alone pay
        // for the spins counted here.
        player = {.lastFreeSpinDate = TimeUtils::now(), .isTutorialShowed = true};
    });
    std::map<std::string, int> won;
    constexpr int SPINS = 10'000, ROLL = 1'000;
    int tickets = 0, diamonds = appData()->diamondCount;
    for (int spins = 0; spins < SPINS; ++spins) {
        if (!wheel()->rules().hasFreeSpin()) {
            FortuneWheelManager::addSpins<FortuneWheelData::WOOD>(ROLL);
            tickets += ROLL;
        }
        // Goes to a wheel that has a ticket, since one just won may be for another wheel than the
        // current one.
        wheel()->swapWheelState(wheel()->rules().firstWheel());
        const int step = wheel()->wheelStep();
        wheel()->spin(wheel()->config().prizesOf(step),
                      on(app(), [&](const std::optional<FortuneSpin>& spin) {
                          // Leaves only this callback when it fails, not the loop around it.
                          ASSERT_TRUE(spin);
                          ++won[join(step, " ", spin->prize.name)];
                          // Counts one for each prize that is a ticket, so the config must give
                          // tickets singly for the sum to hold.
                          tickets += spin->prize.ticketFor() > 0;
                          const GiftData gift = spin->prize.gift();
                          if (gift.bonusName == "diamonds") diamonds += gift.count;
                      }));
    }
    const FortuneSavedData left = wheel()->rules().saved;
    // What was handed out and won, less what was spent, must still be there: 11,000 tickets and
    // 10,000 spins would leave 1,000 over the three kinds.
    EXPECT_EQ(tickets - SPINS, left.freeSpinCount + left.silverSpinCount + left.goldSpinCount);
    EXPECT_EQ(appData()->diamondCount, diamonds);
    for (const auto& [prize, times] : won) std::printf("%-22s %d\n", prize.c_str(), times);
}

}  // namespace
}  // namespace game
