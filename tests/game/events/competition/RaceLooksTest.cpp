#include "game/app/AppLayers.h"
#include "game/app/saves/AvatarType.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/board/MatchData.h"
#include "game/events/competition/level/CompetitionInLevel.h"
#include "game/events/competition/level/HuskyScoreView.h"
#include "game/events/competition/level/RaceMarks.h"
#include "game/events/competition/race/RaceSave.h"
#include "game/profile/settings/ChangeNameDialog.h"
#include "tests/game/events/common/Seen.h"
#include "tests/game/events/competition/RacePlayer.h"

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
    const std::vector<std::string_view> marks{
        "prize_step", "league1",   "collect_fq",        "tile",  "chest_",
        "arrow_",     "pencil",    "place_list",        "medal", "level_icon",
        "grinch",     "icon_face", "multiplier_changes"};
    for (const auto& [kind, running, over] :
         {std::tuple{SNAILS,
                     "Snail Race | Ends in 4 days | [silver_prize_step1] | [silver_league1_bg1] | "
                     "Silver league | [btn_collect_fq] | Collect | [tile1] | [btn_collect_fq] | "
                     "[place_list_bg1] | 1 | [icon_face14] | Ann | 900 | [chest_gold] | [gold_prize_step1] | "
                     "[arrow_green_up] | [place_list_bg3] | 3 | [icon_face5] | Ben | 700 | [chest_bronze] | "
                     "[place_list_bg4] | 4 | [medal_socket_g_s1] | Cid | 600 | [chest_copper] | "
                     "[bronze_prize_step1] | [arrow_red_down] | [place_list_bg20] | 2 | [icon_face7] | "
                     "Snowy | 800 | [chest_silver] | [gold_prize_step1] | [arrow_green_up] | [pencil_name] | "
                     "[next_level_icon] | 61 | Play | x50 | [grinch_icon_a1] | Play | x50",
                     "Snail Race | Finish! | [silver_prize_step1] | [silver_league1_bg1] | Silver league | "
                     "Collect | [tile1] | [place_list_bg1] | 1 | [icon_face14] | Ann | 900 | [chest_gold] | "
                     "[gold_prize_step1] | [arrow_green_up] | [place_list_bg3] | 3 | [icon_face5] | Ben | "
                     "700 | [chest_bronze] | [place_list_bg4] | 4 | [medal_socket_g_s1] | Cid | 600 | "
                     "[chest_copper] | [bronze_prize_step1] | [arrow_red_down] | [place_list_bg20] | 2 | "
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
        EXPECT_EQ(seenInDialog(marks), running);
        closeDialog();
        endRace(game);
        openTable(game, kind);
        EXPECT_EQ(seenInDialog(marks), over);
        closeDialog();
        race()->settleUnseen();
    }
}

MAP_TEST(RaceLooksTest, ItsOtherDialogsTellWhatTheyAreAbout) {
    const std::vector<std::string_view> marks{"prize_step", "league1", "collect_fq", "tile1",
                                              "chest_animation"};
    joinRace(game, SNAILS);
    racer().currentLeague = 2;
    beOnAQuietMap(game);
    const RaceLook& look = RaceLook::of(SNAILS);
    const auto shown = [&](const Ref<Dialog>& dialog) {
        showDialog(LevelPack::current(), dialog);
        game.wait(2);
        const std::string all = seenInDialog(marks);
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
              "~Bronze | Silver | ~Gold | ~Emerald | ~Garnet | ~Sapphire");
    racer().currentLeague = 6;
    EXPECT_EQ(shown(make<CompetitionLeaguesDialog>(look)),
              "Leagues | [gold_prize_step2] | You are here: Sapphire league | "
              "This is the very top. Enjoy the view, and hold on tight! | Continue | ~Bronze | "
              "~Silver | ~Gold | ~Emerald | ~Garnet | Sapphire");
    for (int chest = 0; const char* metal : {"gold", "silver", "bronze", "copper"})
        EXPECT_THAT(shown(make<CompetitionPrizeDialog>(look, chest++, nullptr)), HasSubstr(metal));
}

MAP_TEST(RaceLooksTest, WhoLooksOnAsTheTimeRunsOutReadsSoAndIsAskedNothing) {
    for (const std::string_view kind : {SNAILS, HUSKIES}) {
        joinRace(game, kind);
        beOnAQuietMap(game);
        game.device.time->setNow(game.device.time->now() + (race()->run().getTimeBeforeEnd() - 8s).count());
        game.open<CompetitionWelcomeDialog>(RaceLook::of(kind));
        EXPECT_THAT(seenInDialog({"collect_fq"}),
                    AllOf(HasSubstr("Ends in 00:00:0"), HasSubstr("collect_fq")));
        game.wait(8);
        EXPECT_THAT(seenInDialog({"collect_fq"}),
                    AllOf(HasSubstr(getText("competition_time_over")), Not(HasSubstr("collect_fq"))));
        closeDialog();
    }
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
        EXPECT_EQ(seenInBubble(), says);
    }
    game->drag({768, 1400}, {768, 900}, 0.3);
    game.wait(0.5);
    EXPECT_EQ(seenInBubble(), "");

    game->tap("rename");  // his row stays in the window
    waitForDialog<ChangeNameDialog>(game);
    appData()->setUserName("Snowy");
    openDialog<ChangeNameDialog>()->onNameChangeConfirmed.dispatch();
    openDialog<ChangeNameDialog>()->forceClose();
    game.wait(1);
    EXPECT_TRUE(game->sees("Snowy"));
}

// ---- around a level

MAP_TEST(RaceLooksTest, ACoinTellsWhatItCountsAndWhatALossHasCost) {
    joinRace(game, HUSKIES);
    beOnAQuietMap(game);
    const auto coin = [&](int multiplier, RaceCoin::Way way) {
        const auto view = LevelPack::current()->own(make<RaceCoin>(61, multiplier, way));
        LevelPack::current()->addChild(view->content());
        game.wait(0.7);
        const std::string all = seen(view->content(), {"multiplier_changes", "tile10"});
        view->destroy();
        return all;
    };
    const auto lose = [] { appData()->levelsLoseData->saveLevelLose(61, GameMode::NORMAL, false); };
    EXPECT_EQ(coin(3, RaceCoin::COMES), "[multiplier_changes_a3_02]");
    lose();
    EXPECT_EQ(coin(1, RaceCoin::GOES), "[multiplier_changes_a3_01]");
    EXPECT_EQ(coin(1, RaceCoin::COMES), "[tile10]");
    lose();
    EXPECT_EQ(coin(1, RaceCoin::GOES), "[tile10]");
}

std::string counterInLevel() {
    const Node* plate = nodeCalled("counter_collect_bg1");
    return plate ? seen(plate->parent()) : "";
}

MAP_TEST(RaceLooksTest, PiecesAreCountedInALevelAndWhenItIsWon) {
    joinRace(game, SNAILS);
    takeHats(game, 61);
    waitUntil(
        game, [] { return counterInLevel() == join(loc()->race->points()) && loc()->race->points() > 0; },
        "The sum");
    EXPECT_GE(loc()->race->points(), 150);
    game.wait(2);
    EXPECT_EQ(counterInLevel(), "") << "The turn is over";
    loc()->race->onScored({.colorNum = 1, .coordinates = std::vector<Cell>(2)});
    game.wait(2);
    EXPECT_EQ(counterInLevel(), join(loc()->race->points())) << "It stays as long as the turn";
    loc()->turnFinishedEvent.dispatch();
    game.wait(1);
    EXPECT_EQ(counterInLevel(), "");
    EXPECT_EQ(seen(make<RaceAroundLevel>()->createLossBadge()->content()), join(loc()->race->points()));
    race()->run().registerPlayedLevel(61, GameMode::NORMAL, false);
    waitUntil(game, [] { return loc()->isWaitingForPlayer(); });
    loc()->complete();
    game.wait(1.5);
    EXPECT_EQ(counterInLevel(), join(loc()->race->points()));
    waitForDialog<CompleteDialog>(game);
    EXPECT_EQ(race()->run().getLoseCount(61), 0);
}

MAP_TEST(RaceLooksTest, ALevelWithoutPointsIsWonWithoutTheirShow) {
    joinRace(game, SNAILS);
    game.startLevel(levelOfHats(62));
    beginLevel(game);
    ASSERT_EQ(loc()->race->points(), 0);
    loc()->complete();
    game.wait(0.6);
    EXPECT_FALSE(nodeCalled("on")) << "He would have to tap it away";
}

MAP_TEST(RaceLooksTest, CoinsAreCountedAndThenMultiplied) {
    joinRace(game, HUSKIES);
    takeHats(game, 61);
    EXPECT_EQ(RaceSave::getInstance()->lastLevelCompetitionHuskyMultiplier, 3);
    const auto show = [&](View* view, double seconds) {
        app()->layers->dialog->addChild(view->content());
        game.wait(seconds);
        return seen(view->content());
    };
    const Ref<HuskyScoreView> score = make<HuskyScoreView>(2, 3);
    EXPECT_EQ(show(score, 3), "2");
    EXPECT_EQ(show(score, 2.4), "6");
    score->destroy();
    for (int moves = 0; moves < 8 && loc()->race->count() == 0; ++moves) LevelPlayer{game}.move();
    ASSERT_GT(loc()->race->count(), 0);
    const Ref<View> atStake = make<RaceAroundLevel>()->createLossBadge();
    EXPECT_EQ(show(atStake, 1), join(loc()->race->count()));
    EXPECT_EQ(show(atStake, 2), join(3 * loc()->race->count()));
    atStake->destroy();
    for (const auto& [multiplier, sign] :
         {std::pair{1, ""}, {3, "[multiplier_x3_s1]"}, {5, "[multiplier_x5_s1]"}}) {
        loc()->race = make<RaceItems>(RaceSetup{.multiplier = multiplier, .coins = RaceCoins{}}, 1);
        const Ref<Node> hint = make<CompetitionInLevel>()->createHintBadge();
        EXPECT_EQ(hint ? seen(hint, {"multiplier_x"}) : "", sign);
    }
}

}  // namespace
}  // namespace game
