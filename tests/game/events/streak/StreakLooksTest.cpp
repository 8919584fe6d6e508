#include "game/app/GameMode.h"
#include "game/calendar/EventMap.h"
#include "game/calendar/Events.h"
#include "game/play/dialogs/CompleteDialog.h"
#include "tests/game/events/streak/StreakPlayer.h"
#include "tests/support/Sight.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::Not;

/// The height of what is called so, or says so.
double middleOf(std::string_view name) {
    double middle = 0;
    const auto& dialogs = app()->screenManager->currentScreen->dialogs();
    player::visitVisible(dialogs.back()->content(), 0, [&](Node* node, int) {
        const auto* text = dynamic_cast<const TextField*>(node);
        const auto* mesh = dynamic_cast<const Mesh*>(node);
        const Rectangle area = node->bounds(nullptr);
        if (text ? text->text() == name : mesh && mesh->texture() && mesh->texture()->name() == name)
            middle = area.y + area.height / 2;
    });
    return middle;
}

MAP_TEST(StreakLooksTest, TheMusicBoxTellsWhereHeStands) {
    const struct {
        int wins, seenLast;
        std::string_view says;
    } cases[] = {{0, 0,
                  "Music Box | [music_box_reset _progresMc] | [Progress_bar_vertical_el9] | 1 | "
                  "[big_bomb_locked1] | 3 | [big_bomb_locked2] | 6 | [big_bomb_locked3] | "
                  "Win new levels in a row, and the box gives you bombs! | Play | 07:59"},
                 {1, 1,
                  "Music Box | [music_box_openMc] | [Progress_bar_vertical_el9] | 1 | "
                  "[reward_check_point_icon1_loop] | 3 | [big_bomb_locked2] | 6 | [big_bomb_locked3] | "
                  "It plays! Your next level starts with a bomb. | Play | 07:59"},
                 {3, 3,
                  "Music Box | [music_box_openMc] | [Progress_bar_vertical_el9] | 1 | [big_bomb_bg1] | 3 | "
                  "[reward_check_point_icon2_loop] | 6 | [big_bomb_locked3] | "
                  "Two bombs to start with! Keep winning for a third. | Play | 07:59"},
                 {4, 1,
                  "Music Box | [music_box_openMc] | [Progress_bar_vertical_el9] | 1 | [big_bomb_bg1] | 3 | "
                  "[big_bomb_bg2] | [reward_check_point_icon2_loop] | 6 | [big_bomb_locked3] | "
                  "Two bombs to start with! Keep winning for a third. | Play | 07:59"},
                 {6, 6,
                  "Music Box | [music_box_openMc] | 1 | [big_bomb_bg1] | 3 | [big_bomb_bg2] | 6 | "
                  "[reward_check_point_icon3_loop] | Bravo! Three bombs for as long as you keep winning. | "
                  "Play | 07:59"},
                 {0, 4,
                  "Music Box | [music_box_reset _progresMc] | [Progress_bar_vertical_el9] | 1 | "
                  "[big_bomb_locked1] | 3 | [big_bomb_locked2] | 6 | [big_bomb_locked3] | "
                  "Win new levels in a row, and the box gives you bombs! | Play | 07:59"},
                 {6, 2,
                  "Music Box | [music_box_openMc] | 1 | [big_bomb_bg1] | 3 | [big_bomb_bg2] | 6 | "
                  "[big_bomb_bg3] | [reward_check_point_icon3_loop] | "
                  "Bravo! Three bombs for as long as you keep winning. | Play | 07:59"}};
    for (const auto& [wins, seenLast, says] : cases) {
        SCOPED_TRACE(join(wins, " after ", seenLast));
        setClock(game, "2023-12-01T12:00:00Z");
        beOnAStreak(game, wins, seenLast);
        openWelcome(game);
        game.wait(6);
        if (wins == 1 || wins == 3) {
            EXPECT_NEAR(middleOf("Progress_bar_vertical_el9"), middleOf(join(wins)), 20);
        }
        EXPECT_EQ(sightOf(topDialog(),
                          {"music_box_open", "music_box_reset", "big_bomb", "check_point", "vertical_el9"}),
                  says);
        closeDialog();
    }
}

/// What plays on and on.
std::string music(TestGame& game) {
    game.wait(1);
    std::string all;
    for (const auto& player : game.device.audio->musicPlayers) all += player->file;
    return all;
}

MAP_TEST(StreakLooksTest, TheBoxPlaysWhileItIsOpenAndTheMapAfterwards) {
    game.device.files->put(platform::Root::STORAGE, "assetbundles/music/StreakPlayingS/1/StreakPlayingS.ogg",
                           "la la la");
    beOnAStreak(game, 2, 2);
    const std::string before = music(game);
    openWelcome(game);
    EXPECT_NE(music(game), before);
    game->pressBack();
    EXPECT_EQ(music(game), before);
}

MAP_TEST(StreakLooksTest, PlayLeadsToTheNextLevelWhateverWasPlayedLast) {
    beOnAStreak(game, 2, 2);
    appData()->levelNum = 5;
    openWelcome(game);
    goOnToLevel(game);
    EXPECT_THAT(sightOf(topDialog()), HasSubstr("Level 28"));
}

/// The badge before a level goes with what it promises, and only what it shows comes.
MAP_TEST(StreakLooksTest, BombsComeAlongWhereTheirBadgeIsToBeSeen) {
    const auto shown = [&] { return sightOf(topDialog(), {"badge_preLevel_musicBox"}); };
    const auto open = [&](int level) {
        showDialog<PreLevelDialog>(map(), PreLevelData{.levelNum = level});
        waitForDialog<PreLevelDialog>(game);
        return shown();
    };
    beOnAStreak(game, 3, 3);
    EXPECT_THAT(open(28), HasSubstr("musicBox2Mc"));
    streak()->setVictoriesCount(0);
    game.wait(1.1);
    EXPECT_THAT(shown(), Not(HasSubstr("musicBox")));
    closeDialog();

    streak()->setVictoriesCount(3);
    EXPECT_THAT(open(28), HasSubstr("musicBox2Mc"));
    stayAway(game, 9);  // the window has closed
    EXPECT_THAT(shown(), Not(HasSubstr("musicBox")));
    closeDialog();

    setClock(game, "2023-12-08T12:00:00Z");
    beOnAStreak(game, 3, 3);
    EXPECT_THAT(open(28), HasSubstr("musicBox2Mc"));
    closeDialog();
    StreakPromise::getInstance()->userStartedLevelWithBoosters();
    EXPECT_THAT(open(5), Not(HasSubstr("musicBox"))) << "He has won it before";
    game->tap(getText("play_button"));
    EXPECT_FALSE(StreakPromise::getInstance()->levelStartedWithBoosters());
}

MAP_TEST(StreakLooksTest, OnlyNewLevelsCount) {
    for (const int level : {28, 27}) {
        SCOPED_TRACE(level);
        for (const bool isWon : {true, false}) {
            const bool isNew = level == 28;
            beOnAStreak(game, 2, 2);
            if (isNew) StreakPromise::getInstance()->userStartedLevelWithBoosters();
            game.startLevel(smallLevel(level, "1:30", 20));
            beginLevel(game);
            appData()->setMaxDoneLevel(27);
            game.wait(6);
            if (isWon) {
                loc()->preCompletedEvent.dispatch();
                loc()->complete();
                waitForDialog<CompleteDialog>(game);
            } else {
                loseByGivingUp(game);
            }
            EXPECT_EQ(streak()->victoriesCount(), !isNew ? 2 : isWon ? 3 : 0);
        }
    }
}

MAP_TEST(StreakLooksTest, NothingOfItIsLeftInTheNextWindow) {
    beOnAStreak(game, 6, 6);
    startPromised(game);
    game.wait(6);
    ASSERT_TRUE(streak()->isAtStake());
    stayAway(game, 7 * 24);
    EXPECT_TRUE(streak()->IsEventReady());
    EXPECT_TRUE(streak()->currentStreakBoosters().empty());
}

MAP_TEST(StreakLooksTest, AWelcomeThatLoadsUntilTheEndStaysAway) {
    setClock(game, "2023-12-01T19:59:58Z");
    beOnAStreak(game, 2, 2);
    Hold slowness = game.device.time->holdBackgroundWork();
    game->tap("streak");
    game.wait(4);
    slowness.release();
    game.wait(1);
    EXPECT_TRUE(dialogs().empty());
}

MAP_TEST(StreakLooksTest, LevelsOfEventsDontCount) {
    beOnAStreak(game, 2, 2);
    game.startLevel(smallLevel(28, "1:30", 20));
    const auto card = std::ranges::find(events(), "streak", &Event::name);
    EXPECT_FALSE(card->win.note(true).isNone());
    GameMode::set(GameMode::TRAVEL_EVENT);
    EXPECT_TRUE(card->win.note(true).isNone());
}

TEST(StreakLooksTest, ARestartForgetsNothingOfIt) {
    TestGame game;
    game.start();
    const auto all = [] {
        StreakSaveData& data = *StreakSaveData::getInstance();
        return std::tie(data.streakEventVictoriesCount, data.streakEventLastSeenVictoriesCount,
                        data.streakEventUserSeenWelcomeDialog, data.streakEventUserSeenDialogOrIcon,
                        data.streakEventLastIterationStartTime, data.streakEventLastIterationEndTime);
    };
    const std::tuple halfway{3, 2, true, true, 1000.0, 2000.0};
    game.play([&] {
        all() = halfway;
        appData()->write();
    });
    game.wait(0.5);
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.play([&] { EXPECT_EQ(all(), halfway); });
}

MAP_TEST(StreakLooksTest, ItBeginsAtItsLevelAndNoCountIsHigherThanSix) {
    playUpTo(20);
    configureStreak(game);
    EXPECT_TRUE(streak()->IsEventReady());
    streak()->onIconShown();
    streak()->setVictoriesCount(7);
    EXPECT_EQ(streak()->victoriesCount(), 6);
    playUpTo(19);
    EXPECT_FALSE(streak()->window());
}

/// Who sits on the map as it opens finds the icon with the next look at it.
MAP_TEST(StreakLooksTest, ItsIconComesWhenItsWindowHasOpened) {
    setClock(game, "2023-12-01T09:59:00Z");
    playUpTo(27);
    configureStreak(game);
    game.show<LevelPack>();
    EXPECT_FALSE(EventMap::get().icon("streak"));
    setClock(game, "2023-12-01T10:01:00Z");
    EventMap::get().updateIcons();
    EXPECT_THAT(wordsOnIcon("streak"), testing::ElementsAre("09:59:00"));
    EXPECT_TRUE(streak()->isRunning()) << "From now on wins count";
    streak()->setVictoriesCount(1);
    streak()->refreshEventDataFromConfig();
    EXPECT_EQ(streak()->victoriesCount(), 1);
    stayAway(game, 24 * 7);
    EXPECT_EQ(streak()->victoriesCount(), 0);
    EXPECT_TRUE(openDialog<StreakEventWelcomeDialog>()) << "A new window has its own welcome";
}

}  // namespace
}  // namespace game
