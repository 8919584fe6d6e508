#include <climits>
#include <gmock/gmock.h>
#include <numeric>

#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/play/giver/BonusAnimator.h"
#include "game/wallet/DiamondsManager.h"
#include "game/wallet/TimeBoostersManager.h"
#include "tests/game/rewards/Gifts.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

class BonusAnimatorTest : public testing::Test {
protected:
    void withAGiver(const std::function<void()>& story) {
        game.start();
        game.settle();
        game.playThrough([&] {
            giver = shownScreen()->addChild(make<BonusAnimator>());
            giver->EventBonusesEndFly.addListener(always([this] { ++ends; }));
            game.device.telemetry->sent.clear();
            story();
        });
    }
    void give(const std::vector<BonusAnimator::Item>& items, std::string_view location = {}) {
        giver->onSelectedPanel();
        giver->startBoostersAnimation(items, screenMiddle(), location);
    }
    /// By how much a number grows, step by step, until the run has ended.
    std::vector<int> stepsOf(const std::function<int()>& number) {
        std::vector<int> steps;
        for (int frame = 0, last = number(); frame < 600 && ends == 0; ++frame) {
            game.wait(1.0 / 60);
            const int now = number();
            if (now != last) steps.push_back(now - std::exchange(last, now));
        }
        return steps;
    }
    static bool isBlocking() {
        return app()->layers->superDialog->childCount() > 0 || AndroidBackButton::getInstance()->isLocked();
    }

    TestGame game;
    Weak<BonusAnimator> giver;
    int ends = 0;
};

TEST_F(BonusAnimatorTest, BoostersLandOneByOneAndAreSavedAndLogged) {
    int before = 0;
    withAGiver([&] {
        before = appData()->bomb1Count();
        give({{{"bomb1", 3}}}, "test");
        EXPECT_TRUE(isBlocking());
        EXPECT_THAT(stepsOf([] { return appData()->bomb1Count(); }), ElementsAre(1, 1, 1));
        EXPECT_THAT(game->texts(), testing::Contains(join(before + 3)));
        game.wait(1);
        EXPECT_EQ(ends, 1);
        EXPECT_FALSE(isBlocking());
        EXPECT_EQ(game.device.audio->started["AddBoosterS"], 3);
        EXPECT_THAT(game.device.telemetry->events("analytics"), ElementsAre("booster_earned"));

        EXPECT_THAT(game->tree(), HasSubstr("booster1"));
        giver->hideBoosters();
        game.wait(1);
        EXPECT_EQ(giver->content()->childCount(), 0);
    });
    game.killAndLaunch();
    game.waitForFirstScreen();
    EXPECT_EQ(game.play([] { return appData()->bomb1Count(); }), before + 3);
}

TEST_F(BonusAnimatorTest, TheDiamondCounterWaitsForTheLastParticle) {
    withAGiver([&] {
        const DiamondsManager* wallet = DiamondsManager::getInstance();
        const int before = wallet->diamondCount();
        give({{{"diamonds", 23}}, {{"candyIcon", 2}}});
        const auto diamonds = [&] {
            EXPECT_EQ(wallet->getDiamondsCountString(), join(ends ? before + 23 : before));
            return wallet->diamondCount();
        };
        EXPECT_THAT(stepsOf(diamonds), ElementsAre(5, 5, 5, 5, 3));
        EXPECT_THAT(game.device.telemetry->events("analytics"), IsEmpty());
    });
}

TEST_F(BonusAnimatorTest, OfTwoKindsOfBoostersThePreLevelOnesShowAndAllAreGiven) {
    withAGiver([&] {
        const int mittens = appData()->mittenCount();
        give({{{"mitten", 2}}, {{"moves_time", 60}}, {{"house", 1}}});
        game.wait(0.5);
        EXPECT_TRUE(game->sees("60:00"));
        EXPECT_THAT(game->tree(), Not(HasSubstr("booster4")));
        game.wait(5);
        EXPECT_EQ(ends, 1);
        EXPECT_EQ(appData()->mittenCount(), mittens + 2);
        EXPECT_NEAR(app()->timeBoostersManager->getTimeLeft(TimeBooster::MOVES) / 60000, 60, 0.1);
        EXPECT_TRUE(game->sees("59:5")) << "Its slot counts down";
    });
}

TEST_F(BonusAnimatorTest, ARunWithNothingToGiveEndsAtOnce) {
    withAGiver([&] {
        give({});
        give({{{"diamonds", 0}}, {{"bomb1", -4}}});
        EXPECT_EQ(ends, 2);
        game.wait(1);
        EXPECT_FALSE(isBlocking());
    });
}

TEST_F(BonusAnimatorTest, RunsMayOverlap) {
    withAGiver([&] {
        const int before = appData()->collectibleCount();
        giver->EventBonusesEndFly.listenOnce(always([this] { give({{{"candyIcon", 4}}}); }));
        give({{{"candyIcon", 1}}}, "test");
        game.wait(0.7);
        give({{{"candyIcon", 2}}}, "test");
        game.wait(2.5);
        EXPECT_EQ(ends, 1);
        EXPECT_TRUE(AndroidBackButton::getInstance()->isLocked());
        game.wait(3);
        EXPECT_EQ(ends, 2);
        EXPECT_EQ(appData()->collectibleCount(), before + 7);
        EXPECT_THAT(game.device.telemetry->events("analytics"), testing::SizeIs(2));
        EXPECT_FALSE(isBlocking());
    });
}

TEST_F(BonusAnimatorTest, ItsEndLetsGoOfEverything) {
    withAGiver([&] {
        const DiamondsManager* wallet = DiamondsManager::getInstance();
        const int before = wallet->diamondCount();
        give({{{"diamonds", 19}}});
        game.wait(2.5);
        free(giver);
        const int landed = wallet->diamondCount();
        EXPECT_THAT(landed - before, testing::AllOf(testing::Gt(0), testing::Lt(19)));
        game.wait(5);
        EXPECT_EQ(wallet->getDiamondsCountString(), join(landed));
        EXPECT_EQ(ends, 0);
        EXPECT_FALSE(isBlocking());
    });
}

TEST(ParticleCountStrategyTest, SharesAddUpToTheAmount) {
    using Shares = std::vector<int>;
    const struct {
        int count;
        Shares general, cards;
    } cases[] = {{INT_MIN, {}, {}},
                 {0, {}, {}},
                 {19, Shares(19, 1), Shares(19, 1)},
                 {20, {5, 5, 5, 5}, {10, 10}},
                 {23, {5, 5, 5, 5, 3}, {10, 10, 3}},
                 {500, Shares(100, 5), Shares(50, 10)},
                 {5000, Shares(100, 50), Shares(100, 50)}};
    for (const auto& [count, general, cards] : cases) {
        EXPECT_EQ(generalParticleCount(count), general) << count;
        EXPECT_EQ(cardParticleCount(count), cards) << count;
    }
    const Shares most = generalParticleCount(INT_MAX);
    EXPECT_EQ(most.size(), 100u);
    EXPECT_EQ(std::accumulate(most.begin(), most.end(), int64_t{0}), INT_MAX);
}

}  // namespace
}  // namespace game
