#include "game/app/AppLayers.h"
#include "game/events/common/LivesShop.h"
#include "game/events/expedition/dialogs/ExpeditionEndedDialog.h"
#include "game/events/expedition/house/ExpeditionBar.h"
#include "game/profile/share/ShareDialog.h"
#include "tests/game/events/expedition/HouseLevelPlayer.h"
#include "tests/support/Sight.h"

/// What a player sees of the expedition.
namespace game {
namespace {

using testing::HasSubstr;

/// Blocks are called by what one sees in them.
Signs signs() {
    return {{"tile1_f1_static_animation", "ice"},
            {"tile2_f1_static_animation", "ice"},
            {"tile2_f2_static_animation", "ice"},
            {"tile4_f1_static_animation", "ice"},
            {"tile3_f1_static_animation", "present"},
            {"tile5_f1_static_animation", "diamonds"},
            {"tile6_f1_static_animation", "lives"},
            {"game_el4", "chest"},
            {"present_idle", "acorn"},
            {"ex_small_icon_frame_mc1", "avatar"},
            {"live_icon_e3", "pick"},
            {"infinity_icon", "endless"},
            {"text_line_bg_mc1", "beam"},
            {"hand_anim", "hand"},
            {"top_bg_decore_mc", "roof"},
            {"frame_game", "frost"},
            {getText("expedition_dialog_desc"), "advice"},
            {getText("expedition_popup_cube_blocked"), "not yet"},
            {getText("expedition_exit_level"), "it costs"},
            {getText("expedition_dialog_is_not_active_by_time"), "closed"},
            {getText("expedition_dialog_not_enough_level_desc1"), "too early"},
            {getText("expedition_end_desc"), "farewell"},
            {getText("play_button"), "Play"}};
}

std::string house() { return sightOf(thePlace()->content(), signs()); }
std::string lastDialog() { return sightOf(topDialog(), signs()); }
std::string icon() { return sightOf(EventMap::get().icon("expedition"), signs()); }

/// But for the squirrel, which has ideas of its own.
auto allButSquirrel() {
    auto all = inventoryOf(thePlace()->content());
    std::erase_if(all, [](const std::string& name) { return name.starts_with("squirrel_"); });
    return all;
}

/// By the place of its feet.
int roomOfSquirrel() {
    for (int room = 0; room < ExpeditionGrid::ROOMS; ++room)
        if (ExpeditionSquirrel::placeIn(room) == thePlace()->house()->squirrel()->content()->position())
            return room;
    return -1;
}

MAP_TEST(HouseSightTest, AHouseShowsWhatIsLeft) {
    findTheHouse(game, LOST);
    const std::pair<std::vector<int>, const char*> cases[] = {
        {{},
         "roof | LOST CITY | frost | ice | ice | present | ice | ice | diamonds | ice | ice | present | "
         "ice | lives | present | ice | present | ice | ice | diamonds | ice | chest | beam | advice | "
         "0% | acorn | avatar | pick | 5 | Full"},
        {{4, 8, 5, 9, 10, 6, 13, 2},
         "roof | LOST CITY | frost | ice | present | ice | lives | present | present | ice | ice | "
         "diamonds | ice | chest | beam | advice | 45% | acorn | avatar | pick | 5 | Full"},
        {roomsBut(19),
         "roof | LOST CITY | frost | chest | beam | advice | 95% | acorn | avatar | pick | 5 | Full"},
    };
    for (const auto& [rooms, seen] : cases) {
        openRooms(rooms);
        game.show<ExpeditionLocationScreen>();
        game.wait(1);
        EXPECT_EQ(house(), seen);
        EXPECT_EQ(roomOfSquirrel(), rooms.empty() ? 0 : rooms.back());
    }
}

/// All that it is made of.
MAP_TEST(HouseSightTest, NothingIsMissingInAHouse) {
    findTheHouse(game);
    openRooms(roomsBut(6));
    game.show<ExpeditionLocationScreen>();
    EXPECT_EQ(picturesOf(thePlace()->content()),
              "background_color_line_s1 bg_map cart/ cellar/ ex_small_icon_frame_mc1 frost/ "
              "live_icon_e3 map_rim_top/ present_idle progress_bar_el1 progress_bar_el2 "
              "progress_bar_el3 progress_bar_el4 progress_bar_el5 progress_bar_el6 "
              "squirrel_location_idle tile5_f1_static_animation top_bg_decore_mc ui_counter_bg "
              "words_band_mid/");
    EXPECT_EQ(picturesOf(game.open<ExpeditionEndedDialog>()->content()), "den_paper/ squirrel_predefeat");
    game.show<LevelPack>();
    EXPECT_EQ(picturesOf(game.open<ExpeditionLockedDialog>(ExpeditionLockedDialog::BY_LEVEL)->content()),
              "background_color_line_s1 cart/ cellar/ chest_for_dilaog1 den_cold/ den_silk_mid/ "
              "sparks/glow squirrel_tip");
    EXPECT_EQ(picturesOf(game.open<ExpeditionWelcomeDialog>()->content()),
              "den_paper/ den_silk_mid/ squirrel_tip welcome_tile_content_mc");
}

MAP_TEST(HouseSightTest, NothingIsMissingAroundItsLevels) {
    goToBlock(game, 6);
    EXPECT_EQ(picturesOf(topDialog()),
              "den_paper/ squirrel_prelevel tile5_f1_static_animation tiles_shine_for_dialoges");
    pressPlay(game);
    for (const char* part : {"bg_level", "ice_strip/", "snow_strip/"})
        EXPECT_THAT(picturesOf(global<Display>()->stage()), HasSubstr(part));
    loc()->outcome.preDefeatCount = 2;
    runOutOfMoves(game);
    waitForDialog<PreDefeatDialog>(game);
    EXPECT_EQ(
        picturesOf(topDialog()),
        "bomb1 bomb2 counter_bgMc/ den_paper/ diamonds great_offer_el1 great_offer_el2 great_offer_el5 "
        "great_offer_el6 icon_moves squirrel_predefeat tile5_f1_static_animation tiles_shine_for_dialoges");
    game->pressBack();
    waitForDialog<DefaultPreDefeatClose>(game);
    game->pressBack();
    waitForDialog<DefeatDialog>(game);
    EXPECT_EQ(picturesOf(topDialog()),
              "den_niche/ den_paper/ icon_off squirrel_defeat tile1 tile5_f1_static_animation "
              "tiles_shine_for_dialoges");
    winByFinger(game, 6);
    EXPECT_EQ(picturesOf(topDialog()), "animation_pick1_start den_paper/ squirrel_complete1");
}

MAP_TEST(HouseSightTest, TheAcornTellsWhatItHolds) {
    enterHouse(game);
    game->tap("prize 100");
    game.wait(1);
    EXPECT_EQ(sightOf(thePlace()->bar()->content(), {{"mitten", "mitten"}}),
              "30% | 6 | 1 | 1 | 1 | mitten | 1 | 60 m");
}

MAP_TEST(HouseSightTest, ABlockBreaksAndItsRoomStaysOpen) {
    enterHouse(game);
    EXPECT_THAT(house(), HasSubstr("30%"));
    const std::string counter = join(appData()->diamondCount);
    for (int taps = 0; taps < 2; ++taps) {
        game->tap("block 19");
        game.wait(0.5);
        EXPECT_EQ(sightOf(app()->layers->diamonds, signs()), join(counter, " | not yet"));
        EXPECT_THAT(house(), HasSubstr("pale ice")) << "What is in the way blinks";
    }
    game.wait(3);
    EXPECT_EQ(sightOf(app()->layers->diamonds), counter);
    game->tap("room 4");
    game.wait(3);
    EXPECT_EQ(roomOfSquirrel(), 4);
    EXPECT_EQ(thePlace()->house()->squirrel()->content()->scaleX(), -1)
        << "It looks to the left, where it ran";
    tapBlock(game, 6);
    EXPECT_EQ(lastDialog(), "Level 6 | diamonds | Play");
    EXPECT_EQ(roomOfSquirrel(), 5) << "It has run there";
    pressPlay(game);
    EXPECT_THAT(game->texts(), testing::IsSupersetOf({"Level", "6"})) << "As many as are open, and this one";
    game.open<PauseExitDialog>();
    EXPECT_EQ(lastDialog(), "pick | 1 | it costs | Yes | No");
    game->tap(getText("no"));
    game.wait(1);
    takeThreeHats(game);
    waitForDialog<CompleteDialog>(game);
    tapText(game, "next_story"_text);
    waitForPlace(game);
    game.wait(1);
    game->pressBack();  // nothing happens before his turn
    std::set<std::string> moments;
    for (int look = 0; look < 40; ++look) {
        moments.insert(sightOf(thePlace()->house()->content(),
                               {{"diamonds", "found"}, {"tile5_f1_static_animation", "ice"}}));
        game.wait(0.1);
    }
    EXPECT_THAT(moments, testing::Contains("ice | found")) << "What lay there, without its ice";
    takeAll(game);
    game.wait(1);
    EXPECT_EQ(house(),
              "roof | FROZEN HALL | frost | ice | ice | present | ice | lives | present | ice | present | "
              "ice | ice | diamonds | ice | chest | beam | advice | 35% | acorn | avatar | pick | 5 | Full");
    EXPECT_EQ(roomOfSquirrel(), 6);
    const auto after = allButSquirrel();
    game->tap("room 4");
    game.wait(3);
    game->pressBack();
    waitUntil(game, LevelPack::current, "The map");
    game.show<ExpeditionLocationScreen>();
    EXPECT_EQ(roomOfSquirrel(), 4);
    game.wait(1);
    EXPECT_EQ(allButSquirrel(), after) << "Coming back changes nothing";
}

/// The counter has it when it has flown there.
MAP_TEST(HouseSightTest, WhatWasFoundIsShownAndThenCounted) {
    findTheHouse(game);
    openRooms({5, 10, 15});
    const std::pair<int, const char*> cases[] = {
        {6, "diamonds | 2"}, {11, "pick | 30m"}, {19, "chest | diamonds | 5 | 1 | 1 | 1 | 3"}};
    const Signs found{{"diamonds", "diamonds"}, {"pick1", "pick"}, {"game_el4_open_idle", "chest"}};
    for (const auto& [block, seen] : cases) {
        const std::string before = join(appData()->diamondCount);
        winBlock(block);
        game.show<ExpeditionLocationScreen>(OwnLevels::AFTER_WIN);
        game->waitFor(getText("tap_to_continue"), 20);
        game.wait(1);
        EXPECT_EQ(sightOf(app()->layers->diamonds, found),
                  join("diamonds | ", before, " | ", seen, " | Tap to continue"));
        game->tap(Point{768, 400});
        game.wait(3);
        EXPECT_EQ(sightOf(app()->layers->diamonds), join(appData()->diamondCount));
    }
}

MAP_TEST(HouseSightTest, WhatWasFoundComesWhileTheSquirrelRunsThere) {
    findTheHouse(game);
    openRooms({5});
    winBlock(6);
    game.show<ExpeditionLocationScreen>(OwnLevels::AFTER_WIN);
    waitUntil(game, [] { return isOpen(6); });
    const double opened = game.device.time->now();
    game->waitFor(getText("tap_to_continue"));
    EXPECT_NEAR(game.device.time->now() - opened, 800, 150);
}

MAP_TEST(HouseSightTest, WhoIsOnTheMapHearsOfItAtOnce) {
    playUpTo(31);
    haveJustSeenAnOffer();
    configureHouse(game, houseConfig(game));
    game.show<LevelPack>();
    game.wait(2);
    EXPECT_FALSE(isInvited());
    publish(game, "assetsBundles", liveValues(game)["assetsBundles"]);
    game.wait(2);
    EXPECT_THAT(icon(), testing::MatchesRegex("[1-9].%"));
    EXPECT_LT(theExpedition()->bundles()->progress(), 100);
    game.wait(20);
    EXPECT_TRUE(isInvited()) << "The pictures have come";
    game->pressBack();
    game.wait(1);

    openRooms({4, 5});
    winBlock(6);
    passHours(game, 7 * 24 - 0.002);
    game.show<LevelPack>();
    game.wait(2);
    EXPECT_TRUE(isInvited()) << "To go on";
    game.wait(10);
    EXPECT_TRUE(game->sees(getText("tap_to_continue"))) << "Its time is over, and he gets what he has won";
}

MAP_TEST(HouseSightTest, TheMapTellsWhenToCome) {
    findTheHouse(game);
    const auto look = [&](const char* when, const char* onMap) {
        SCOPED_TRACE(when);
        game.show<LevelPack>();
        game.wait(3);
        EXPECT_EQ(icon(), onMap);
    };
    look("A house is open", "!");
    EXPECT_EQ(lastDialog(), "Frozen Hall | advice | Play");
    game->pressBack();
    game.wait(1);
    look("He has been invited", "!");
    EXPECT_FALSE(isInvited());
    openRooms({4});
    look("He is in it", "7 days | !");
    passHours(game, 3);
    theExpedition()->enter();
    look("He has just been there", "7 days | !");
    EXPECT_FALSE(isInvited());
    passHours(game, 3);
    look("After three hours", "7 days | !");
    EXPECT_EQ(lastDialog(), "Frozen Hall | advice | 7 days | Play");
    game->pressBack();
    game.wait(1);

    theExpedition()->change(&ExpeditionRun::finish);
    theExpedition()->refreshEventDataFromConfig();
    game.wait(20);
    look("It is over", "");
    game->tap("expedition");
    waitForDialog<ExpeditionLockedDialog>(game);
    EXPECT_EQ(lastDialog(), "LOST CITY | closed | 3 days | OK");
    game->pressBack();
    game.wait(1);
    passHours(game, 72);
    look("The next one is open", "!");
    EXPECT_EQ(lastDialog(), "Lost City | advice | Play");
    playUpTo(30);
    passHours(game, 3);
    look("A younger player", "Lv 32");
    EXPECT_FALSE(isInvited());
    game->tap("expedition");
    waitForDialog<ExpeditionLockedDialog>(game);
    EXPECT_EQ(lastDialog(), "LOST CITY | too early | From level | 32 | OK");
}

MAP_TEST(HouseSightTest, TheLessonIsShownTwiceAndThenLeavesHimAlone) {
    findTheHouse(game);
    theExpedition()->enter();
    for (const bool isTaught : {false, false, true}) {
        game.show<ExpeditionLocationScreen>();
        game.wait(2);
        EXPECT_EQ(game->sees(getText("expedition_tut_1")), !isTaught);
        if (!isTaught) EXPECT_THAT(lastDialog(), HasSubstr("ice | hand")) << "It points at the block";
        tapBlock(game, 4);
        EXPECT_FALSE(game->sees(getText("expedition_tut_1")));
    }
}

MAP_TEST(HouseSightTest, WithoutLivesNoLevelBegins) {
    enterHouse(game);
    loseAllLives();
    game.wait(1);
    EXPECT_THAT(house(), testing::EndsWith("pick | 0 | 1:59"));
    game->tap("block 6");
    waitForDialog<LivesShop>(game);
    EXPECT_THAT(lastDialog(), HasSubstr(" | 1:59"));
    EXPECT_THAT(lastDialog(), testing::EndsWith("pick | +5 | 9"));

    theExpedition()->change([](ExpeditionRun& run) { run.progress.loseCount = 4; });
    game.show<ExpeditionLocationScreen>(OwnLevels::AFTER_LOSS);
    game.wait(2);
    EXPECT_FALSE(game->sees(getText("expedition_tut_2"))) << "An easier block wouldn't help him";
}

MAP_TEST(HouseSightTest, ForAWhileLivesAreEndless) {
    enterHouse(game);
    theExpedition()->lives()->addUnlimited(30);
    game.wait(1);
    EXPECT_THAT(house(), testing::EndsWith("pick | endless | 29:59"));
}

MAP_TEST(HouseSightTest, AClearedHouseThaws) {
    findTheHouse(game);
    openRooms(roomsBut(7));
    winBlock(7);
    game.show<ExpeditionLocationScreen>(OwnLevels::AFTER_WIN);
    game->pressBack();
    for (int look = 0; look < 100 && !openDialog<ShareDialog>(); ++look) {
        game.wait(0.5);
        if (game->sees(getText("tap_to_continue"))) game->tap(Point{768, 400});
    }
    EXPECT_EQ(house(), "roof | FROZEN HALL | beam | advice | 100% | pick | 5 | Full");
    EXPECT_FALSE(thePlace()->house()->squirrel()->content()->isDrawn());
    waitForDialog<ShareDialog>(game);
    game->pressBack();
    waitForDialog<ExpeditionEndedDialog>(game);
    EXPECT_EQ(lastDialog(), "See you soon! | farewell | OK");
}

}  // namespace
}  // namespace game
