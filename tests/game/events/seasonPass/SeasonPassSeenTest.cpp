/*
 * Checks the ladder as the player sees it: its rows, its bar, the bank at the end, the hints, and
 * the order in which things move. Most tests load a season, lay out known prizes, climb to a step
 * and only then open the ladder, for it is built from the table and the progress of that moment.
 * Changes made while it is open are written into the progress and announced with changeSeason.
 * Rows and header are compared as text, moves by places on the screen, and what passes by through
 * watch or waits of a chosen length.
 */
#include "game/events/seasonPass/season/SeasonPassPrizes.h"
#include "tests/game/events/seasonPass/SeasonPassPlayer.h"
#include "tests/game/shop/Shopper.h"

/// What no rule tells: the player only sees it on the ladder.
namespace game {
namespace {

using testing::ElementsAre;

/// The first steps have one of each kind of prizes.
void layOutPrizes() {
    // Each step has its number, the coins it needs, the kinds of its free and golden prize, and
    // then the gifts of both. Call this after haveSeason, which loads the table, and before climb,
    // which counts by its coins. The steps from 5 on keep their loaded prizes.
    auto& steps = season().table.segments;
    steps[0] = {0, 0, "simple", "simple", {{"bomb1", 1}}, {{"horizontal_time", 30}}};
    steps[1] = {1, 10, "simple", "double", {{"diamonds", 4}}, {{"avatar", 1}, {"diamonds", 5}}};
    steps[2] = {2, 10, "simple", "simple", {{"mitten", 2}}, {{"avatar", 1}}};
    steps[3] = {3, 10, "free_box", "gold_box_1", {{"bomb1", 1}, {"bomb2", 1}}, {{"bomb3", 2}, {"mitten", 2}}};
    steps[4] = {4, 10, "simple", "simple", {{"moves", 3}}, {{"candyIcon", 9}}};
}

std::string rowOf(int step) {
    // The golden card lies two levels below its row, so its grandparent holds the whole row. The
    // ladder must be open and have that step.
    std::string row = seenOfPass(partCalled(join("paid ", step))->parent()->parent());
    for (const char* shine : {"_01", "_02", "_03"}) row = replaceAll(row, shine, "");  // by chance
    return row;
}

void changeSeason(TestGame& game) {
    // Setting a field of the progress doesn't redraw anything. The open ladder learns of it
    // through this signal and gets a moment to follow.
    seasonPass()->seasonChanged.dispatch();
    game.wait(0.2);
}

MAP_TEST(SeasonPassSeenTest, ARowShowsItsPrizesAndHowTheyStand) {
    haveSeason(game);
    layOutPrizes();
    // Steps 0 to 3 are reached, with the free prizes of 0 and 1 taken. So the rows show each state
    // once: taken, ready to collect, and not reached yet. A single gift has no number, while two
    // mittens show a 2.
    climb(3, 2);
    openLadder(game);
    game.wait(1);
    game->drag({768, 1300}, {768, 1550}, 0.3);  // down to the first step
    EXPECT_EQ(
        rowOf(0),
        "[bg_main_c1] | [star_small_icon_s1] | [free_silver_bage_bg_c1] | [bomb1] | [green_tick_bage_s1] | "
        "[golden_bage_bg_c1] | [new_red_bomb_horizontal_mc3] | [white_counter1_c1] | 30 m | [lock]");
    EXPECT_EQ(rowOf(1),
              "[bg_main_c1] | 1 | [free_silver_bage_bg_c1] | [diamond_c3] | [green_tick_bage_s1] | "
              "[golden_bage_bg_c1] | [icon_sante_double_c3] | [lock]");
    EXPECT_EQ(rowOf(2),
              "[bg_main_c1] | 2 | [free_silver_bage_bg_c1] | [mitten] | [white_counter_c1] | 2 | "
              "[claim free 2] | [btn_green_c1] | Collect | [golden_bage_bg_c1] | [icon_sante_c3] | [lock]");
    EXPECT_EQ(rowOf(3),
              "[bg_main_c1] | 3 | [free_silver_bage_bg_c1] | [gift_box_color1_c3] | [claim free 3] | "
              "[btn_green_c1] | Collect | [golden_bage_bg_c1] | [gift_box_color2_c3] | [lock]");
    // The first step that isn't reached has another background, and the green line ends at it. Its
    // free prize has neither a tick nor a button.
    EXPECT_EQ(rowOf(4),
              "[bg_main_c2] | 4 | [free_silver_bage_bg_c1] | [new_movement_yellow_arrow_mc3] | "
              "[white_counter_c1] | 3 | [golden_bage_bg_c1] | [candyIconLevelIcon_c3] | "
              "[white_counter_c1] | 9 | [lock] | [bg_green_line_main_s1]");

    // The locks go, and the golden prize of step 0 is taken at once, so row 0 has two ticks and
    // loses its 30 m. The golden one of step 1 can now be collected.
    passProgress().paidPrizesUnlocked = true;
    season().collect({0, false});
    changeSeason(game);
    EXPECT_EQ(
        rowOf(0),
        "[bg_main_c1] | [star_small_icon_s1] | [free_silver_bage_bg_c1] | [bomb1] | [green_tick_bage_s1] | "
        "[golden_bage_bg_c1] | [new_red_bomb_horizontal_mc3] | [green_tick_bage_s1]");
    EXPECT_EQ(rowOf(1),
              "[bg_main_c1] | 1 | [free_silver_bage_bg_c1] | [diamond_c3] | [green_tick_bage_s1] | "
              "[golden_bage_bg_c1] | [icon_sante_double_c3] | [claim paid 1] | [btn_green_c1] | Collect");
    // Five prizes are waiting now, the free ones of steps 2 and 3 and the golden ones of 1 to 3.
    // That is more than four, so the button for all of them appears in this row.
    EXPECT_EQ(rowOf(4),
              "[bg_main_c2] | 4 | [free_silver_bage_bg_c1] | [new_movement_yellow_arrow_mc3] | "
              "[white_counter_c1] | 3 | [golden_bage_bg_c1] | [candyIconLevelIcon_c3] | "
              "[white_counter_c1] | 9 | [bg_green_line_main_s1] | [claim all] | [btn_green_c1] | Get all");
}

MAP_TEST(SeasonPassSeenTest, TheLanternsHaveADressOfTheirOwn) {
    haveSeason(game, "chinese");
    layOutPrizes();
    climb(3, 3);
    openLadder(game);
    game.wait(1);
    // Compared with the same row in spring there is one picture more, the column. The header below
    // has two lanterns, and its bar starts at 0/10 on the way to step 4.
    EXPECT_EQ(rowOf(1),
              "[bg_main_c1] | 1 | [column_main_c2] | [free_silver_bage_bg_c1] | [diamond_c3] | "
              "[green_tick_bage_s1] | [golden_bage_bg_c1] | [icon_sante_double_c3] | [lock]");
    EXPECT_EQ(seenOfPass(partCalled("bar")->parent()),
              "[main_bg_header_p1_c1] | [main_bg_header_c1] | [flashlight_color1_a1] | "
              "[flashlight_color1_a1] | Lantern Pass | [blue_progress_bar_load_a4] | 0/10 | "
              "[coin_gift_icon_s1] | [close_pack_red_c2] | 4 | [green_header_bage_c2] | Get it");
}

MAP_TEST(SeasonPassSeenTest, TheBankTellsHowFullItIsAndWhatItNeeds) {
    constexpr const char* BAR = "[progress_bar_bg] | [progress_bar_line_el] | [progress_bar_fg]";
    haveSeason(game);
    const int last = season().table.segments.back().id;
    const auto look = [&](int steps, bool isPaid, int diamonds) {
        // climb only goes up. Without clearing the steps, a look at step 3 after one at the last
        // step would still show the last.
        passProgress().completedSegments.clear();
        climb(steps, steps + 1);
        passProgress().paidPrizesUnlocked = isPaid;
        // The bank holds coins, so the diamonds are turned back with the rate of the test: 9 at 10
        // coins each are 90, shown as 9/50.
        passProgress().bonusBankPoints = diamonds * season().bank.exchangeRate;
        changeSeason(game);
        // The bank is read before the tap, and the hint after it. The hint is the last text on the
        // screen then, because its bubble lies on top.
        std::string bank = seenOfPass(partCalled("bank")->parent());
        bank = replaceAll(bank, "[bg_main_c5] | [bonus_bank_bg_mc] | Diamond bank | ", "");
        game->tap("bank");
        game.wait(0.6);
        return join(replaceAll(bank, BAR, "bar"), " | ", game->texts().back());
    };
    // Sets round numbers for the bank before anything is counted with them. The look is named too,
    // and it has to be the one that haveSeason brings.
    season().change({.enabled = true, .exchangeRate = 10, .maxCapacity = 50, .typeIds = {"spring"}});
    climb(last, last + 1);
    openLadder(game);
    game.wait(1);
    EXPECT_EQ(look(3, false, 0),
              "It opens after the last prize | [Locked_icon_animation_mc] | "
              "Open every prize first. Then your star coins turn into diamonds here!");
    EXPECT_EQ(look(last, false, 9),
              "It fills up! The golden pass opens it | bar | 9/50 | [diamonds] | "
              "[Locked_icon_animation_mc] | "
              "Get the golden pass, and these diamonds are yours when the season ends!");
    EXPECT_EQ(look(last, false, 50),
              "It's full! The golden pass opens it | bar | 50/50 | [diamonds] | "
              "[Locked_icon_animation_mc] | "
              "Get the golden pass, and these diamonds are yours when the season ends!");
    // An empty bar has no line in it, so its pictures don't match BAR and are written out here.
    // The lock is gone because the pass is bought, though the steps are still missing.
    EXPECT_EQ(look(3, true, 0),
              "It opens after the last prize | [progress_bar_bg] | [progress_bar_fg] | 0/50 | [diamonds] | "
              "Open every prize first. Then your star coins turn into diamonds here!");
    EXPECT_EQ(look(last, true, 9),
              "It fills up! Yours when the season ends | bar | 9/50 | [diamonds] | "
              "Win new levels to fill it. You get the diamonds when the season ends!");
    EXPECT_EQ(look(last, true, 50),
              "It's full! Yours when the season ends | bar | 50/50 | [diamonds] | "
              "Nothing more fits in! You get the diamonds when the season ends.");
}

MAP_TEST(SeasonPassSeenTest, ATapOnAPrizeTellsWhatItNeeds) {
    haveSeason(game);
    layOutPrizes();
    // Gives one prize for each answer: step 2 is reached with its free prize taken and its golden
    // one locked, and step 4 isn't reached. With the pass bought, only the coins are missing for
    // the golden prize of step 4.
    climb(2, 3);
    openLadder(game);
    game.wait(1);
    const struct {
        bool isPaid;
        const char *prize, *hint;
    } cases[] = {{false, "free 2", "You already have this one. Well earned!"},
                 {false, "paid 2", "This one comes with the golden pass!"},
                 {false, "paid 4", "For this one you need the golden pass and more star coins."},
                 {false, "free 4", "A few more star coins, and this one is yours!"},
                 {true, "paid 4", "A few more star coins, and this one is yours!"}};
    for (const auto& [isPaid, prize, hint] : cases) {
        SCOPED_TRACE(prize);
        passProgress().paidPrizesUnlocked = isPaid;
        changeSeason(game);
        game->tap(prize);
        game.wait(0.6);
        EXPECT_EQ(game->texts().back(), hint);
    }
    game.wait(0.5);
    const std::string ladder = sightOf(openDialog<SeasonPassMainDialog>()->content(), ALL);
    constexpr std::string_view BUBBLE = "bg_popup_color1_centre1";
    // Five taps have asked for a hint. If the first and the last find are at the same place, the
    // older bubbles have gone.
    EXPECT_EQ(ladder.find(BUBBLE), ladder.rfind(BUBBLE)) << "one at a time";
    game->drag({768, 1900}, {768, 1700}, 0.3);
    game.wait(0.6);
    EXPECT_NE(game->texts().back(), cases[4].hint) << "the list was moved";
}

MAP_TEST(SeasonPassSeenTest, ABoxTellsWhoseFaceIsInIt) {
    for (const auto& [typeId, face] :
         {std::pair("spring", "icon_season_pass_s1"), std::pair("chinese", "icon_season_pass_s2")}) {
        haveSeason(game, typeId);
        layOutPrizes();
        // An avatar looks different in each season, so the box must show the face that goes with
        // the look. Step 3 isn't reached, so the tap tells what is inside and doesn't open the
        // box. The table is laid out again in each round, since haveSeason brings another season.
        season().table.segments[3].paidGiftsData = {{"avatar", 1}, {"mitten", 2}};
        climb(2, 3);
        openLadder(game);
        game.wait(1);
        game->tap("paid 3");
        game.wait(0.6);
        EXPECT_TRUE(partCalled(face)) << typeId;
    }
}

MAP_TEST(SeasonPassSeenTest, WhenAStepHasOpenedTheBarGoesOn) {
    for (const auto& [typeId, milliseconds] : {std::pair("spring", 2600), std::pair("chinese", 1900)}) {
        haveSeason(game, typeId);
        climb(2, 3);
        // Step 3 needs 10 coins and the next one 15, so 17 fill the bar, and 7 go on. The time
        // from 10/10 to 1/15 is how long the step takes to open, which differs between the looks;
        // 200 milliseconds either way are allowed.
        season().addPoints(17);
        openLadder(game);
        game->waitFor("10/10");
        const double full = game.device.time->now();
        game->waitFor("1/15");
        EXPECT_NEAR(game.device.time->now() - full, milliseconds, 200) << typeId;
    }
}

MAP_TEST(SeasonPassSeenTest, ATapOnACardTakesItsPrize) {
    haveSeason(game);
    layOutPrizes();
    climb(2, 2);
    openLadder(game);
    game.wait(1);
    const int mittens = appData()->mittenCount();
    // This is the card itself, not the Collect button on it. The two mittens of step 2 are counted
    // right after the tap, with no wait for anything to fly.
    game->tap("free 2");
    EXPECT_EQ(appData()->mittenCount(), mittens + 2);
}

MAP_TEST(SeasonPassSeenTest, ABoxOpensBeforeThePlayersEyes) {
    haveSeason(game);
    layOutPrizes();
    // The free prize of step 3, a box with two gifts, is the only free one left. Half a second
    // after the tap it has to be in the middle of its opening.
    climb(3, 3);
    openLadder(game);
    game.wait(1);
    game->tap("claim free 3");
    game.wait(0.5);
    EXPECT_TRUE(partCalled("s_pass_gift_box_color1_c1_a"));
}

MAP_TEST(SeasonPassSeenTest, AfterItsLessonTheLadderCanBeScrolled) {
    haveSeason(game);
    passProgress().welcomeShown = true;
    // The first lesson is done, so the ladder starts with the second. climb is left out, as it
    // would mark the player as taught and no lesson would come.
    passProgress().lastTutorialStep = 1;
    openLadder(game);
    game.wait(1);
    EXPECT_TRUE(partCalled("tip_arrow_a1"));
    for (const char* words : {"season_tut_step_2_1", "season_tut_step_2_2"}) {
        EXPECT_TRUE(game->sees(getText(TextKey::composed(words))));
        game->tap("lesson");
        game.wait(0.5);
    }
    EXPECT_TRUE(game->sees(getText("season_tut_step_3")));
    // The third lesson asks for a tap on the golden prize itself. That leads to the offer, and
    // closing the offer ends the lessons.
    game->tap("paid 0");
    waitForDialog<SeasonPassSimplePurchaseDialog>(game);
    openDialog<SeasonPassSimplePurchaseDialog>()->forceClose();
    game.wait(2);
    const auto placeOf = [](const char* part) { return partCalled(part)->bounds(nullptr).y; };
    const double step = placeOf("free 3"), labels = placeOf("s_pass_bookmark_both_bg_a1");
    game->drag({768, 1900}, {768, 1300}, 0.3);
    // The finger goes up by 600, and the steps must follow by more than 100. The labels are
    // measured as well, because they have to move along with the list.
    EXPECT_LT(placeOf("free 3"), step - 100);
    EXPECT_LT(placeOf("s_pass_bookmark_both_bg_a1"), labels) << "they go behind the header";
}

/// From the coins that he had, over the step that they have reached, to the way that is left.
MAP_TEST(SeasonPassSeenTest, TheLadderFillsItsBarAndOpensTheStep) {
    haveSeason(game);
    layOutPrizes();
    climb(2, 3);
    season().addPoints(7);
    // Marks the 7 coins as seen already, so the ladder counts on from 7 and not from 0. Only the 5
    // that follow are news: they fill the 10 of step 3, and 2 are left.
    passProgress().pointsBeforeUpdate = -1;
    season().addPoints(5);
    const auto look = [] {
        if (!partCalled("bar")) return std::string("nothing");
        const std::string header = seenOfPass(partCalled("bar")->parent()), row = rowOf(3);
        // The text before the coins is the count. The separator right in front of the coins begins
        // at from - 3, so searching back from from - 4 finds the one before the count, and 3 more
        // skip it. What remains is like "7/10 | [close_pack_red_c2] | 3".
        const size_t from = header.find("[coin_gift"), count = header.rfind(" | ", from - 4) + 3;
        std::string told = header.substr(count, header.find(" | [green_header") - count);
        told = replaceAll(told, " [coin_gift_icon_s1] |", "");
        // Tells how row 3 stands: the background of a reached step, the line at rest or on its
        // way, and the button to collect. Row 4 adds whether the line moves on into it.
        for (const char* mark : {"bg_main_c1", "line_main_s1", "line_main_a1", "claim free 3"})
            if (row.find(mark) != row.npos) told += join(" | [", mark, "]");
        if (rowOf(4).find("line_main_a2") != std::string::npos) told += " | and on";
        return told;
    };
    game.show<LevelPack>();
    const std::vector<std::string> looks = watch(game, 9, look);
    // Only the last ten looks are compared, as the earlier ones depend on how the ladder comes up.
    // First the bar fills, then the sign opens, the line moves on, and the row turns over. Last
    // the bar starts again for step 4 and counts the two coins left.
    EXPECT_THAT(std::vector(looks.end() - 10, looks.end()),
                ElementsAre("7/10 | [close_pack_red_c2] | 3 | [line_main_s1]",
                            "8/10 | [close_pack_red_c2] | 3 | [line_main_s1]",
                            "9/10 | [close_pack_red_c2] | 3 | [line_main_s1]",
                            "10/10 | [close_pack_red_c2] | 3 | [line_main_s1]",
                            "10/10 | [open_pack_green_c2] | 3 | [line_main_s1]",
                            "10/10 | [open_pack_green_c2] | 3 | [line_main_a1] | and on",
                            "10/10 | [open_pack_green_c2] | 3 | [bg_main_c1] | [line_main_a1] | and on",
                            "0/10 | [close_pack_red_c2] | 4 | [bg_main_c1] | [claim free 3]",
                            "1/10 | [close_pack_red_c2] | 4 | [bg_main_c1] | [claim free 3]",
                            "2/10 | [close_pack_red_c2] | 4 | [bg_main_c1] | [claim free 3]"));
}

MAP_TEST(SeasonPassSeenTest, BehindTheLastStepTheLineLiesBelowTheBank) {
    haveSeason(game);
    // Says that the offer has been made already. Otherwise it could come up for a player so far up
    // the ladder who hasn't bought the pass.
    passProgress().prizedPurchaseShown = true;
    climb(29, 30);
    season().addPoints(segmentBar(season()).total);
    openLadder(game);
    game.wait(6);
    const Node* line = partCalled("s_pass_bg_green_line_main_s1");
    ASSERT_TRUE(line);
    // y grows downwards, so the greater one is further down on the screen.
    EXPECT_GT(line->bounds(nullptr).y, partCalled("bank")->bounds(nullptr).y);
}

/// The golden pass is bought: its first prize comes, and only then the locks spring open.
MAP_TEST(SeasonPassSeenTest, TheLocksSpringOpenBeforeThePlayersEyes) {
    haveSeason(game);
    climb(2, 3);
    openLadder(game);
    game.wait(1);
    const auto look = [&] {
        return join(rowOf(2).find("lock") != std::string::npos ? "locked" : "open", ", ",
                    game->sees("Get it") ? "for sale" : "bought");
    };
    EXPECT_EQ(look(), "locked, for sale");
    game->tap("buy pass");
    waitForDialog<SeasonPassSimplePurchaseDialog>(game);
    game->tap("buy");
    game.goAway(0);  // the store has a window of its own
    answerStore(game, "Buy");
    // The button for the pass goes as soon as the store has answered, but the locks have to wait
    // until the first prize is claimed. This state in between is what the test is about.
    EXPECT_EQ(look(), "locked, bought");
    game->tap("next");
    waitForDialog<SeasonPassFirstPaidRewardDialog>(game);
    game->tap("claim");
    game.wait(3);
    EXPECT_EQ(look(), "open, bought");
    const double before = partCalled("free 3")->bounds(nullptr).y;
    game->drag({768, 1900}, {768, 1700}, 0.3);
    EXPECT_LT(partCalled("free 3")->bounds(nullptr).y, before - 100) << "it can be scrolled";
}

/// Four gifts are taken one by one, more of them all at once.
MAP_TEST(SeasonPassSeenTest, ManyPrizesAreTakenAtOnce) {
    haveSeason(game);
    layOutPrizes();
    // The loaded steps 5 to 7 get a plain kind of prize, and then each of the first eight holds
    // one bomb, so that gifts and prizes come to the same number.
    for (int step = 5; step < 8; ++step) season().table.segments[step].freeGiftType = "simple";
    for (int step = 0; step < 8; ++step) season().table.segments[step].freeGiftsData = {{"bomb1", 1}};
    climb(4, 1);
    openLadder(game);
    game.wait(1);
    EXPECT_FALSE(partCalled("claim all"));
    // Before this the free prizes of steps 1 to 4 were waiting, just four, and there was no
    // button. Step 5 makes it five. The climb goes up, so nothing has to be cleared first.
    climb(5, 1);
    changeSeason(game);
    game->tap("claim all");
    game.wait(0.5);
    EXPECT_TRUE(game->sees(getText("season_reward_descr")));
}

MAP_TEST(SeasonPassSeenTest, WhenTheLadderClosesTheMapGoesOn) {
    haveSeason(game);
    climb(2, 3);
    openLadder(game);
    const auto asked = std::make_shared<int>();
    // Put in place only when the ladder is open, so what the map asked on its way there isn't
    // counted. The old function is kept and still called, and the shared counter lives as long as
    // the new one does.
    EventMap::get().askAll = [=, before = EventMap::get().askAll] {
        ++*asked;
        before();
    };
    openDialog<SeasonPassMainDialog>()->forceClose();
    game.wait(1);
    EXPECT_EQ(*asked, 1);
}

/// Without a bank the host cheers. Who has come far without the golden pass is asked once.
MAP_TEST(SeasonPassSeenTest, TheLastStepIsPraisedAndTheTenthBringsAnOffer) {
    haveSeason(game);
    Value config = toValue(seasonPass()->config());
    config["bonusBankConfig"]["enabled"] = false;
    game.device.remoteValues->values.erase("calendar");
    publish(game, "season_pass_config", config);
    app()->eventsManager->refreshData();
    const int last = season().table.segments.back().id;
    const auto comesAt = [&](int step) -> std::string {
        // Goes back to just below the wanted step, and then the coins for one step reach it as
        // news. The ladder gets six seconds to play this and to bring what follows, and the
        // topmost dialog is the answer.
        passProgress().completedSegments.clear();
        climb(step - 1, step);
        season().addPoints(segmentBar(season()).total);
        openLadder(game);
        game.wait(6);
        const std::string dialog = game.dialogs().back();
        while (!LevelPack::current()->dialogs().empty()) {
            LevelPack::current()->dialogs().back()->forceClose();
            game.wait(1);
        }
        return dialog;
    };
    EXPECT_EQ(comesAt(9), "SeasonPassMainDialog");
    EXPECT_EQ(comesAt(10), "SeasonPassPrizedPurchaseDialog");
    // The order of these calls matters: the offer came at step 10 and isn't repeated at 11.
    EXPECT_EQ(comesAt(11), "SeasonPassMainDialog");
    EXPECT_EQ(comesAt(last), "SeasonPassLastSegmentCompletedDialog");
}

}  // namespace
}  // namespace game
