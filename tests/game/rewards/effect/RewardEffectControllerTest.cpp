/*
 * Plays the effect that brings out won items, waits for a tap and sends them off, and checks that
 * the game can be used again afterwards. Stories run on the menu, and showReward hands back the
 * effect, whose disposal marks its end. Leftovers are found by comparing the number of children in
 * the diamonds layer before and after. The rewards themselves are credited separately through
 * addReward, so showing and owning can be tested apart. The layout test at the end is plain
 * geometry without a game.
 */
#include <climits>
#include <gmock/gmock.h>

#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/rewards/effect/ItemsTransformConfig.h"
#include "game/wallet/DiamondsManager.h"
#include "tests/game/rewards/Gifts.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::Contains;
using testing::IsSupersetOf;
using testing::Not;

constexpr char TAP_TO_CONTINUE[] = "Tap to continue";

class RewardEffectControllerTest : public testing::Test {
protected:
    // The game has to be started and settled first, because the story runs inside it and uses the
    // shown screen at once.
    void onTheMenu(const std::function<void()>& story) {
        game.start();
        game.settle();
        game.playThrough(story);
    }
    void tapAnywhere() { game->tap(screenMiddle()); }
    // Callers compare this with an earlier value and not with zero, so other things in the layer
    // do not disturb them.
    static int thingsAboveDialogs() { return app()->layers->diamonds->childCount(); }

    TestGame game;
};

TEST_F(RewardEffectControllerTest, ItemsComeOutWaitForATapAndFlyOff) {
    onTheMenu([&] {
        const int before = thingsAboveDialogs();
        const Screen* menu = shownScreen();
        // Of these three gifts two appear: the timed one reads "30m", and the mitten with amount
        // zero must not show up as "0".
        const auto effect = showReward(rewardOf({{"bomb1", 7}, {"mitten", 0}, {"moves_time", 30}}));
        game.wait(0.6);
        tapAnywhere();  // too early, and not for the menu either
        game->pressBack();
        EXPECT_FALSE(game->sees(TAP_TO_CONTINUE));
        game.wait(10);
        EXPECT_THAT(game->texts(), IsSupersetOf({"7", "30m", TAP_TO_CONTINUE}));
        EXPECT_THAT(game->texts(), Not(Contains("0")));
        EXPECT_EQ(game.device.audio->started["TakeGiftS"], 1);

        tapAnywhere();
        game.wait(0.2);
        // This second tap falls into the departure. The prompt is gone already while the effect
        // still lives, so the tap must neither bring it back nor cut the flight short.
        tapAnywhere();
        EXPECT_FALSE(game->sees(TAP_TO_CONTINUE));
        EXPECT_FALSE(effect->isDisposed());
        // Advances frame by frame, for two seconds at most, to stop right where the effect is
        // disposed. A single long wait would pass the moment in which the darkness is still in the
        // layer.
        for (int frame = 0; frame < 120 && !effect->isDisposed(); ++frame) game.wait(1.0 / 60);
        EXPECT_TRUE(effect->isDisposed());
        EXPECT_GT(thingsAboveDialogs(), before) << "The darkness lifts gently";
        game.wait(0.3);
        EXPECT_EQ(thingsAboveDialogs(), before);
        // The same screen as before shows that none of the taps reached a button of the menu.
        EXPECT_EQ(shownScreen(), menu);
        EXPECT_FALSE(shownScreen()->isHaveActiveDialogs());
    });
}

TEST_F(RewardEffectControllerTest, TheBackKeyIsATap) {
    onTheMenu([&] {
        const auto effect = showReward(rewardOf({{"bomb1", 1}}), {.actionText = "Tap to claim"});
        game->waitFor("Tap to claim");
        game->pressBack();
        game.wait(2);
        EXPECT_TRUE(effect->isDisposed());
    });
}

TEST_F(RewardEffectControllerTest, NoRewardLocksTheGame) {
    // The cases run one after another in the same game, so an effect that got stuck would also
    // spoil those behind it. Amounts at the limits of int and 300 gifts at once must end like an
    // ordinary reward.
    const struct {
        std::vector<GiftData> gifts;
        // One gift that can be shown is enough: a house alone asks for nothing, a house with a
        // bomb1 does. Without such a gift the effect has to end by itself.
        bool asksForATap;
    } cases[] = {
        {{}, false},
        {{{"house", 1}, {"", 2}}, false},
        {{{"avatar", 1},
          {"unlimited", 30},
          {"collection_tutorial_item", INT_MAX},
          {"collection_tutorial_item", 5}},
         false},
        {{{"house", 1}, {"bomb1", 1}}, true},
        {{{"diamonds", INT_MAX}, {"diamonds", INT_MAX}, {"moves_time", INT_MAX}, {"mitten", INT_MIN}}, true},
        {assortedGifts(10), true},
        {assortedGifts(300), true}};
    onTheMenu([&] {
        for (const auto& [gifts, asksForATap] : cases) {
            SCOPED_TRACE(gifts.size());
            const Ref<BoostersModel> reward = rewardOf(gifts, BoostersModel::TRAVEL_PRESENT);
            // An empty reward can't be added, which the last check of this test expects as an
            // Error, so the empty case only goes through the effect.
            if (!gifts.empty()) reward->addReward();
            const auto effect = showReward(reward);
            game.wait(4.5);
            ASSERT_EQ(game->sees(TAP_TO_CONTINUE), asksForATap);
            if (asksForATap) tapAnywhere();
            game.wait(4.5);
            ASSERT_TRUE(effect->isDisposed());
        }
        // INT_MAX diamonds were added twice, and the sum has to stay at the limit.
        EXPECT_EQ(appData()->diamondCount, INT_MAX);
        EXPECT_THROW(rewardOf({})->addReward(), Error);
    });
}

TEST_F(RewardEffectControllerTest, CountersCatchUpOnceWheneverItIsLeft) {
    onTheMenu([&] {
        const DiamondsManager* wallet = DiamondsManager::getInstance();
        const int things = thingsAboveDialogs();
        // Leaves the effect at a different moment each time, in steps of 0.2 seconds. Up to one
        // second it is left untapped; for 1.4 it waits one second, taps, and waits another 0.4.
        for (double leftAt = 0; leftAt < 3; leftAt += 0.2) {
            SCOPED_TRACE(leftAt);
            const int before = wallet->diamondCount();
            int updates = 0;
            const Ref<BoostersModel> reward = rewardOf({{"diamonds", 20}});
            // The same name is registered twice, yet updates must end at 1 and not 2.
            for (int twice = 0; twice < 2; ++twice)
                reward->registerUpdateCounterStrategy("lives", always([&] { ++updates; }));
            reward->addReward(false);
            const auto effect = showReward(reward);
            // The 20 diamonds have been added, but the wallet's text must keep the old number
            // while the effect is under way.
            EXPECT_EQ(wallet->getDiamondsCountString(), join(before));

            game.wait(std::min(leftAt, 1.0));
            if (leftAt > 1) {
                tapAnywhere();
                game.wait(leftAt - 1);
            }
            // Ends the effect at whatever stage it has reached. The counters must still catch up
            // and the layer must be cleared.
            free(effect);
            game.wait(0.5);
            EXPECT_EQ(wallet->getDiamondsCountString(), join(before + 20));
            EXPECT_EQ(updates, 1);
            EXPECT_EQ(thingsAboveDialogs(), things);
        }
    });
}

TEST_F(RewardEffectControllerTest, AnEventsStepFollowsTheFlightAndHasItsOwnTap) {
    // Has nothing to animate: it reports its showing as complete on start, which lets the prompt
    // appear, and completes as soon as it is told to hide.
    struct Step : RewardStep {
        void onStart() override { showAnimationCompleted.dispatch(); }
        void startHideAnimation() override { complete(); }
    };
    onTheMenu([&] {
        // Holds the effect back until startAnimate, so that the step can be added before anything
        // moves.
        const auto effect = showReward(rewardOf({{"bomb1", 1}}), {.waitsForStartAnimate = true});
        effect->addStep(make<Step>());
        effect->startAnimate();
        // The first round is the tap for the items, the second the one for the added step. As that
        // step completes at once, the disposal is checked without a wait.
        for (int step = 0; step < 2; ++step) {
            game.wait(2);
            ASSERT_TRUE(game->sees(TAP_TO_CONTINUE)) << step;
            tapAnywhere();
        }
        EXPECT_TRUE(effect->isDisposed());
    });
}

TEST(ItemsTransformConfigTest, AnyNumberOfItemsHasRoom) {
    constexpr double NEAREST = 190;
    for (size_t count = 0; count <= ItemsTransformConfig::MOST_ITEMS; ++count)
        for (const auto& places : {ItemsTransformConfig::getPositionsAroundPresent(count),
                                   ItemsTransformConfig::getPositionsForNonChestByCount(count)}) {
            ASSERT_EQ(places.size(), count);
            for (size_t one = 0; one < count; ++one) {
                EXPECT_LT(std::abs(places[one].x), 600) << count;
                // Comparing with the earlier places only covers each pair once and never a place
                // with itself.
                for (size_t other = 0; other < one; ++other)
                    EXPECT_GT((places[one] - places[other]).length(), NEAREST) << count;
            }
        }
    EXPECT_EQ(ItemsTransformConfig::getPositionsAroundPresent(12).back(), Point(464, 266));
    // The scale shrinks as items are added: 3 bombs get 1.27 * 1.2 = 1.524, and 21 get 1.27 * 0.6
    // = 0.762.
    for (const auto& [count, factor] : {std::pair{3, 1.2}, {9, 1.12}, {13, 0.8}, {21, 0.6}})
        EXPECT_DOUBLE_EQ(ItemsTransformConfig::getItemScale("bomb1", count), 1.27 * factor);
}

}  // namespace
}  // namespace game
