/*
 * Puts a player into a season in a chosen state and compares what the dialogs, the map icon and
 * the level screens show with a written-out list of pictures and texts. haveSeason comes first,
 * because it moves the clock and loads the configuration; climb then sets how far he has come, and
 * seenOfPass turns a part of the screen into a string. Progress is often written straight into its
 * fields, which announces nothing, so a test opens the screen afterwards or asks for an update.
 * Where a test needs several looks, a small lambda repeats the same steps with other numbers.
 */
#include "game/calendar/LevelDialogEvents.h"
#include "game/events/common/HowToPlayDialog.h"
#include "game/map/dialogs/MapDialogs.h"
#include "game/play/dialogs/CompleteDialog.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "tests/game/events/seasonPass/SeasonPassPlayer.h"
#include "tests/game/shop/Shopper.h"

/// What no rule tells: the player only sees it, in the dialogs of the pass, on the map and around a level.
namespace game {
namespace {

using testing::ElementsAre;

void closeAll(TestGame& game) {
    // The list is read anew in each round, because it can change while the game runs on for that
    // second: a dialog goes, and another may come in its place.
    while (!LevelPack::current()->dialogs().empty()) {
        LevelPack::current()->dialogs().back()->forceClose();
        game.wait(1);
    }
}

template <typename T>
std::string lookAt(TestGame& game) {
    // Without this a dialog of an earlier call would still be open along with the new one. The
    // look must not be null below; haveSeason has thrown already if it is.
    closeAll(game);
    showDialog<T>(seasonPass(), *seasonPass()->look());
    waitForDialog<T>(game);
    return seenOfPass(openDialog<T>()->panel());
}

MAP_TEST(SeasonPassDialogsTest, EachSaysWhatItHasTo) {
    haveSeason(game);
    auto& steps = season().table.segments;
    // Four steps with known golden prizes replace the long table, so that the sums in the offer
    // can be worked out by hand. This has to be done before climb, which walks along this very
    // table.
    steps.resize(4);
    steps[0].paidGiftsData = {{"bomb1", 2}, {"diamonds", 5}};
    steps[1].paidGiftsData = {{"horizontal_time", 70}};
    steps[2].paidGiftsData = {{"moves_time", 20}, {"mitten", 1}};
    steps[3].paidGiftsData = {{"diamonds", 30}};
    for (auto& step : steps) step.paidGiftType = "simple";
    climb(2, 3);
    game.show<LevelPack>();
    game.wait(1);
    // The offer adds up the golden prizes of all four steps: 2 bombs and 1 mitten make 3, 70 and
    // 20 minutes make 1h 30m, 5 and 30 diamonds make 35. The 23 days are the 26 of a season less
    // the 3 that haveSeason lets pass.
    EXPECT_EQ(lookAt<SeasonPassSimplePurchaseDialog>(game),
              "[big_shop_dialogue_c1] | Golden pass | [bg_shop_dialogue_reward_key_a1] | [buy] | "
              "[btn_green_long_c1] | $7.99 | [header_top_timer_c1] | 23 days | "
              "All this is waiting for you: | [bg_shop_dialogue_reward_c1] | 3 | 1h 30m | 35 | "
              "[btn_orang_bg]");
    // This offer lists single prizes instead of sums, and time as plain minutes: 2 bombs, 70 m and
    // 20 m, one from each of the steps 0 to 2 that climb has reached. The diamonds and the mitten
    // aren't among them.
    EXPECT_EQ(lookAt<SeasonPassPrizedPurchaseDialog>(game),
              "[big_shop_dialogue_c3] | Golden pass | [bg_shop_dialogue_reward_key_a1] | [buy] | "
              "[btn_green_long_c1] | $7.99 | 23 days | You get all this right away: | [golden_bage_bg_c2] | "
              "[bomb1] | [white_counter_c1] | 2 | [golden_bage_bg_c2] | [new_red_bomb_horizontal_mc3] | "
              "[white_counter1_c1] | 70 m | [golden_bage_bg_c2] | [new_movement_yellow_arrow_mc3] | "
              "[white_counter1_c1] | 20 m | [mask_line1_c1] | [mask_line1_c1] | [btn_orang_bg]");
    EXPECT_EQ(
        lookAt<SeasonPassPurchaseSuccessfulDialog>(game),
        "[big_shop_dialogue_c2] | Congrats! | [bg_shop_dialogue_reward_c2] | The golden pass is yours! | "
        "From now on there are two prizes with every step. | [next] | [btn_green_long_c1] | Continue");
    EXPECT_EQ(lookAt<SeasonPassLastSegmentCompletedDialog>(game),
              "[big_shop_dialogue_c2] | Congrats! | [bg_shop_dialogue_santa_a1] | "
              "Every single prize is open. The hare can't stop clapping! | [next] | [btn_green_long_c1] | "
              "Continue");
    EXPECT_EQ(lookAt<SeasonPassTimerCompletedDialog>(game),
              "[big_shop_dialogue_c4] | Blossom Pass | [is_over_dialogue_santa_a1] | "
              "The season is over. See you in the next one! | [ok] | [btn_green_long_c1] | OK");
    EXPECT_EQ(lookAt<SeasonPassWelcomeDialog>(game),
              "[big_welcome_dialogue_c1] | Blossom Pass | [header_top_timer_c1] | 23 days | "
              "Win new levels, collect star coins and open a prize with every step! | [next] | "
              "[btn_green_long_c4] | Continue | [hand_anim]");
    // Covers the edges of the format: zero gives an empty text, whole hours drop the minutes, less
    // than an hour drops the hours, and 90 is split into 1h 30m.
    for (const auto& [minutes, told] : {std::pair{0, ""}, {30, "30m"}, {480, "8h"}, {90, "1h 30m"}})
        EXPECT_EQ(formatBoosterTime(minutes), told);
}

// The other look changes the title and hangs two lanterns into each of these dialogs. They come
// last in the lists, after everything that the spring season shows as well.
MAP_TEST(SeasonPassDialogsTest, TheLanternsAreSeenInEach) {
    haveSeason(game, "chinese");
    climb(2, 3);
    game.show<LevelPack>();
    game.wait(1);
    EXPECT_EQ(lookAt<SeasonPassWelcomeDialog>(game),
              "[big_welcome_dialogue_c1] | LANTERN PASS | [header_top_timer_c1] | 23 days | "
              "Win new levels, collect star coins and open a prize with every step! | [next] | "
              "[btn_green_long_c4] | Continue | [hand_anim] | [flashlight_color1_a3] | "
              "[flashlight_color1_a3]");
    EXPECT_EQ(lookAt<SeasonPassTimerCompletedDialog>(game),
              "[big_shop_dialogue_c4] | Lantern Pass | [is_over_dialogue_santa_a1] | "
              "The season is over. See you in the next one! | [ok] | [btn_green_long_c1] | OK | "
              "[flashlight_color1_a2] | [flashlight_color1_a2]");
}

MAP_TEST(SeasonPassDialogsTest, TheirIconLeadsToTheLadder) {
    haveSeason(game, "chinese");
    climb(2, 3);
    for (MapDialog& row : MapDialogs::all()) row.tryToShow = {};  // nothing opens over the icon
    game.show<LevelPack>();
    game.wait(1);
    // The season of lanterns has the icon that ends in a2, while spring has a1. The whole sight is
    // searched for it, as the rest of the icon doesn't matter here.
    EXPECT_NE(sightOf(EventMap::get().icon("seasonPass"), ALL).find("season_pass_icon_a2"),
              std::string::npos);
    game->tap("seasonPass");
    waitForDialog<SeasonPassMainDialog>(game);
}

MAP_TEST(SeasonPassDialogsTest, TheRulesTellOfTheGoldenPassUntilItIsBought) {
    haveSeason(game);
    climb(2, 3);
    openLadder(game);
    game.wait(1);
    const auto rules = [&](bool isPaid) {
        // The flag is set before the tap, so the rules are built with it. The lambda closes them
        // again at its end, so that the next call can reach the button on the ladder.
        passProgress().paidPrizesUnlocked = isPaid;
        game->tap("how to play");
        game.wait(4);
        const std::string seen = seenOfPass(openDialog<HowToPlayDialog>()->content());
        openDialog<HowToPlayDialog>()->forceClose();
        game.wait(1);
        return seen;
    };
    EXPECT_EQ(rules(false),
              "[blackBackReal] | [how_to_play_animation_mc1] | Win new levels | Collect star coins | "
              "Open a prize with every step! | The golden key opens twice as many! | "
              "[bg_shop_dialogue_reward_key_a1] | How it works | Tap to continue");
    // With the pass bought, the sentence about the golden key and the picture of the key are gone;
    // the other lines stay as they were.
    EXPECT_EQ(rules(true),
              "[blackBackReal] | [how_to_play_animation_mc1] | Win new levels | Collect star coins | "
              "Open a prize with every step! | How it works | Tap to continue");
}

MAP_TEST(SeasonPassDialogsTest, TheOfferCountsDownScrollsAndClosesWhenItIsBought) {
    haveSeason(game);
    climb(14, 15);
    // One hour is left, 3,600,000 milliseconds. With 23 days to go the text would stay the same
    // for the two seconds that the test waits.
    game.device.time->setNow(seasonPass()->config().endDate.milliseconds - 3'600'000);
    game.show<LevelPack>();
    lookAt<SeasonPassPrizedPurchaseDialog>(game);
    const std::vector<std::string> before = game->texts();
    game.wait(2);
    EXPECT_NE(game->texts(), before);
    // partCalled wants the full name with its s_pass_ in front; only seenOfPass leaves that out.
    // The place is looked up anew at each call, so it follows the list.
    const auto place = [] { return partCalled("s_pass_golden_bage_bg_c2")->bounds(nullptr).y; };
    const double y = place();
    game->drag({768, 1500}, {768, 1300}, 0.3);
    // The finger goes up by 200, and y grows downwards, so the prize must end higher. Half of the
    // way is enough, which leaves room for how the list starts and stops.
    EXPECT_LT(place(), y - 100);
    game->tap("buy");
    answerStore(game, "Buy");
    EXPECT_FALSE(openDialog<SeasonPassPrizedPurchaseDialog>());
}

/// It comes, and is one.
MAP_TEST(SeasonPassDialogsTest, TheSafeWaitsForATap) {
    haveSeason(game);
    game.show<LevelPack>();
    closeAll(game);
    const std::vector<GiftBoosterData> diamonds{{"diamonds", 37}};
    showDialog<SeasonPassBonusBankRewardDialog>(
        seasonPass(), *seasonPass()->look(),
        make<BoostersModel>(diamonds, BoostersModel::SEASON_PASS_BONUS_BANK));
    game.wait(4);
    // The 37 diamonds aren't told yet: until the tap there is only the closed safe.
    EXPECT_EQ(seenOfPass(openDialog<SeasonPassBonusBankRewardDialog>()->panel()),
              "Diamond bank | Tap to continue | [safe_color1_c1_a5]");
    // Two taps are needed. The first opens the safe, the second, anywhere in the middle, sends the
    // dialog away.
    game->tap("open the bank");
    game.wait(2);
    game->tap(Point{768, 1000});
    game.wait(4);
    EXPECT_FALSE(openDialog<SeasonPassBonusBankRewardDialog>());
}

MAP_TEST(SeasonPassDialogsTest, TheFirstGoldenPrizesAreShownAndFlyOff) {
    haveSeason(game);
    game.show<LevelPack>();
    closeAll(game);
    // One gift that is counted and one that is measured in time, because they are labelled
    // differently: 8 on one kind of counter, 30 m on the other.
    const std::vector<GiftBoosterData> gifts{{"diamonds", 8}, {"moves_time", 30}};
    showDialog<SeasonPassFirstPaidRewardDialog>(seasonPass(), *seasonPass()->look(),
                                                make<BoostersModel>(gifts));
    game.wait(2);
    EXPECT_EQ(seenOfPass(openDialog<SeasonPassFirstPaidRewardDialog>()->panel()),
              "Congrats! | [bg_shop_dialogue_reward_key_a1] | Your first golden prize! | Tap to collect | "
              "[icon_shine_c1_a1] | [diamond_c3] | [white_counter_c1] | 8 | [icon_shine_c1_a1] | "
              "[new_movement_yellow_arrow_mc3] | [white_counter1_c1] | 30 m");
    game->tap("claim");
    game.wait(2);
    EXPECT_FALSE(openDialog<SeasonPassFirstPaidRewardDialog>());
}

// ---- on the map

MAP_TEST(SeasonPassDialogsTest, TheIconTellsWhatIsNext) {
    haveSeason(game);
    // Steps count from 0, so steps 0 to 2 are reached, but only the free prizes of 0 and 1 are
    // taken. The one of step 2 is the 1 on the red mark, and the bar stands at 0/10 on the way to
    // step 3.
    climb(2, 2);
    game.show<LevelPack>();
    const auto icon = [&] {
        game.wait(2);
        return seenOfPass(EventMap::get().icon("seasonPass"));
    };
    EXPECT_EQ(icon(),
              "[season_pass_icon_a1] | [ui_back_container2] | [icon_step] | 3 | 0/10 | [red_icon_el1] | 1");
    // The second climb goes on from step 2. With the last step reached and the free prizes 0 to 30
    // taken there is no next step to show, and the time left takes its place.
    climb(30, 31);
    EXPECT_EQ(icon(), "[season_pass_icon_a1] | [ui_back_container2] | 23 days");
    openLadder(game);
    passProgress().bonusBankCollected = true;
    openDialog<SeasonPassMainDialog>()->forceClose();
    EXPECT_EQ(icon(), "nothing") << "all is taken";
    // Starts the progress over as that of another look, whose art hasn't been loaded in this test.
    // Assigning it tells nobody, hence the call of updateIcons below.
    passProgress() = {};
    passProgress().typeId = "chinese";
    passProgress().welcomeShown = true;
    EventMap::get().updateIcons();
    EXPECT_EQ(icon(), "[decore_loading_icon]") << "its pictures have still to come";
}

/// His own is a day and more ahead of the server's.
MAP_TEST(SeasonPassDialogsTest, AWrongClockDoesntChangeTheTimeLeft) {
    haveSeason(game);
    climb(2, 3);
    // The device says that 30 hours are left, and the server's clock is 30 hours behind it. So 60
    // hours are really left, two and a half days, shown as 3 days. By the device's clock it would
    // be only a day and a quarter.
    game.device.time->setNow(seasonPass()->config().endDate.milliseconds - 30 * 3'600'000.0);
    game.device.backend->clockAheadMilliseconds = -30 * 3'600'000.0;
    passTime(game, 0);
    game.show<LevelPack>();
    game.wait(2);
    EXPECT_EQ(seenOfPass(EventMap::get().icon("seasonPass")),
              "[season_pass_icon_a1] | [ui_back_container2] | 3 days");
}

// ---- around a level

std::string counter() {
    const Node* coins = partCalled("coins");
    // The counter has no name of its own, so it is found through the coins in it. Without coins on
    // the screen this gives "nothing", which the tests use as the sign that there is no counter.
    return seenOfPass(coins ? coins->parent() : nullptr);
}

MAP_TEST(SeasonPassDialogsTest, TheCounterStandsBeforeANewLevel) {
    haveSeason(game);
    climb(2, 3);
    season().addPoints(3);
    game.show<LevelPack>();
    const auto before = [&](int level) {
        closeAll(game);
        // haveSeason has won the levels up to 30, so 31 is the first new one, and 5 is an old one
        // that brings no coins.
        showDialog<PreLevelDialog>(seasonPass(), PreLevelData{.levelNum = level});
        waitForDialog<PreLevelDialog>(game);
        return counter();
    };
    EXPECT_EQ(before(31),
              "[blue_progress_bar_load_a3] | 3/10 | [coin_gift_icon_s1] | [close_pack_red_c1] | 3");
    const auto* filling = static_cast<const Movie*>(partCalled("s_pass_blue_progress_bar_load_a3"));
    // Goes through the same passBarFill as a check that the bar follows it, whatever its curve is.
    // The movie belongs to the open dialog, so it must be read before the next call of before
    // closes that.
    EXPECT_EQ(filling->frame(), static_cast<int>(99 * passBarFill(3, 10)));
    EXPECT_EQ(before(5), "nothing") << "it was won already";
    // Behind the last step the coins go to the bank, and diamonds stand where the number of the
    // next step was.
    climb(30, 31);
    EXPECT_EQ(before(31),
              "[blue_progress_bar_load_a3] | 0/10 | [coin_gift_icon_s1] | [open_pack_green_c1] | [diamonds]");
    // The dialog stays open here: the counter has to vanish from it by itself when the season
    // closes. The next line opens the dialog again to get a new counter.
    seasonPass()->seasonClosed.dispatch();
    EXPECT_EQ(counter(), "nothing");
    before(31);
    // The bank counts coins, not diamonds, so its limit is the capacity times the rate: 50
    // diamonds at 10 coins each would be 500. The counter goes once the player is back from the
    // ladder.
    passProgress().bonusBankPoints = season().bank.maxCapacity * season().bank.exchangeRate;
    game->tap("coins");
    waitForDialog<SeasonPassMainDialog>(game);
    openDialog<SeasonPassMainDialog>()->forceClose();
    game.wait(1);
    EXPECT_EQ(counter(), "nothing") << "nothing more fits in";
}

void win(TestGame& game, int level) {
    // The "1:3" and the three hats belong together, for taking them wins the level. Tests that
    // want the level to go on pass "1:30" and 20 instead.
    game.startLevel(smallLevel(level, "1:3", 4));
    declineTimeBoosters(game);
    game.wait(2);
    takeThreeHats(game);
    waitForDialog<CompleteDialog>(game);
}

MAP_TEST(SeasonPassDialogsTest, AfterAWinItsCoinsArrive) {
    haveSeason(game);
    climb(2, 3);
    // Leaves three coins missing, 7/10. A win at the first try brings five, so the step is reached
    // with two to spare.
    season().addPoints(segmentBar(season()).total - 3);
    win(game, 31);
    // Only changes are noted, with a look every tenth of a second. A state that lasts for a single
    // frame may fall between two looks or not, so it is taken out of the list before comparing.
    std::vector<std::string> looks = watch(game, 6, counter);
    // For a frame only
    std::erase(looks, "[blue_progress_bar_load_a3] | 10/10 | [close_pack_red_c1] | 3 | [coin_gift_icon_a5]");
    EXPECT_THAT(
        looks,
        ElementsAre("[blue_progress_bar_load_a3] | 7/10 | [coin_gift_icon_s1] | [close_pack_red_c1] | 3",
                    "[blue_progress_bar_load_a3] | 7/10 | [close_pack_red_c1] | 3 | [coin_gift_icon_a5]",
                    "[blue_progress_bar_load_a3] | 8/10 | [close_pack_red_c1] | 3 | [coin_gift_icon_a5]",
                    "[blue_progress_bar_load_a3] | 9/10 | [close_pack_red_c1] | 3 | [coin_gift_icon_a5]",
                    "[blue_progress_bar_load_a3] | 10/10 | [coin_gift_icon_a5] | [open_pack_green_c1] | 3"));
    const auto* filling = static_cast<const Movie*>(partCalled("s_pass_blue_progress_bar_load_a3"));
    EXPECT_EQ(filling->frame(), 99) << "it is full";
    EXPECT_FALSE(seasonPass()->takeBookedWin()) << "they have been shown";
    game->tap("coins");
    waitForDialog<SeasonPassMainDialog>(game);
    game.wait(5);
    openDialog<SeasonPassMainDialog>()->forceClose();
    game.wait(1);
    // The counter had stopped at 10/10. Only after the ladder has shown the step does it go on
    // with the rest: 7 + 5 - 10 = 2, of the 15 that step 4 needs.
    EXPECT_EQ(counter(),
              "[blue_progress_bar_load_a3] | 2/15 | [coin_gift_icon_s1] | [close_pack_red_c1] | 4");
}

MAP_TEST(SeasonPassDialogsTest, BeforeTheWelcomeAWinBringsNothingToBeSeen) {
    haveSeason(game);
    // There was no climb, so the welcome hasn't been shown. It is marked as shown only after this
    // win, so that the next one can be booked and then forgotten.
    win(game, 31);
    EXPECT_EQ(counter(), "nothing");
    passProgress().welcomeShown = true;
    seasonPass()->bookWin(seasonPass()->noteWin(true));
    seasonPass()->forgetWin();
    EXPECT_FALSE(seasonPass()->takeBookedWin()) << "another level has begun";
}

/// At its start, and when he is about to leave it.
MAP_TEST(SeasonPassDialogsTest, ALevelTellsWhatItsWinWouldBring) {
    haveSeason(game);
    climb(2, 3);
    const auto tellsIn = [&](int level, bool isNew = true) {
        game.startLevel(smallLevel(level, "1:30", 20));
        if (!isNew) appData()->setMaxDoneLevel(level);
        declineTimeBoosters(game);
        std::string told = "nothing";
        // The picture is there only for a while after the start, so four seconds are searched in
        // tenths, and the last sight of it counts. Its name ends at the next space or line break
        // in the tree.
        for (int turn = 0; turn < 40; ++turn) {
            game.wait(0.1);
            const std::string tree = game->tree();
            if (const size_t at = tree.find("icon_season_p"); at != tree.npos)
                told = join('[', tree.substr(at, tree.find_first_of(" \n", at) - at), ']');
        }
        // What the player would lose is added behind the start picture. A plain "nothing"
        // therefore proves that neither of them was there.
        for (const Ref<View>& loss : LevelDialogEvents::createLossBadges()) {
            told += " | " + seenOfPass(loss->content());
            free(loss.get());
        }
        return told;
    };
    EXPECT_EQ(tellsIn(31),
              "[icon_season_p_first_try_c5] | [red_pulsating_bg2] | [boosterBg_bg3] | [coin_gift_icon_s1] | "
              "[icon_losing_bg1] | [counter_collect_bg3] | 5");
    loseByGivingUp(game);
    // Each lost try makes the win worth less: 5 coins at first, then 3, then 1. The start picture
    // and the badge have to agree on the number.
    EXPECT_EQ(tellsIn(31),
              "[icon_season_p_first_try_c3] | [red_pulsating_bg2] | [boosterBg_bg3] | [coin_gift_icon_s1] | "
              "[icon_losing_bg1] | [counter_collect_bg3] | 3");
    loseByGivingUp(game);
    EXPECT_EQ(tellsIn(31),
              "[icon_season_p_first_try_c1] | [red_pulsating_bg2] | [boosterBg_bg3] | [coin_gift_icon_s1] | "
              "[icon_losing_bg1] | [counter_collect_bg3] | 1");
    passProgress().welcomeShown = false;
    EXPECT_EQ(tellsIn(31), "nothing") << "before the welcome";
    passProgress().welcomeShown = true;
    EXPECT_EQ(tellsIn(28, false), "nothing") << "it was won already";
}

}  // namespace
}  // namespace game
