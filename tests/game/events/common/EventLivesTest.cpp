/*
 * Checks the lives that events share, first as bare rules and then in a running game. Story plays
 * written steps on a LivesRecord with a clock of its own, so a table can cover many courses
 * without a game. The other tests go through eventLives() and add what the rules don't know:
 * saving, payment, changed clocks, presents and videos.
 */
#include "game/kit/tools/TimeUtils.h"
#include "game/rewards/BoostersModel.h"
#include "game/wallet/DiamondsManager.h"
#include "tests/game/events/common/EventPlayer.h"
#include "tests/game/events/common/LivesPlayer.h"
#include "tests/game/mobile/AdvertsTest.h"
#include "tests/support/Trials.h"

namespace game {
namespace {

constexpr double HOUR = TimeUtils::HOUR;

// By default there are five lives, and they come back one by one. THREE returns them together, and
// with zero hours a lost life is back at once.
constexpr LivesRules FIVE{.hours = [] { return 4.0; }};
constexpr LivesRules THREE{.most = 3, .hours = [] { return 4.0; }, .restore = LivesRules::ALL_AT_ONCE};
constexpr LivesRules AT_ONCE{.hours = [] { return 0.0; }};

/// Lives a story: "start", "won", "lost"; "5h" with the game, "away:5h" without it; "clock:-24h" puts the
/// clock right; "endless:1h", "refill".
struct Story {
    LivesRecord record;
    // In milliseconds, like HOUR.
    double now = 1e12;

    Story(std::string_view story, const LivesRules& rules) {
        record.lives = rules.most;
        for (const std::string& step : split(story, ' ')) {
            const size_t colon = step.find(':');
            // A word without a number gives 0, which is how "start" is told from "5h" below. A
            // bare time gets an empty act, and so counts as time in the game.
            const double length =
                HOUR * std::atof(step.c_str() + (colon == std::string::npos ? 0 : colon + 1));
            const std::string act =
                colon == std::string::npos ? length > 0 ? "" : step : step.substr(0, colon);
            if (act == "start") lives::reserve(record, rules, now);
            if (act == "won") lives::release(record);
            // A won level gives its life back before it is closed; a lost one is just closed.
            if (act == "won" || act == "lost") lives::close(record, rules);
            if (act == "refill") lives::refill(record, rules);
            // The rules take minutes here: "1h" becomes 3,600,000 / 60,000 = 60.
            if (act == "endless") lives::addUnlimited(record, rules, now, static_cast<int>(length / 60'000));
            if (act.empty() || act == "away" || act == "clock") now += length;
            // Runs after each step, even if no time has passed, so the rules see the state between
            // two acts. Time away differs from time in the game, as a level left open by an ended
            // program returns its life.
            lives::passTime(record, rules, now, act == "away" ? lives::AWAY : lives::PLAYING);
        }
    }

    static std::vector<std::string> split(std::string_view text, char between) {
        // Starts with one empty part, so back() is valid from the first sign on.
        std::vector<std::string> parts(1);
        for (const char sign : text)
            sign == between ? (void)parts.emplace_back() : parts.back().push_back(sign);
        return parts;
    }
};

TEST(EventLivesTest, GoAndComeBackWithTime) {
    struct Case {
        const char* story;
        const LivesRules& rules;
        int count;
        double untilNext, untilFull, unlimited;  // hours
    };
    // Three lives lost and 3 hours passed leave 2 of five: the next is due in 4 - 3 = 1 hour, and
    // the other two need 4 more each, so all are back in 1 + 8 = 9. Under THREE both times are
    // equal, and stay 0 while a life is left, since the wait begins with the last one taken.
    const Case cases[] = {
        {"start", FIVE, 4, 4, 4, 0},
        {"start 1h won", FIVE, 5, 0, 0, 0},
        {"start 1h lost", FIVE, 4, 3, 3, 0},
        {"start lost start lost start lost 3h", FIVE, 2, 1, 9, 0},
        {"start lost start lost away:10h", FIVE, 5, 0, 0, 0},
        {"start lost start lost start lost 4h", FIVE, 3, 4, 8, 0},
        {"start lost 9h", FIVE, 5, 0, 0, 0},
        // A life that comes back during a level is no sixth one.
        {"start 5h lost", FIVE, 5, 0, 0, 0},
        {"start 5h won", FIVE, 5, 0, 0, 0},
        // The level ended with the program: its life comes back, too.
        {"start lost start away:4h", FIVE, 5, 0, 0, 0},
        {"start lost start away:1h start lost", FIVE, 2, 3, 11, 0},
        {"start refill won", FIVE, 5, 0, 0, 0},
        {"start lost endless:1h start lost", FIVE, 5, 0, 0, 1},
        {"endless:1h start 2h lost", FIVE, 5, 0, 0, 0},
        {"endless:1h 0.5h endless:0.5h", FIVE, 5, 0, 0, 1},
        {"endless:1h 2h endless:0.5h start lost", FIVE, 5, 0, 0, 0.5},
        {"endless:1h 2h start lost", FIVE, 4, 4, 4, 0},
        // The clock was a year ahead, and is put right.
        {"start lost clock:-8760h", FIVE, 4, 4, 4, 0},
        {"endless:1h clock:-8760h", FIVE, 5, 0, 0, 1},
        // All three at once, after the last one was taken.
        {"start lost 9h start lost", THREE, 1, 0, 0, 0},
        {"start lost start lost start", THREE, 0, 4, 4, 0},
        {"start lost start lost start 1h won", THREE, 1, 0, 0, 0},
        {"start lost start lost start 3h lost", THREE, 0, 1, 1, 0},
        {"start lost start lost start lost away:4h", THREE, 3, 0, 0, 0},
        {"start lost start lost start refill won", THREE, 3, 0, 0, 0},
        {"start lost start lost start refill lost", THREE, 3, 0, 0, 0},
        {"start lost start lost", AT_ONCE, 5, 0, 0, 0},
    };
    for (const auto& [text, rules, count, untilNext, untilFull, unlimited] : cases) {
        SCOPED_TRACE(text);
        // The names bind to Story's members in the order of their declaration, so a member added
        // there must be added here.
        const auto [record, now] = Story(text, rules);
        EXPECT_EQ(lives::count(record), count);
        // The times are whole milliseconds, which a double holds exactly at this size, so they can
        // be compared without a tolerance.
        EXPECT_EQ(lives::untilNext(record, rules, now) / HOUR, untilNext);
        EXPECT_EQ(lives::untilFull(record, rules, now) / HOUR, untilFull);
        EXPECT_EQ(lives::unlimitedLeft(record, now) / HOUR, unlimited);
    }
}

MAP_TEST(EventLivesTest, AreTakenByLevelsAndComeBackAlsoWithoutANetwork) {
    int changes = 0;
    eventLives()->changed.addListener(always([&] { ++changes; }));
    for (int level = 0; level < 5; ++level) {
        EXPECT_TRUE(eventLives()->reserve());
        eventLives()->onLost();
    }
    EXPECT_FALSE(eventLives()->reserve());
    game.device.device->setReachable(false);
    // The losses above were told, too; from here on just the returns are counted.
    changes = 0;
    // Two lives are back after 8 hours, and the third is due after 12, which is 36 seconds away.
    // The 40 seconds below bring it. The two that came back meanwhile are told as one change.
    stayAway(game, 11.99);
    EXPECT_EQ(eventLives()->count(), 2);
    EXPECT_EQ(changes, 1);
    game.wait(40);
    EXPECT_EQ(eventLives()->count(), 3);
    EXPECT_EQ(changes, 2);
}

MAP_TEST(EventLivesTest, ARefillIsPaidOnceAndOnlyWhileALifeIsMissing) {
    std::vector<bool> answers;
    const auto buy = [&] { eventLives()->refill(always([&](bool areFull) { answers.push_back(areFull); })); };
    // Nothing is missing yet, so this is answered with true and costs nothing.
    buy();
    loseLives(2);
    const auto have = [](int diamonds) {
        // Books the difference, so the player ends up with exactly this many diamonds.
        DiamondsManager::getInstance()->book(diamonds - appData()->diamondCount);
    };
    // One less than the 9 that the last refill costs for the same two missing lives.
    have(8);
    buy();
    game.wait(1);
    EXPECT_EQ(eventLives()->count(), 3);
    have(30);
    buy();
    // The first request is still open, so a second is refused and its callback isn't called.
    EXPECT_FALSE(eventLives()->refill(always([](bool) { FAIL() << "He is neither poor nor pays twice"; })));
    // With endless lives none is missing any more when the answer comes, so the 30 diamonds stay,
    // though the buyer still hears true.
    eventLives()->addUnlimited(1);  // while the server is asked
    game.wait(1);
    EXPECT_EQ(appData()->diamondCount, 30);
    // Lets the endless minute run out, for lives lost during it wouldn't count.
    game.wait(60);
    loseLives(2);
    buy();
    game.wait(1);
    EXPECT_EQ(appData()->diamondCount, 21);
    EXPECT_EQ(eventLives()->count(), 5);
    EXPECT_THAT(answers, testing::ElementsAre(true, false, true, true));
    const Value row = game.device.backend->rows("GameEconomy").back();
    // The amount is the number of lives bought, not the price, which is 30 - 21 = 9.
    EXPECT_EQ(row["itemPAmount"], Value(2));
    EXPECT_EQ(row["location"].text(), "lives-decoration");
}

TEST(EventLivesTest, ARefillAndItsPriceReachTheDiskTogether) {
    killedAtEachSave(
        {.prepare = [](TestGame&) { loseLives(2); },
         .play =
             [](TestGame& game) {
                 eventLives()->refill({});
                 game.wait(1);
             }},
        [] {
            // Both values are told together, so that diamonds gone without lives, or lives without
            // a payment, would show as a state of its own.
            return Value::record({{"diamonds", appData()->diamondCount}, {"lives", eventLives()->count()}});
        });
}

TEST(EventLivesTest, NoClockTakesOrInventsAny) {
    underClocks([](TestGame& game, const std::function<void()>& change) {
        loseLives(2);
        change();
        EXPECT_EQ(eventLives()->count(), 3);
        // An upper bound, as the wait may have been shortened by the change but must not exceed
        // the 4 hours of one life. The 8 hours below then suffice for both lost lives.
        EXPECT_LE(eventLives()->untilNext(), 4 * HOUR);
        stayAway(game, 8);
        EXPECT_EQ(eventLives()->count(), 5);

        eventLives()->addUnlimited(60);
        change();
        EXPECT_LE(eventLives()->unlimitedLeft(), HOUR);
    });
}

/// The map's next present has an hour without end.
Ref<BoostersModel> presentAnHour() {
    const auto reward = make<BoostersModel>(std::vector<GiftBoosterData>{{"bomb1", 1}});
    // Comes before the two additions, so that they wait for this present instead of starting at
    // once. The two halves must add up to one hour.
    eventLives()->beginAfter(reward);
    reward->addReward(false);
    eventLives()->addUnlimited(30);
    eventLives()->addUnlimited(30);
    return reward;
}

MAP_TEST(EventLivesTest, EndlessOnesBeginWhenThePresentHasBeenShown) {
    const auto reward = presentAnHour();
    // Ten minutes pass over the unopened present, and none of them may be missing from the hour
    // afterwards.
    game.wait(600);
    EXPECT_FALSE(eventLives()->areUnlimited());
    reward->updateCounters();
    EXPECT_EQ(eventLives()->unlimitedLeft(), HOUR);
}

TEST(EventLivesTest, EndlessOnesWaitForThePlaceWhenTheProgramIsEndedOverThePresent) {
    TestGame game;
    game.start();
    game.play([] { presentAnHour(); });
    game.wait(0.1);
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.play([] {
        EXPECT_FALSE(eventLives()->areUnlimited());
        // The present is gone with the ended program and can't report that it was shown, so
        // opening the place starts the saved hour instead.
        eventLives()->onPlaceOpened();
        EXPECT_EQ(eventLives()->unlimitedLeft(), HOUR);
    });
}

class EventLivesVideoTest : public AdvertsTest {};

PLAY_TEST(EventLivesVideoTest, GivesOneLifeADay) {
    allowAdverts("{}");
    std::vector<bool> answers;
    loseLives(3);
    // An advert that is closed early gives no life and doesn't use up the day's video; the
    // rewarded one does both, which makes 2 + 1 = 3.
    for (const char* end : {"Close", "Reward"}) {
        EXPECT_TRUE(eventLives()->canWatchVideo());
        eventLives()->watchVideo(always([&](bool hasLife) { answers.push_back(hasLife); }));
        endAdvert(game, end);
    }
    EXPECT_THAT(answers, testing::ElementsAre(false, true));
    EXPECT_EQ(eventLives()->count(), 3);
    EXPECT_FALSE(eventLives()->canWatchVideo());
    game.goAway(24 * 3600);
    EXPECT_TRUE(eventLives()->canWatchVideo());
}

PLAY_TEST(EventLivesVideoTest, GivesAsManyOnTheNextDay) {
    LivesRules rules = LivesEvent::RULES;
    rules.videos = 2;
    allowAdverts("{}");
    const EventLives* lives = eventLives(rules);
    for (const char* day : {"first", "second"}) {
        int videos = 0;
        // The bound of 5 ends the loop even if videos were offered without limit.
        for (; videos < 5 && lives->canWatchVideo(); ++videos) {
            eventLives()->watchVideo({});
            endAdvert(game, "Reward");
        }
        // Two again on the second day shows that the count starts anew and that one day is enough
        // for both videos.
        EXPECT_EQ(videos, 2) << day;
        game.goAway(24 * 3600);
    }
}

}  // namespace
}  // namespace game
