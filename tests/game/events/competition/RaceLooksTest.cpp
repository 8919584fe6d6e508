#include "game/app/AppLayers.h"
#include "game/app/saves/AvatarType.h"
#include "game/events/competition/race/RaceSave.h"
#include "game/profile/settings/ChangeNameDialog.h"
#include "tests/game/events/competition/RacePlayer.h"
#include "tests/support/Sight.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::Not;

/// He is second, and the fourth wears a medal.
CompetitionPlayers fivePlayers() {
    CompetitionPlayers players(5);
    for (int index = 0; const char* name : {"Ann", "as the server knows him", "Ben", "Cid", "Dot"}) {
        players[index].name = name;
        players[index].score = 900 - 100 * index;
        players[index].index = 50 + index;
        ++index;
    }
    players[1].isYou = true;
    players[3].avatarSelected = AvatarType::HUSKY;
    players[3].avatarData = AvatarRewardData{AvatarType::HUSKY, 3, 5};
    return players;
}

/// In the second league, of which two go up and two go down.
void openTable(TestGame& game, std::string_view kind) {
    racer().currentLeague = 2;
    competitionData().eventConfig.leagues = {{2, 30, 3, 1}};
    showDialog(LevelPack::current(), CompetitionMainDialog::create(RaceLook::of(kind), fivePlayers()));
    waitForDialog<CompetitionMainDialog>(game);
    game.wait(1);
}

MAP_TEST(RaceLooksTest, TheTableTellsWhoLeadsWhatIsToWinAndWhere) {
    const Signs marks{"prize_step", "league1",   "collect_fq",        "tile",  "chest_",
                      "arrow_",     "pencil",    "place_list",        "medal", "level_icon",
                      "grinch",     "icon_face", "multiplier_changes"};
    for (const auto& [kind, running, over] :
         {std::tuple{
              SNAILS,
              "Snail Race | Ends in 4 days | [silver_prize_step1] | [silver_league1_bg1] | "
              "Silver league | [btn_collect_fq] | Collect | [tile1] | [btn_collect_fq] | "
              "[place_list_bg1] | 1 | [icon_face14] | Ann | 900 | [chest_gold] | [gold_prize_step1] | "
              "[arrow_green_up] | [place_list_bg3] | 3 | [icon_face5] | Ben | 700 | [chest_bronze] | "
              "[place_list_bg4] | 4 | [medal_socket_g_s1] | Cid | 600 | [chest_copper] | "
              "[bronze_prize_step1] | [arrow_red_down] | "
              "[place_list_bg4] | 5 | [icon_face15] | Dot | 500 | [chest_copper] | [bronze_prize_step1] | "
              "[arrow_red_down] | [place_list_bg20] | 2 | [icon_face7] | "
              "Snowy | 800 | [chest_silver] | [gold_prize_step1] | [arrow_green_up] | [pencil_name] | "
              "[next_level_icon] | 61 | Play | x50 | [grinch_icon_a1] | Play | x50",
              "Snail Race | Finish! | [silver_prize_step1] | [silver_league1_bg1] | Silver league | "
              "Collect | [tile1] | [place_list_bg1] | 1 | [icon_face14] | Ann | 900 | [chest_gold] | "
              "[gold_prize_step1] | [arrow_green_up] | [place_list_bg3] | 3 | [icon_face5] | Ben | "
              "700 | [chest_bronze] | [place_list_bg4] | 4 | [medal_socket_g_s1] | Cid | 600 | "
              "[chest_copper] | [bronze_prize_step1] | [arrow_red_down] | "
              "[place_list_bg4] | 5 | [icon_face15] | Dot | 500 | [chest_copper] | [bronze_prize_step1] | "
              "[arrow_red_down] | [place_list_bg20] | 2 | "
              "[icon_face7] | Snowy | 800 | [chest_silver] | [gold_prize_step1] | [arrow_green_up] | "
              "[pencil_name]"},
          {HUSKIES,
           "Husky Race | Ends in 4 days | Collect | [tile10] | [btn_collect_fq] | "
           "[silver_league1_bg1] | Silver league | [btn_collect_fq] | [silver_prize_step1] | "
           "[place_list_c1] | 1 | [icon_face14] | Ann | 900 | [chest_gold] | [gold_prize_step1] | "
           "[arrow_green_up] | [place_list_c3] | 3 | [icon_face5] | Ben | 700 | [chest_bronze] | "
           "[place_list_c4] | 4 | [medal_socket_g_s1] | Cid | 600 | [chest_copper] | "
           "[bronze_prize_step1] | [arrow_red_down] | [place_list_c4] | 5 | [icon_face15] | Dot | "
           "500 | [chest_copper] | [bronze_prize_step1] | [arrow_red_down] | [place_list_c20] | 2 | "
           "[icon_face7] | Snowy | 800 | [chest_silver] | [gold_prize_step1] | [arrow_green_up] | "
           "[pencil_name] | Play | [multiplier_changes_a3_02]",
           "Husky Race | Finish! | Collect | [tile10] | [silver_league1_bg1] | Silver league | "
           "[silver_prize_step1] | [place_list_c1] | 1 | [icon_face14] | Ann | 900 | [chest_gold] | "
           "[gold_prize_step1] | [arrow_green_up] | [place_list_c3] | 3 | [icon_face5] | Ben | "
           "700 | [chest_bronze] | [place_list_c4] | 4 | [medal_socket_g_s1] | Cid | 600 | "
           "[chest_copper] | [bronze_prize_step1] | [arrow_red_down] | [place_list_c4] | 5 | "
           "[icon_face15] | Dot | 500 | [chest_copper] | [bronze_prize_step1] | [arrow_red_down] | "
           "[place_list_c20] | 2 | [icon_face7] | Snowy | 800 | [chest_silver] | "
           "[gold_prize_step1] | [arrow_green_up] | [pencil_name]"}}) {
        SCOPED_TRACE(kind);
        joinRace(game, kind, 100);
        appData()->setUserName("Snowy");
        appData()->selectedAvatarId = AvatarType::ANIMAL;
        beOnAQuietMap(game);
        openTable(game, kind);
        EXPECT_EQ(sightOf(topDialog(), marks), running);
        closeDialog();
        endRace(game);
        openTable(game, kind);
        EXPECT_EQ(sightOf(topDialog(), marks), over);
        closeDialog();
        race()->settleUnseen();
    }
}

MAP_TEST(RaceLooksTest, ItsOtherDialogsTellWhatTheyAreAbout) {
    const Signs marks{"prize_step", "league1", "collect_fq", "tile1", "chest_animation"};
    joinRace(game, SNAILS);
    racer().currentLeague = 2;
    beOnAQuietMap(game);
    const RaceLook& look = RaceLook::of(SNAILS);
    const auto shown = [&](const Ref<Dialog>& dialog) {
        showDialog(LevelPack::current(), dialog);
        game.wait(2);
        const std::string all = sightOf(topDialog(), marks);
        dialog->forceClose();
        game.wait(1);
        return all;
    };
    EXPECT_EQ(shown(make<CompetitionWelcomeDialog>(look)),
              "Snail Race | Ends in 4 days | [silver_league1_bg1] | Silver league | Collect | "
              "[tile1] | [btn_collect_fq] | "
              "Win levels, collect hats and overtake the others. At the finish there's a chest! | "
              "Continue");
    EXPECT_EQ(shown(make<CompetitionMultipliersDialog>(look)),
              "Your points | Collect | [tile1] | All that you collect brings points. This many: | "
              "New level, first try: x50 | New level, later tries: x14 | Event levels: x20 to x75 | "
              "Continue");
    EXPECT_EQ(shown(make<CompetitionLeaguesDialog>(look)),
              "Leagues | [silver_prize_step1] | You are here: Silver league | "
              "The best of each race move up a league. Up there the prizes are bigger! | Continue | "
              "pale Bronze | Silver | pale Gold | pale Emerald | pale Garnet | pale Sapphire");
    racer().currentLeague = 6;
    EXPECT_EQ(shown(make<CompetitionLeaguesDialog>(look)),
              "Leagues | [gold_prize_step2] | You are here: Sapphire league | "
              "This is the very top. Enjoy the view, and hold on tight! | Continue | pale Bronze | "
              "pale Silver | pale Gold | pale Emerald | pale Garnet | Sapphire");
    for (int chest = 0; const char* metal : {"gold", "silver", "bronze", "copper"})
        EXPECT_THAT(shown(make<CompetitionPrizeDialog>(look, chest++, nullptr)), HasSubstr(metal));
}

MAP_TEST(RaceLooksTest, WhoLooksOnAsTheTimeRunsOutReadsSoAndIsAskedNothing) {
    for (const std::string_view kind : {SNAILS, HUSKIES}) {
        joinRace(game, kind);
        beOnAQuietMap(game);
        game.device.time->setNow(game.device.time->now() + (race()->run().getTimeBeforeEnd() - 8s).count());
        game.open<CompetitionWelcomeDialog>(RaceLook::of(kind));
        EXPECT_THAT(sightOf(topDialog(), {"collect_fq"}),
                    AllOf(HasSubstr("Ends in 00:00:0"), HasSubstr("collect_fq")));
        game.wait(8);
        EXPECT_THAT(sightOf(topDialog(), {"collect_fq"}),
                    AllOf(HasSubstr(getText("competition_time_over")), Not(HasSubstr("collect_fq"))));
        closeDialog();
    }
}

MAP_TEST(RaceLooksTest, ItsCubesLeadToTheirLevels) {
    joinRace(game, SNAILS, 100);
    beOnAQuietMap(game);
    openTable(game, SNAILS);
    game->tap("offer1");
    waitForDialog<PreLevelDialog>(game);
    EXPECT_TRUE(game->sees("Level 61"));
}

MAP_TEST(RaceLooksTest, TheLastTableLeadsToTheChestOfHisPlace) {
    joinRace(game, SNAILS, 100);
    beOnAQuietMap(game);
    race()->cloud()->forgetStandings();
    racer().currentPlace = 1;
    endRace(game);
    openTable(game, SNAILS);
    racer().currentLeague = 1;
    game->pressBack();
    waitForDialog<CompetitionPrizeDialog>(game);
    EXPECT_THAT(sightOf(topDialog(), {"chest_animation"}), HasSubstr("silver"));
}

MAP_TEST(RaceLooksTest, ItsQuestionMarkLeadsToTheRules) {
    joinRace(game, SNAILS);
    beOnAQuietMap(game);
    game.open<CompetitionWelcomeDialog>(RaceLook::of(SNAILS));
    Point mark;
    player::visitVisible(global<Display>()->stage(), 0, [&](Node* node, int) {
        const auto* mesh = dynamic_cast<const Mesh*>(node);
        if (mesh && mesh->texture() && mesh->texture()->name() == "btn_collect_fq")
            mark = node->localToGlobal({20, 20});
    });
    game->tap(mark);
    waitForDialog<CompetitionMultipliersDialog>(game);
}

MAP_TEST(RaceLooksTest, TheTableOpensWhereHeStands) {
    joinRace(game, HUSKIES, 100);
    beOnAQuietMap(game);
    CompetitionPlayers players(30);
    for (int place = 1; CompetitionPlayerData & player : players) {
        player.name = join("Nr. ", place);
        player.score = 1000 - place++;
    }
    players[19].isYou = true;
    game.open<HuskyMainDialog>(RaceLook::of(HUSKIES), players);
    EXPECT_TRUE(game->sees("Nr. 19") && game->sees("Nr. 21"));
    EXPECT_FALSE(game->sees("Nr. 3"));
}

TEST(RaceLooksTest, TheLeaguesComeOnceBeforeTheFirstTable) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        joinRace(game, HUSKIES, 100);
        racer().leaguesDialogShown = false;
        game.show<LevelPack>();
        waitForDialog<CompetitionLeaguesDialog>(game);
        game.wait(0.5);
    });
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.playThrough([&] {
        silenceOtherEvents();
        EXPECT_TRUE(racer().leaguesDialogShown);
        game.show<LevelPack>();
        waitForDialog<CompetitionMainDialog>(game);
    });
}

// ---- the table is touched

void tapChest(TestGame& game, int place) {
    std::vector<Point> chests;
    player::visitVisible(global<Display>()->stage(), 0, [&](Node* node, int) {
        const Rectangle area = node->bounds(nullptr);
        if (node->name() == "chest") chests.push_back({area.x + area.width / 2, area.y + area.height / 2});
    });
    std::ranges::sort(chests, {}, &Point::y);
    game->tap(chests.at(place - 1));
    game.wait(0.5);
}

MAP_TEST(RaceLooksTest, AChestTellsWhatItHoldsUntilItIsTappedAgainOrTheListMoves) {
    joinRace(game, HUSKIES, 900'000);
    beOnAQuietMap(game);
    competitionData().iterationConfig.rewardConfig = {
        {1,
         {Value::record({{"diamond", 11}}), Value::record({{"diamond", 22}}), Value::record({{"mitten", 3}}),
          Value::record({{"mitten", 4}})}}};
    game.open<HuskyMainDialog>(RaceLook::of(HUSKIES), race()->cloud()->leaders().players);
    game.wait(1);
    for (const auto& [place, says] : {std::pair{1, "11"}, {2, "22"}, {2, ""}, {2, "22"}}) {
        tapChest(game, place);
        EXPECT_EQ(sightOf(bubble()), says);
    }
    game->drag({768, 1400}, {768, 900}, 0.3);
    game.wait(0.5);
    EXPECT_EQ(sightOf(bubble()), "");

    game->tap("rename");  // his row stays in the window
    waitForDialog<ChangeNameDialog>(game);
    appData()->setUserName("Snowy");
    openDialog<ChangeNameDialog>()->onNameChangeConfirmed.dispatch();
    openDialog<ChangeNameDialog>()->forceClose();
    game.wait(1);
    EXPECT_TRUE(game->sees("Snowy"));
}

}  // namespace
}  // namespace game
