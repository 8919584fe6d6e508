/*
 * Compares what sightOf tells of the album, pictures in brackets and texts as they stand, with
 * whole expected strings, so a changed picture, order or wording fails a test. A test gets its
 * album from haveAlbum and knowAlbum, changes the data behind it directly and then opens the
 * screen or dialog that has to show it. The tests of rewards fill pendingReward and run the reward
 * effect, or leave full pages unpaid, and read the layer above the screen while time passes. Data
 * has to be set before the part that shows it is opened.
 */
#include "game/app/AppLayers.h"
#include "game/events/collection/dialogs/CollectionAvatarDialog.h"
#include "game/events/common/HowToPlayDialog.h"
#include "tests/game/events/collection/CollectionPlayer.h"
#include "tests/support/Sight.h"

/// All that a player sees of the album, in each of its states.
namespace game {
namespace {

/// Without what the names of most pictures have in common.
std::string seenOfAlbum(Node* part) {
    // A missing part gives "nothing" instead of a crash, which also differs from the empty string
    // of a part that shows nothing. Only the exact "collection_" is cut, so
    // "[Collection_progress_b_mc]" and "[collections_color_1]" keep their beginnings.
    return part ? replaceAll(sightOf(part, ALL), "collection_", "") : "nothing";
}

// The part called "page N" is only one piece of the cell, so the whole cell is read from its
// parent. That part has to exist, because its parent is asked for without a check.
std::string cellOf(int page) { return seenOfAlbum(partCalled(join("page ", page))->parent()); }

/// The cells of two pages in each of their states.
MAP_TEST(CollectionLooksTest, APageTellsHowFullItIs) {
    haveAlbum(game);
    knowAlbum();
    // Fills the first two pages. AFullPageIsCelebrated leaves out markPaid and gets a celebration
    // for each of them.
    find(2);
    markPaid();
    // Sets count from 0 and pages from 1: two new treasures go to page 2 and one to page 3, which
    // are the numbers after "[counter_bg]" below. Page 1 gets none and so shows no counter.
    for (const auto& [page, item] : {std::pair{1, 3}, {1, 4}, {2, 4}})
        album().sets[page].items[item].newItem = true;
    // Two copies of one treasure fill one place, so page 3 has to say 1/9 and not 2/9.
    album().sets[2].items[4].amount = 2;
    // Three different treasures on page 5 give its bar something to be compared with page 3 for.
    for (const int item : {0, 1, 2}) album().sets[4].items[item].amount = 1;
    openAlbum(game);
    EXPECT_EQ(cellOf(1),
              "[color_conteiner_1_mc] | [item_1_8] | [conteiner_bg] | Bakery | [completed_icon] | Complete");
    EXPECT_EQ(cellOf(2),
              "[color_conteiner_2_mc] | [item_2_1] | [conteiner_bg] | Toy Shop | [btn_green_bg] | Open | "
              "[counter_bg] | 2");
    game->drag({768, 1800}, {768, 1500}, 0.3);  // up to the next row
    EXPECT_EQ(cellOf(3),
              "[color_conteiner_3_mc] | [item_3_4] | [conteiner_bg] | Wardrobe | "
              "[Collection_progress_b_mc] | [main_header_progress_b_e3] | [Progress_bat_boarder_mc] | 1/9 | "
              "[new_movement_yellow_arrow_mc2] | [reward_counter_mc] | 30 m | [counter_bg] | 1");
    EXPECT_EQ(cellOf(4),
              "[color_conteiner_4_mc] | [item_4_1] | [conteiner_bg] | Ice Rink | "
              "[Collection_progress_b_mc] | [Progress_bat_boarder_mc] | 0/9 | [diamonds] | "
              "[reward_counter_mc] | 6");
    // The sight names the filling of a bar but not how long it is, so its width is measured from
    // the node itself. It stays 0 if the cell shows no filling, as on page 4 with 0/9.
    const auto fillingOf = [](int page) {
        double width = 0;
        player::visitVisible(partCalled(join("page ", page))->parent(), 0, [&](Node* node, int) {
            if (player::describe(node).find("main_header_progress_b_e3") != std::string::npos)
                width = node->bounds(nullptr).width;
        });
        return width;
    };
    // Page 5 has 3 of 9 and page 3 has 1 of 9, so the ratio is 3 if the width grows evenly with
    // the count. Comparing two bars keeps the test free of their real size.
    EXPECT_NEAR(fillingOf(5) / fillingOf(3), 3, 0.01) << "three treasures, and one";
    // The order of the sets in the data must not decide where pages stand. After the reversal and
    // the signal, page 1 still has to be left of page 2, and page 3 in a later row.
    std::ranges::reverse(album().sets);
    collection()->pagesChanged.dispatch();
    game.wait(0.1);
    const auto placeOf = [](int page) { return partCalled(join("page ", page))->bounds(nullptr); };
    EXPECT_LT(placeOf(1).x, placeOf(2).x);
    EXPECT_LT(placeOf(2).y, placeOf(3).y);
}

MAP_TEST(CollectionLooksTest, TheFirstPageTellsWhatTheAlbumIsWorth) {
    haveAlbum(game);
    knowAlbum();
    // Four treasures on each of three pages make the 12 of "12/90"; the 90 are ten pages of nine.
    find(3, 4);
    album().addCrowns(47);
    // Opens the album anew each time, so that changes made to the record since the last look are
    // drawn.
    const auto look = [&] {
        openAlbum(game);
        std::string seen = seenOfAlbum(openDialog<CollectionMainDialog>()->content());
        // The cells of the pages come before the gradient in the sight, so cutting from the first
        // cell up to the gradient leaves only the frame around them. Both marks have to be found
        // in this order, or the cut goes wrong.
        const size_t list = seen.find("[color_conteiner_"), end = seen.find("[ads_gradient");
        seen.erase(list, end - list);
        return seen;
    };
    EXPECT_EQ(look(),
              "[blackBackReal] | [bg_sprite] | [bg_pattern_1_mc] | [ads_gradient] | [image_header] | "
              "[owl_header_mc] | [collections_main_bg_header_c1] | Winter Town | [grand_prize_icon_3mc] | "
              "[collectionAvatar_2_0] | [grand_prize_icon_2mc] | [grand_prize_vfx] | [reward_counter_mc] | "
              "100 | [reward_counter_mc] | 10 | Grand prize | [Progress_bat_top_boarder_2_mc] | "
              "[main_header_progress_b_e3] | 12/90 | [cards_icon_s_mc] | [chest_icon_mc] | [timer_bg_mc] | "
              "[timer_animation_mc] | 38 days | [btn_info_sprite] | [bnt_close_sprite] | "
              "[dublicate_panel_btn] | 47");
    // The grand album has its own owl, header, chest, crown panel and title, and the last number
    // of the avatar's picture goes from 0 to 1. Prizes and progress stay as they were.
    album().record.collectionType = CollectionType::GRAND;
    EXPECT_EQ(look(),
              "[blackBackReal] | [bg_sprite] | [bg_pattern_1_mc] | [ads_gradient] | [image_header] | "
              "[grand_owl_header_mc] | [grand_collections_main_bg_header_c1] | Winter Town II | "
              "[grand_prize_icon_3mc] | [collectionAvatar_2_1] | [grand_prize_icon_2mc] | "
              "[grand_prize_vfx] | [reward_counter_mc] | 100 | [reward_counter_mc] | 10 | Grand prize | "
              "[Progress_bat_top_boarder_2_mc] | [main_header_progress_b_e3] | 12/90 | [cards_icon_s_mc] | "
              "[grand_chest_icon_mc] | [timer_bg_mc] | [timer_animation_mc] | 38 days | [btn_info_sprite] | "
              "[bnt_close_sprite] | [grand_dublicate_panel_btn] | 47");
    // With all ten pages filled and the main prize collected, "Complete" takes the place of the
    // bar, its count and the icons beside it.
    find(10);
    markPaid();
    album().record.totalRewardCollected = true;
    EXPECT_EQ(look(),
              "[blackBackReal] | [bg_sprite] | [bg_pattern_1_mc] | [ads_gradient] | [image_header] | "
              "[grand_owl_header_mc] | [grand_collections_main_bg_header_c1] | Winter Town II | "
              "[grand_prize_icon_3mc] | [collectionAvatar_2_1] | [grand_prize_icon_2mc] | "
              "[grand_prize_vfx] | [reward_counter_mc] | 100 | [reward_counter_mc] | 10 | Grand prize | "
              "[completed_icon] | Complete | [timer_bg_mc] | [timer_animation_mc] | 38 days | "
              "[btn_info_sprite] | [bnt_close_sprite] | [grand_dublicate_panel_btn] | 47");
}

MAP_TEST(CollectionLooksTest, APageShowsItsTreasures) {
    haveAlbum(game);
    knowAlbum();
    openAlbum(game);
    game.wait(1);
    // A reference into the album, so the changes below reach the page when it is opened by the tap
    // in look().
    auto& items = album().sets[0].items;
    items[0].amount = 1;
    // A new treasure with two spare copies: it is counted once, which with the first one makes
    // 2/9, and it alone carries "[bage_new]".
    items[3].amount = 3;
    items[3].newItem = true;
    const auto look = [&] {
        game->tap("page 1");
        waitForDialog<CollectionSetDialog>(game);
        return seenOfAlbum(openDialog<CollectionSetDialog>()->panel());
    };
    // Each treasure shows as many crowns as its rarity, active if it is owned and inactive if it
    // is missing. The fourth has three and stands on gold; the eighth is missing, so it gets the
    // golden empty place and no picture.
    EXPECT_EQ(
        look(),
        "[collections_color_1] | [bg_pattern_1_mc] | [collections_title_color_1] | Bakery | "
        "[Progress_bat_top_boarder_2_mc] | [main_header_progress_b_e3] | 2/9 | [cards_icon_s] | "
        "[diamonds] | [reward_counter_mc] | 3 | [silver_bg_mc] | [color_bg_2] | [item_1_1] | "
        "[crown_active] | [name_sets_panel_bg] | Cupcake | [none_bg_mc] | [crown_inactive] | "
        "[name_sets_panel_bg] | Donut | [none_bg_mc] | [crown_inactive] | [name_sets_panel_bg] | Pretzel | "
        "[gold_bg_mc] | [color_bg_2] | [golden_ball_vfx] | [item_1_4] | [crown_active] | [crown_active] | "
        "[crown_active] | [name_sets_panel_bg] | Lollipop | [bage_new] | [none_bg_mc] | [crown_inactive] | "
        "[name_sets_panel_bg] | Croissant | [none_bg_mc] | [crown_inactive] | [crown_inactive] | "
        "[name_sets_panel_bg] | Cake | [none_bg_mc] | [crown_inactive] | [crown_inactive] | "
        "[name_sets_panel_bg] | Macarons | [golden_none_bg_mc] | [golden_ball_vfx] | [crown_inactive] | "
        "[crown_inactive] | [crown_inactive] | [name_sets_panel_bg] | Cottage | [none_bg_mc] | "
        "[crown_inactive] | [crown_inactive] | [name_sets_panel_bg] | Candy apple | [bnt_close_sprite]");
    // A missing treasure can be tapped too, but it only brings up a hint, which is the last text
    // on the screen. An owned one, tapped next, is shown large until it is put back.
    game->tap(items[1].id);
    game.wait(0.5);
    EXPECT_EQ(game->texts().back(), "This one is still hiding in a present. Open some more!")
        << "it is missing";
    game->tap(items[3].id);
    game.wait(0.5);
    EXPECT_EQ(
        seenOfAlbum(partCalled("put back")->parent()),
        "[blackBackReal] | [glow_background_mc] | [gold_bg_mc] | [color_bg_2] | [golden_ball_vfx] | "
        "[item_1_4] | [crown_active] | [crown_active] | [crown_active] | [name_sets_panel_bg] | Lollipop");
    game->tap("put back");
    game.wait(1);
    EXPECT_FALSE(partCalled("put back"));
    // The page has to be closed before the cell beneath it is read and before look() can tap "page
    // 1" again.
    openDialog<CollectionSetDialog>()->forceClose();
    game.wait(1);
    EXPECT_EQ(cellOf(1).find("counter_bg"), std::string::npos) << "he has seen it";
    for (SetItem& item : items) item.amount = 1;
    // Nine owned treasures with the page's reward taken: "Complete" replaces the bar, the count
    // and the 3 diamonds.
    album().sets[0].rewarded = true;
    EXPECT_EQ(
        look(),
        "[collections_color_1] | [bg_pattern_1_mc] | [collections_title_color_1] | Bakery | Complete | "
        "[silver_bg_mc] | [color_bg_2] | [item_1_1] | [crown_active] | [name_sets_panel_bg] | Cupcake | "
        "[silver_bg_mc] | [color_bg_4] | [item_1_2] | [crown_active] | [name_sets_panel_bg] | Donut | "
        "[silver_bg_mc] | [color_bg_6] | [item_1_3] | [crown_active] | [name_sets_panel_bg] | Pretzel | "
        "[gold_bg_mc] | [color_bg_2] | [golden_ball_vfx] | [item_1_4] | [crown_active] | [crown_active] | "
        "[crown_active] | [name_sets_panel_bg] | Lollipop | [silver_bg_mc] | [color_bg_4] | [item_1_5] | "
        "[crown_active] | [name_sets_panel_bg] | Croissant | [silver_bg_mc] | [color_bg_6] | [item_1_6] | "
        "[crown_active] | [crown_active] | [name_sets_panel_bg] | Cake | [silver_bg_mc] | [color_bg_2] | "
        "[item_1_7] | [crown_active] | [crown_active] | [name_sets_panel_bg] | Macarons | [gold_bg_mc] | "
        "[color_bg_4] | [golden_ball_vfx] | [item_1_8] | [crown_active] | [crown_active] | [crown_active] | "
        "[name_sets_panel_bg] | Cottage | [silver_bg_mc] | [color_bg_6] | [item_1_9] | [crown_active] | "
        "[crown_active] | [name_sets_panel_bg] | Candy apple | [bnt_close_sprite]");
}

// Shows a dialog of type T over the level pack and tells what its panel looks like. Arguments
// after the game are handed to the dialog behind the collection.
template <typename T, typename... Arguments>
std::string seenOf(TestGame& game, const Arguments&... arguments) {
    // Closes from the top down until none is left, so the dialog of the previous call can't be in
    // the way. The wait lets each one go before the list is asked again.
    while (!LevelPack::current()->dialogs().empty()) {
        LevelPack::current()->dialogs().back()->forceClose();
        game.wait(1);
    }
    showDialog<T>(collection(), arguments...);
    waitForDialog<T>(game);
    return seenOfAlbum(openDialog<T>()->panel());
}

MAP_TEST(CollectionLooksTest, TheOtherDialogsSayWhatTheyHaveTo) {
    haveAlbum(game);
    knowAlbum();
    const std::string name = collection()->eventName();
    const auto& chests = collection()->rewardConfig()->tokenRewards;
    // Exactly the price of the second chest, 45, so the edge is tested: the buttons for 20 and 45
    // are green, as having just enough will do, and the one for 90 is grey.
    album().addCrowns(chests[1].price);
    game.show<LevelPack>();
    EXPECT_EQ(seenOf<CollectionTokenDialog>(game),
              "[ui_bg] | Crowns | [dublicate_vfx] | [Dublicate_dialog_reward_icons] | "
              "Treasures you find twice turn into crowns, and crowns into chests! | Your crowns: 45 | "
              "[btn_green_bg_mc] | [crown_active] | 20 | [btn_green_bg_mc] | [crown_active] | 45 | "
              "[btn_grey_bg_mc] | [crown_active] | 90 | [bnt_close_sprite]");
    EXPECT_EQ(seenOf<CollectionAvatarDialog>(game),
              "Avatar | [bnt_close_sprite] | [reward_magic_ball_mc] | [collectionAvatar_2_0] | "
              "Fill the whole album, and this is you! | [how_to_play_item_4_mc] | [collectionAvatar_2_0]");
    EXPECT_EQ(seenOf<CollectionWelcomeDialog>(game),
              "[ui_ivent_world_bgMc] | Winter Town | 38 days | "
              "An owl has brought an empty album. Shall we fill it with treasures? | [btn_long_green_bg5] | "
              "Play");
    EXPECT_EQ((seenOf<CollectionTimeOverDialog>(game, name, 0)),
              "[ui_end_ivent_world_bgMc] | Winter Town | "
              "The owl has to give the album back. Thank you for collecting with us! | "
              "[btn_long_green_bg5] | OK");
    album().record.collectionType = CollectionType::GRAND;
    EXPECT_EQ(seenOf<CollectionAvatarDialog>(game),
              "Avatar | [bnt_close_sprite] | [reward_magic_ball_mc] | [collectionAvatar_2_1] | "
              "Fill the album once more, in gold, and this is you! | [how_to_play_item_4_mc_2] | "
              "[collectionAvatar_2_1]");
    EXPECT_EQ(seenOf<CollectionWelcomeDialog>(game),
              "[grand_ui_ivent_world_bgMc] | Winter Town II | 38 days | "
              "An owl has brought an empty album. Shall we fill it with treasures? | [btn_long_green_bg5] | "
              "Play");
    EXPECT_EQ((seenOf<CollectionTimeOverDialog>(game, name, 1)),
              "[grand_ui_end_ivent_world_bgMc] | Winter Town II | "
              "The owl has to give the album back. Thank you for collecting with us! | "
              "[btn_long_green_bg5] | OK");
}

MAP_TEST(CollectionLooksTest, WhatIsTappedExplainsItself) {
    haveAlbum(game);
    knowAlbum();
    openAlbum(game);
    // Taps a thing and tells what the bubble looks like that comes up. The bubble is taken to be
    // the last child of the topmost dialog, so this works only while nothing is added after it.
    const auto onBubble = [&](const char* thing) {
        game->tap(thing);
        game.wait(0.6);
        Group* dialog = app()->screenManager->currentScreen->dialogs().back()->content();
        return seenOfAlbum(dialog->childAt(dialog->childCount() - 1));
    };
    EXPECT_EQ(
        onBubble("prize 0"),
        "[h_progress_bar_popup_bg_color1_centre1] | [h_progress_bar_popup_bg_color1_side1] | "
        "[h_progress_bar_popup_bg_color1_side1] | The treasures in your album | [progress_bar_popup_bg_el4]");
    // The first page shows a "100" of its own for the main prize, so finding one proves nothing.
    // Only a higher count than before the tap tells that the bubble has come.
    const auto hundreds = [&] { return std::ranges::count(game->texts(), "100"); };
    const auto before = hundreds();
    game->tap("prize 90");
    game.wait(0.6);
    EXPECT_GT(hundreds(), before) << "the diamonds of the main prize";
    game->tap("avatar prize");
    waitForDialog<CollectionAvatarDialog>(game);
    openDialog<CollectionAvatarDialog>()->forceClose();
    game.wait(1);
    game->tap("crowns");
    waitForDialog<CollectionTokenDialog>(game);
    EXPECT_EQ(onBubble("buy 1"),
              "[h_progress_bar_popup_bg_color1_centre1] | [h_progress_bar_popup_bg_color1_side1] | "
              "[h_progress_bar_popup_bg_color1_side1] | Not enough crowns yet. Doubles bring more! | "
              "[progress_bar_popup_bg_el4]");
    EXPECT_EQ(onBubble("chest 3"),
              "[order_bg_e6] | [order_bg_e2] | [order_bg_e2] | [order_bg_e5] | [order_bg_e] | "
              "[order_bg_e] | [order_bg_e4] | [order_bg_e3] | [order_bg_e3] | [order_bg_e7] | "
              "[gold_reward] | [s_pass_white_counter1_c2] | 4 ! | [bomb3] | [s_pass_white_counter1_c1] | 1");
    // The bubble of the tap on "buy 1" has to be gone once that of the chest is there.
    EXPECT_FALSE(partCalled("h_progress_bar_popup_bg_color1_centre1")) << "one at a time";
    game.wait(5);
    EXPECT_THAT(onBubble("chest 2"), testing::EndsWith(" | x5"));
}

// ---- rewards

std::string overAll() { return seenOfAlbum(app()->layers->superDialog); }

// Runs the reward effect in the layer above the screen. The gift only says that there are
// collection items; which treasures appear is taken from pendingReward, so that and the crowns
// have to be set before the call.
void showReward() {
    const std::vector<GiftBoosterData> gift{{"collection_item", 1}};
    app()->screenManager->currentScreen->run(make<RewardEffectController>(
        make<BoostersModel>(gift), RewardStage{.container = app()->layers->superDialog}));
}

/// New ones are marked, doubles become as many crowns as they are worth.
MAP_TEST(CollectionLooksTest, TreasuresAreShownAndCounted) {
    haveAlbum(game);
    knowAlbum();
    game.show<LevelPack>();
    game.wait(1);
    auto& items = album().sets[0].items;
    // The first treasure is new with a single copy, while the fourth has a second copy and isn't
    // marked as new, which makes it a double.
    items[0].amount = items[0].newItem = 1;
    items[3].amount = 2;
    collection()->userData().pendingReward = {items[0], items[3]};
    // The album already holds the crowns for the double when the show begins. With a rarity of 3
    // it has 13, and the show has to count from 13 - 3 = 10 up to 13.
    album().addCrowns(10 + items[3].rarity);
    showReward();
    game.wait(2);
    game->tap(Point{768, 1000});
    game.wait(4);
    EXPECT_EQ(overAll(),
              "[blackBackReal] | Look what you found! | [gold_bg_mc] | [color_bg_2] | [golden_ball_vfx] | "
              "[item_1_4] | [crown_active] | [crown_active] | [crown_active] | [name_sets_panel_bg] | "
              "Lollipop | [new_balls_vfx] | [silver_bg_mc] | [color_bg_2] | [item_1_1] | [crown_active] | "
              "[name_sets_panel_bg] | Cupcake | [bage_new] | Tap to continue");
    game->tap(Point{768, 1000});
    std::vector<std::string> looks;
    // Looks every tenth of a second for seven seconds and keeps a look only if it differs from the
    // last, so the test depends on the order of the steps and not on how long each takes.
    for (int turn = 0; turn < 70; ++turn, game.wait(0.1)) {
        std::string now;
        for (const std::string& text : game->texts())
            if (text == "10" || text == "13" || text == "3") now += text + " ";
        if (looks.empty() || looks.back() != now) looks.push_back(now);
    }
    // First the old 10 alone, then the worth of the double twice beside it, then 10 again, then
    // 13, and at last the panel is gone.
    EXPECT_THAT(looks, testing::ElementsAre("10 ", "10 3 3 ", "10 ", "13 ", ""))
        << "what he has, what it is worth";
    // Empty and not "nothing": the layer is still there, but the show has left nothing visible in
    // it.
    EXPECT_EQ(overAll(), "");
}

/// Those of the second six aren't counted with the first.
MAP_TEST(CollectionLooksTest, CrownsAreCountedAsTheyArrive) {
    haveAlbum(game);
    knowAlbum();
    game.show<LevelPack>();
    game.wait(1);
    std::vector<SetItem>& shown = collection()->userData().pendingReward;
    // Seven treasures, one more than are shown at a time, so the last comes in a second round. The
    // vector holds copies, so the amount and rarity set below don't touch the album.
    for (const auto& [page, item] : {std::pair{0, 0}, {0, 1}, {0, 2}, {0, 3}, {0, 4}, {0, 5}, {1, 0}}) {
        shown.push_back(album().sets[page].items[item]);
        shown.back().amount = 2;
        shown.back().rarity = 2;
    }
    // Seven doubles worth 2 each are already in the sum of 114, so the count has to begin at 100.
    album().addCrowns(100 + 7 * 2);
    showReward();
    std::vector<std::string> counts;
    for (int turn = 0; turn < 400; ++turn, game.wait(0.1)) {
        // A tap every two seconds takes the show onward through both rounds.
        if (turn % 20 == 0) game->tap(Point{768, 1000});
        const Node* panel = partCalled("dublicate_panel_btn");
        const std::string now = panel ? sightOf(panel->parent()) : "";
        // While the panel is away the text is empty and is skipped, so the pause between the
        // rounds adds no entry.
        if (!now.empty() && (counts.empty() || counts.back() != now)) counts.push_back(now);
    }
    // The first six bring 6 * 2 = 12 crowns and the seventh 2 more. A jump from 100 to 114 would
    // mean that the second round was counted with the first.
    EXPECT_THAT(counts, testing::ElementsAre("100", "112", "114"));
}

MAP_TEST(CollectionLooksTest, AFullPageIsCelebrated) {
    haveAlbum(game);
    knowAlbum();
    // Two full pages without markPaid, so both are still owed their gift when the level pack
    // opens.
    find(2);
    game.show<LevelPack>();
    game.wait(5);
    EXPECT_EQ(overAll(),
              "[blackBackReal] | Page complete! | [set_complited_ball_vfx] | [silver_bg_mc] | "
              "[color_bg_6] | [item_1_9] | [gold_bg_mc] | [color_bg_4] | [golden_ball_vfx] | [item_1_8] | "
              "[silver_bg_mc] | [color_bg_2] | [item_1_7] | [silver_bg_mc] | [color_bg_6] | [item_1_6] | "
              "[silver_bg_mc] | [color_bg_4] | [item_1_5] | [gold_bg_mc] | [color_bg_2] | "
              "[golden_ball_vfx] | [item_1_4] | [silver_bg_mc] | [color_bg_6] | [item_1_3] | "
              "[silver_bg_mc] | [color_bg_4] | [item_1_2] | [silver_bg_mc] | [color_bg_2] | [item_1_1] | "
              "Here's your gift! | [prize_set_compl_vfx] | [diamonds] | [counter_blue_c3] | 3 | "
              "Tap to continue");
    // The celebrations come one after the other: the tap that ends page 1 with its 3 diamonds
    // brings page 2 with its bomb, and the next tap leaves the layer empty.
    game->tap(Point{768, 1000});
    game.wait(5);
    EXPECT_EQ(overAll(),
              "[blackBackReal] | Page complete! | [set_complited_ball_vfx] | [gold_bg_mc] | [color_bg_1] | "
              "[golden_ball_vfx] | [item_2_9] | [silver_bg_mc] | [color_bg_5] | [item_2_8] | "
              "[silver_bg_mc] | [color_bg_3] | [item_2_7] | [silver_bg_mc] | [color_bg_1] | [item_2_6] | "
              "[gold_bg_mc] | [color_bg_5] | [golden_ball_vfx] | [item_2_5] | [silver_bg_mc] | "
              "[color_bg_3] | [item_2_4] | [silver_bg_mc] | [color_bg_1] | [item_2_3] | [silver_bg_mc] | "
              "[color_bg_5] | [item_2_2] | [silver_bg_mc] | [color_bg_3] | [item_2_1] | Here's your gift! | "
              "[prize_set_compl_vfx] | [bomb1] | [counter_blue_c3] | 1 | Tap to continue");
    game->tap(Point{768, 1000});
    game.wait(3);
    EXPECT_EQ(overAll(), "");
}

}  // namespace
}  // namespace game
