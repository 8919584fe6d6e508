/*
 * Follows the question whether the player likes the game, from the level that triggers it to the
 * state that survives a restart. Most tests go through isAskedAfter, which wins levels, enters the
 * map and clears other dialogs out of the way, so that the question is left on top if it came. The
 * tests then tap a face, answer the device's prompt where there is one, and look at the dialogs,
 * the opened links or a later visit.
 */
#include "game/app/Config.h"
#include "game/profile/rating/RateUsData.h"
#include "game/profile/rating/RateUsDialog.h"
#include "game/profile/rating/RateUsManager.h"
#include "tests/game/map/MapTest.h"
#include "tests/game/mobile/AdPlayer.h"

namespace game {
namespace {

using State = RateUsStateSelector;

/// Comes to the map after winning that level.
bool isAskedAfter(MapTest& test, int level) {
    // Questions are switched on and notifications already authorised before the map is entered.
    test.game.isAskedQuestions = true;
    test.game.device.notifications->setStatus("authorised");
    playUpTo(level);
    test.enter({.afterComplete = true});
    test.game.wait(2);
    while (!test.dialogs().empty() && !test.map()->isHaveDialogByClass<RateUsDialog>()) test.closeDialog();
    // The loop stops either at the question or with nothing open, so a dialog that remains is the
    // question itself.
    return !test.dialogs().empty();
}

MAP_TEST(RateUsTest, ItAsksFromLevel25AndThenEveryTwentyLevels) {
    // The twenty levels count from the level at which it was last asked, not from 25: asked at 30,
    // it stays silent at 49 and returns at 50. The visits share one game, so their order matters.
    const std::pair<int, bool> visits[] = {{24, false}, {30, true}, {31, false}, {49, false}, {50, true}};
    for (const auto& [level, isAsked] : visits) EXPECT_EQ(isAskedAfter(*this, level), isAsked) << level;
}

MAP_TEST(RateUsTest, NotWhileTheStoreReviewsThisVersion) {
    configureMobile(R"({"reviewVersion": 1160})");
    EXPECT_FALSE(isAskedAfter(*this, 30));
    configureMobile(R"({"reviewVersion": 1150})");
    // Level 31 follows directly on 30, yet it asks: a visit held back by the review doesn't start
    // the twenty-level wait.
    EXPECT_TRUE(isAskedAfter(*this, 31));
}

TEST(RateUsTest, TheAnswerDecidesWhetherItComesAgain) {
    // A null button means that no device prompt is answered, as after "low" and "middle". An empty
    // one answers the prompt without a choice, which thanks the player and asks again later, just
    // like "Later".
    const struct {
        const char *face, *button, *reply;
        bool opensStore, comesAgain;
    } cases[] = {
        {"low", nullptr, "We're sorry!", false, false},     {"middle", nullptr, "Thank you!", false, true},
        {"high", "Rate it", "Thank you!", true, false},     {"high", "Later", "Thank you!", false, true},
        {"high", "No, thanks", "Thank you!", false, false}, {"high", "", "Thank you!", false, true},
    };
    for (const auto& answer : cases) {
        SCOPED_TRACE(join(answer.face, " ", answer.button ? answer.button : ""));
        // A fresh game for each answer, since the state left by one would decide whether the next
        // is asked at all.
        MapTest test;
        test.game.playThrough([&] {
            ASSERT_TRUE(isAskedAfter(test, 25));
            test.game->tap(answer.face);
            if (answer.button) test.game.device.prompt->answer(answer.button);
            test.game.wait(1);
            EXPECT_TRUE(test.game->sees(answer.reply));
            EXPECT_EQ(!test.game.device.links->opened.empty(), answer.opensStore);
            // 45 is 25 + 20, the first level at which the question may return.
            EXPECT_EQ(isAskedAfter(test, 45), answer.comesAgain);
        });
    }
}

MAP_TEST(RateUsTest, ItWaitsUnderTheShopAndTheExitQuestionCoversTheCounter) {
    ASSERT_TRUE(isAskedAfter(*this, 25));
    game->tap("icon_plus");
    game.wait(1);
    EXPECT_THAT(dialogs(), testing::ElementsAre("RateUsDialog", "DiamondsShopDialog"));
    // The question is still open but covered by the shop, so its faces can't be tapped.
    EXPECT_ANY_THROW(game->tap("middle"));
    // Two dialogs are open; the third press finds none left to close and brings up the exit
    // question.
    for (int i = 0; i < 3; ++i) {
        game->pressBack();
        game.wait(2);
    }
    EXPECT_THAT(dialogs(), testing::ElementsAre("AndroidExitDialog"));
    EXPECT_ANY_THROW(game->tap("icon_plus"));
}

MAP_TEST(RateUsTest, WhatWaitsOnTheMapComesAfterTheDevicesPromptAndTheThanks) {
    ASSERT_TRUE(isAskedAfter(*this, 25));
    map()->addDialogQueue(on(map(), [] { return showDialog<RateUsLowRateDialog>(app()) != nullptr; }));
    game->tap("high");
    game.wait(3);
    // The queued dialog holds back although no dialog is open, because the device's prompt is
    // still unanswered.
    EXPECT_THAT(dialogs(), testing::IsEmpty());
    game.device.prompt->answer("Later");
    game.wait(1);
    EXPECT_THAT(dialogs(), testing::ElementsAre("RateUsThanksDialog"));
    closeDialog();
    EXPECT_THAT(dialogs(), testing::ElementsAre("RateUsLowRateDialog"));
}

MAP_TEST(RateUsTest, TheUnhappyReachSupport) {
    ASSERT_TRUE(isAskedAfter(*this, 25));
    for (const char* button : {"low", "Support", "Bug or crash"}) {
        game->tap(button);
        game.wait(1.5);
    }
    // The ending is the encoded form of "Location: R", which tells support that the mail began at
    // this question.
    EXPECT_THAT(game.device.links->opened, testing::ElementsAre(testing::EndsWith("Location%3A%20R")));
}

TEST(RateUsTest, AStartMendsWhatTheLastRunHasLeft) {
    // A native prompt that was still showing when the program ended counts as never shown, while a
    // final answer such as STATE_RATED is kept. With false as the second argument, STATE_LATER
    // becomes STATE_NOT_SUPPORT, and true doesn't bring that back.
    EXPECT_EQ(State::atStart(State::STATE_SHOW_NATIVE, true), State::STATE_NOT_SHOWED);
    EXPECT_EQ(State::atStart(State::STATE_RATED, true), State::STATE_RATED);
    EXPECT_EQ(State::atStart(State::STATE_LATER, false), State::STATE_NOT_SUPPORT);
    EXPECT_EQ(State::atStart(State::STATE_NOT_SUPPORT, true), State::STATE_NOT_SUPPORT);

    TestGame game;
    game.start();
    game.play([] {
        // A saved record without the expected fields must be read as a fresh start. It is flushed
        // so that the launch after the kill finds it.
        appData()->sharedObject->set("rateUsData", Value::record({{"damaged", true}}));
        appData()->sharedObject->flush();
    });
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.play([] { EXPECT_EQ(appData()->rateUsData->state, State::STATE_NOT_SHOWED); });
}

}  // namespace
}  // namespace game
