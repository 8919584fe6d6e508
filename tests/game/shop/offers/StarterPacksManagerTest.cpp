/*
 * Checks when starter packs appear and what they hold, for two ways of handing them out. In group
 * A the days since the first launch decide; in group B a lost level can trigger a pack, and the
 * player moves along a ladder of rungs. Both parts set the clock relative to the first launch,
 * apply a configuration and read the pack by the last digit of its id. A pack that runs is
 * remembered by the manager, so the longer tests clear it before they begin a new case.
 */
#include "game/wallet/DiamondsManager.h"
#include "tests/game/shop/offers/OfferPlayer.h"

namespace game {
namespace {

StarterPacksManager* starterPacks() { return app()->starterPacksManager; }

// Sets the clock to a fixed point counted from the first launch and doesn't add to the present
// time. Fractions are allowed: 0.5 is noon of the first day.
void goToDay(TestGame& game, double day) {
    game.device.time->setNow(appData()->firstLaunchTime() + TimeUtils::daystoMs(day));
}

/// The digit at the end of its id, or "-".
char shownPack() {
    const auto pack = starterPacks()->getCurrentCanBeShownStarterPack();
    return pack ? pack->product.back() : '-';
}

MAP_TEST(StarterPacks, OfGroupAComeByTheDaysSinceTheFirstLaunch) {
    // Each string has one character for each of the days 0 to 7. A start of 2 with a duration of 3
    // covers days 2, 3 and 4; a start of 1 repeated every 3 days gives 1, 4 and 7. A duration or a
    // repeat of 0 means the pack doesn't appear. In the last row pack 2 runs on days 0 to 2, so
    // pack 1, due from day 1 to 4, is seen only on days 3 and 4.
    const struct {
        const char *first, *second, *days;  // at noon of each
    } cases[] = {
        {R"("duration": 1)", R"("duration": 1)", "1-------"},
        {R"("start": 2, "duration": 3)", R"("start": 6, "duration": 1)", "--111-2-"},
        {R"("start": 1, "duration": 1, "repeat": 3)", R"("duration": 0)", "-1--1--1"},
        {R"("duration": 5, "repeat": 0)", R"("start": 7, "duration": 9)", "-------2"},
        {R"("start": 1, "duration": 4)", R"("duration": 3)", "22211---"},  // one that runs isn't cut short
    };
    for (const auto& [first, second, days] : cases) {
        // A pack that runs isn't cut short, so one left from the case before would hide the first
        // days of this one.
        starterPacks()->cheatsClearCurrent();
        std::string shown;
        for (int day = 0; day < 8; ++day) {
            goToDay(game, day + 0.5);
            // Applied again on each day, as the schedule is looked at when the configuration
            // arrives. Pack 2 stands first in the list, yet pack 1 wins when both begin on the
            // same day.
            configureStarterPacks(
                json(join(R"([{"product": "kvl_newstarter_2", "discount": 1, )", second,
                          R"(}, {"product": "kvl_newstarter_1", "discount": 1, )", first, "}]")));
            shown += shownPack();
        }
        EXPECT_EQ(shown, days) << first;
    }
}

MAP_TEST(StarterPacks, OfGroupAHoldWhatIsBuiltInAlsoForWhoHasJustPaid) {
    goToDay(game, 3.5);
    configureStarterPacks(json(R"([{"product": "kvl_newpack1", "discount": 1},
        {"product": "kvl_newstarter_1", "discount": 10, "diamond": 7, "price": 1, "start": 2, "duration": 3}])"));
    // Price, discount and goods are the built-in ones, whatever the configuration says. Only the
    // schedule is taken from it: the pack ends after 2 + 3 = 5 days, and at day 3.5 there are 1.5
    // days or 2160 minutes left.
    const IAPData pack = offerToShow().value();
    EXPECT_EQ(join(pack.discount, " ", pack.priceNew, " ", pack.priceOld, " ", pack.timeremaining),
              "80 $2.99 $14.99 2160");
    EXPECT_FALSE(offerContents("kvl_newpack1"));

    // A payer is no longer shown the pack, but its contents must stay known: the purchase itself
    // makes the player a payer before the goods are handed over.
    game.device.shop->setPayer(true);
    EXPECT_FALSE(offerToShow());
    EXPECT_EQ(offerContents("kvl_newstarter_1"), (IAPItemData{100, 3, 3, 3, 0}));
}

MAP_TEST(StarterPacks, ABrokenConfigurationIsReportedAndLeavesTheLastOne) {
    offerStarterPack(2);
    const Value good = appData()->iapPushData;
    // The mistakes range from no list at all to a missing, a negative and a far too large number.
    // After each one the saved configuration and the pack on show must be the same as before.
    for (auto* broken : {"null", "7", "[7]", R"([{"product": "kvl_newstarter_1"}])",
                         R"([{"product": "kvl_starter_bomb_1", "discount": -1}])",
                         R"([{"product": "kvl_starter_bomb_1", "discount": 50, "diamond": 1e9}])"}) {
        configureStarterPacks(json(broken));
        EXPECT_EQ(game.takeErrors().size(), 1u) << broken;
        EXPECT_EQ(appData()->iapPushData, good) << broken;
        EXPECT_EQ(shownPack(), '2') << broken;
    }
}

// ---- group B

TEST(StarterPackTrigger, LooksAtHowTheLevelEndedAndAtWhatIsScarce) {
    constexpr bool WON = true, LOST = false, SPENT = true, SAVED = false;
    // The deficit value is 2, so an owned count of 2 fires and 3 doesn't. A plain "fail_d" name
    // needs a loss without spending, "fail_spend_d" a loss with it and "win_spend_d" a win with
    // it. For "mix" one scarce item isn't enough: zero in the second and fifth place fires, zero
    // in the second alone doesn't. A name that isn't known doesn't fire even if nothing is owned.
    const struct {
        const char* name;
        bool isWin, hasSpent;
        IAPItemData owned;
        bool fires;
    } cases[] = {
        {"fail_d_color", LOST, SAVED, {9, 9, 9, 2, 9}, true},
        {"fail_d_color", LOST, SAVED, {0, 0, 0, 3, 0}, false},
        {"fail_d_color", LOST, SPENT, {}, false},
        {"fail_spend_d_cross", LOST, SPENT, {9, 9, 0, 9, 9}, true},
        {"win_spend_d_rubies", WON, SPENT, {1, 9, 9, 9, 9}, true},
        {"win_spend_d_rubies", WON, SAVED, {}, false},
        {"fail_d_mix", LOST, SAVED, {9, 0, 9, 9, 0}, true},
        {"fail_d_mix", LOST, SAVED, {9, 0, 9, 9, 9}, false},
        {"fail_d_luck", LOST, SAVED, {}, false},
    };
    for (const auto& [name, isWin, hasSpent, owned, fires] : cases)
        EXPECT_EQ((StarterPackTrigger{1, name, 2, {}}.isSatisfied(isWin, hasSpent, owned)), fires) << name;
}

/// On the second day. Each rung has bombs in group 1 and mittens in group 2, for an hour with half an hour
/// after it, and is used twice.
void joinGroupB(TestGame& game, int levelsDone, std::string_view rungs = "123456") {
    Value::List packs, segments;
    // Rung 4, for example, yields a segment with a limit of 2 and the packs bomb_4 in group 1 and
    // mitten_4 in group 2.
    for (const char rung : rungs) {
        segments.push_back(json(join(R"({"Limit": 2, "SegmentID": )", rung, "}")));
        for (const int group : {1, 2})
            packs.push_back(json(join(R"({"product": "kvl_starter_)", group == 1 ? "bomb_" : "mitten_", rung,
                                      R"(", "discount": 50, "duration": 60, "delay": 30, "segmentID": )",
                                      rung, R"(, "group": )", group, "}")));
    }
    appData()->starterPackSegments = segments;
    // A deficit value of 99 makes practically any stock count as scarce, so the triggers differ
    // only in their id, their groups and whether diamonds were spent. The one with id 12 has no
    // groups and so no pack to give.
    appData()->starterPackTriggers = json(R"([
        {"TriggerID": 9, "description": "fail_d_mitten", "deficitValue": 99, "groups": [2]},
        {"TriggerID": 4, "description": "fail_d_bomb", "deficitValue": 99, "groups": [1]},
        {"TriggerID": 12, "description": "fail_d_cross", "deficitValue": 99},
        {"TriggerID": 5, "description": "fail_spend_d_bomb", "deficitValue": 99, "groups": [1]}])");
    configureStarterPacks(packs);
    appData()->currentStarterPackTestGroup = StarterPacksManager::AB_TEST_GROUP_B;
    // The levels done decide on which rung the player begins, so they are set before the pack of
    // an earlier case is cleared.
    appData()->setMaxDoneLevel(levelsDone);
    starterPacks()->cheatsClearCurrent();
    goToDay(game, 1);
}

MAP_TEST(StarterPacks, OfGroupBGoDownTheirLadder) {
    // Eight days with one lost level on each. With 150 levels done the ladder begins at rung 2 and
    // moves on after two uses; with 99 it begins at 4 and stays on 6, the last. A gap ends it:
    // without rung 3 nothing follows the 2, and with 50 levels done the first rung would be 4,
    // which "123" lacks.
    const struct {
        int levelsDone;
        const char *rungs, *packs;
    } cases[] = {{150, "123456", "22334455"},
                 {99, "123456", "44556666"},
                 {150, "124", "22------"},
                 {50, "123", "--------"},
                 {150, "", "--------"}};
    for (const auto& [levelsDone, rungs, packs] : cases) {
        joinGroupB(game, levelsDone, rungs);
        std::string shown;
        for (int day = 1; day <= 8; ++day) {
            goToDay(game, day);
            starterPacks()->registerFailLevelTrigger(false);
            shown += shownPack();
        }
        EXPECT_EQ(shown, packs) << levelsDone << " " << rungs;
    }
}

MAP_TEST(StarterPacks, OfGroupBWaitADayRunTheirTimeAndPause) {
    // The expected string has a 4 at minutes 0, 59 and 91 and a dash at -1, 61 and 89: nothing
    // before the first full day, then 60 minutes of the pack and 30 of pause, which end at 90.
    joinGroupB(game, 50);
    const auto afterLosingAt = [&](double minutes) {
        // Minutes become a fraction of a day, so 90 of them are 1 + 0.0625 days after the first
        // launch.
        goToDay(game, 1 + minutes / (24 * 60));
        starterPacks()->registerFailLevelTrigger(false);
        return shownPack();
    };
    EXPECT_EQ(join(afterLosingAt(-1), afterLosingAt(0), afterLosingAt(59), afterLosingAt(61),
                   afterLosingAt(89), afterLosingAt(91)),
              "-44--4");
    EXPECT_EQ(offerToShow()->product, "kvl_starter_mitten_4");  // of the trigger with the higher id
}

MAP_TEST(StarterPacks, OfGroupBAreAnnouncedOnceAndHoldWhatIsConfiguredNow) {
    joinGroupB(game, 50);
    starterPacks()->registerFailLevelTrigger(true);
    EXPECT_FALSE(starterPacks()->getStarterPackForShowingAnnounce());

    goToDay(game, 2);
    starterPacks()->registerFailLevelTrigger(false);
    // A sale and the boosters' announcement count as shown just now, so neither can open on the
    // map. The announcement of the pack must come through in spite of this.
    appData()->setLastSaleShown(TimeUtils::now().milliseconds);
    app()->timeBoostersManager->announcementDialogShown();
    enter();
    game.wait(2);
    EXPECT_THAT(dialogs(), testing::ElementsAre("StarterPackDialog"));
    EXPECT_TRUE(offerToShow()->isAnnounceShowedEver);
    // Once its dialog has opened, the pack is still on offer but isn't announced a second time.
    EXPECT_FALSE(starterPacks()->getStarterPackForShowingAnnounce());

    configureStarterPacks(json(R"([{"product": "kvl_starter_mitten_4", "discount": 50, "mitten": 7}])"));
    // The running pack takes its goods from the configuration of the moment, not from the one it
    // was started with.
    EXPECT_EQ(offerToShow()->contents.mittenCount, 7);
}

}  // namespace
}  // namespace game
