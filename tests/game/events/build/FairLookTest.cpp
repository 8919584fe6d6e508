#include "game/app/GamePlayConfig.h"
#include "game/events/build/level/BuildLevelLook.h"
#include "game/events/common/LivesShop.h"
#include "game/play/LevelScreen.h"
#include "game/play/hud/GameMenu.h"
#include "game/play/hud/TaskPanel.h"
#include "game/rewards/Bonus.h"
#include "tests/game/events/build/FairPlayer.h"
#include "tests/game/shop/Shopper.h"
#include "tests/support/Sight.h"

/// What a player sees of a build event on the map and in its levels.
namespace game {
namespace {

template <typename T>
std::string dialogSays() {
    return sightOf(openDialog<T>()->content(), {"decoration_tile", "multiplier", "icon_moves"});
}

// ---- on the map

std::string iconSays(std::string_view icon = "buildEvent") { return sightOf(EventMap::get().icon(icon)); }

template <typename T>
std::string greetingSays(TestGame& game, const auto&... occasion) {
    game.open<T>(occasion...);
    game.wait(1);
    const std::string said = dialogSays<T>();
    openDialog<T>()->forceClose();
    game.wait(1);
    return said;
}

MAP_TEST(FairLookTest, EachDialogSaysWhatThePlayerShouldKnow) {
    beginBuildEvent(game, "build");
    const_cast<BuildEventConfig&>(buildManager()->config()).availableFromLevel = 12;
    EXPECT_EQ(greetingSays<BuildGreeting>(game, BuildGreeting::LOCKED),
              "Winter Fair | This place opens at level 13. Keep winning! | OK");
    EXPECT_FALSE(buildManager()->eventData().welcomeShown);
    const std::string title = "Winter Fair | 10 days | ",
                      words = "Win lights and wake the old fair for a little fox who can't wait! | Play";
    EXPECT_EQ(greetingSays<BuildGreeting>(game, BuildGreeting::WELCOME), join(title, words));
    EXPECT_TRUE(buildManager()->eventData().welcomeShown);
    buildManager()->eventData().extensionMultiplier = 3;
    EXPECT_EQ(greetingSays<BuildGreeting>(game, BuildGreeting::WELCOME),
              join(title, "[multiplier_effect_tag_a2_x3] | ", words));
    BuildEventExtensionManager::saved().offerStartDate = serverTime().milliseconds;
    EXPECT_EQ(greetingSays<BuildEventExtensionDialog>(game),
              "More time? | 3 days | 3 days | x3 | "
              "Stay at the fair a little longer: each light counts x3! | $2.99");
}

MAP_TEST(FairLookTest, EachEventHasItsOwnWords) {
    beginBuildEvent(game, "card");
    EXPECT_EQ(greetingSays<BuildGreeting>(game, BuildGreeting::WELCOME),
              "Nine Windows | 10 days | Who lives behind these shutters? Win keys and have a look! | Play");
}

/// They were opened in time.
MAP_TEST(FairLookTest, DialogsCloseWhenTheirTimeIsOver) {
    beginBuildEvent(game, "build");
    mend(2);
    game.device.time->setNow((buildManager()->window().end() - 5s).milliseconds);
    game.open<BuildGreeting>(BuildGreeting::WELCOME);
    game.wait(8);
    EXPECT_FALSE(openDialog<BuildGreeting>());
    BuildEventExtensionManager::saved().offerStartDate = (serverTime() - days(3) + 5s).milliseconds;
    game.open<BuildEventExtensionDialog>();
    game.wait(8);
    EXPECT_FALSE(openDialog<BuildEventExtensionDialog>());
}

/// Beside the hero's voice. The rabbit's is enough after a win.
TEST(FairLookTest, SomePlacesSoundOtherwiseAfterALevel) {
    for (const auto& [place, win, loss] : {std::tuple{"build", 1, 0}, {"balloon_harbour", 0, 1}}) {
        SCOPED_TRACE(place);
        TestGame game;
        game.start();
        game.playThrough([&] {
            beginBuildEvent(game, place);
            mend(0);
            playNextLevel(game, "6:99", 1);
            loseByGivingUp(game);
            winNextLevel(game);
        });
        EXPECT_EQ(game.device.audio->started[std::string(NewCompleteS.name)], win);
        EXPECT_EQ(game.device.audio->started[std::string(FailS.name)], loss);
    }
}

/// The player waits on the map.
MAP_TEST(FairLookTest, WelcomesWhoeverSeesItsPicturesCome) {
    beginBuildEvent(game, "build", 0);
    haveJustSeenAnOffer();
    enter();
    EXPECT_EQ(iconSays(), "12%");
    waitForDialog<BuildGreeting>(game);
    EXPECT_EQ(iconSays(), "0/4");
    game.startLevel(smallLevel(18, "1:3", 20));
    EXPECT_FALSE(LevelDialogEvents::waitsOnMap());
    game.device.time->setNow(game.device.time->now() + 4 * TimeUtils::HOUR);
    EXPECT_TRUE(LevelDialogEvents::waitsOnMap()) << "It greets him again";
}

MAP_TEST(FairLookTest, EndlessLivesAreForThePlaceThatRuns) {
    beginBuildEvent(game, "build");
    mend(0);
    game.show<BuildEventLocationScreen>();
    grant({{std::string(GamePlayConfig::BUILD_UNLIMITED_LIFE), 30}}, {});
    game.show<BuildEventLocationScreen>();
    EXPECT_TRUE(buildManager()->lives()->areUnlimited());
}

MAP_TEST(FairLookTest, TheOfferAfterTheEndIsThereForThreeDays) {
    endTheFair(game);
    waitForDialog<BuildGreeting>(game);
    EXPECT_EQ(
        dialogSays<BuildGreeting>(),
        "See you soon! | The event is over. Thank you for all your help, and see you at the next one! | OK");
    game->pressBack();
    waitForDialog<BuildEventExtensionDialog>(game);
    game.wait(5);
    EXPECT_EQ(iconSays("buildExtension"), "3 days | x3");
    EXPECT_EQ(iconSays(), "");
    game->tap("$2.99");
    answerStore(game, "Buy");
    EXPECT_FALSE(openDialog<BuildEventExtensionDialog>());
    EXPECT_EQ(iconSays("buildExtension"), "");
    EXPECT_EQ(iconSays(), "3 days | x3");
}

// ---- in levels

MAP_TEST(FairLookTest, EachDialogOfALevelTellsWhatIsAtStake) {
    beginBuildEvent(game, "build");
    mend(0);
    while (buildManager()->lives()->count() > 1) {
        buildManager()->lives()->reserve();
        buildManager()->lives()->onLost();
    }
    playNextLevel(game, "6:3 2:25 4:30", 1);
    takeThreeHats(game);
    waitForDialog<PreDefeatDialog>(game);
    EXPECT_EQ(dialogSays<PreDefeatDialog>(), "Out of moves | 25 | 30 | Continue | [icon_moves] | 9");
    game->pressBack();
    waitForDialog<DefaultPreDefeatClose>(game);
    EXPECT_EQ(dialogSays<DefaultPreDefeatClose>(),
              "[decoration_tile_element] | 3 | Leave now? The lights you found here (3) will go out! | "
              "Continue | [icon_moves] | 9 | Give up");
    const auto heart = [] {
        return frameOf(openDialog<DefaultPreDefeatClose>()->content(), "Lives_prefail_notic");
    };
    const int before = heart();
    game.wait(0.2);
    EXPECT_NE(heart(), before) << "It is his last";
    game->pressBack();
    waitForDialog<DefeatDialog>(game);
    EXPECT_EQ(dialogSays<DefeatDialog>(), "Keep trying! | -1 | 3 | 25 | 30 | Try again");
    game->tap(getText("retry_complete_dialog"));
    waitForDialog<LivesShop>(game);
    EXPECT_TRUE(buildPlace());
}

MAP_TEST(FairLookTest, BoughtDaysPayThreeTimesBeforeThePlayersEyes) {
    beginBuildEvent(game, "build");
    mend(0, 50);
    buildManager()->eventData().extensionMultiplier = 3;
    winNextLevel(game);
    EXPECT_EQ(dialogSays<CompleteDialog>(), "You did it! | Next | [decoration_tile_element] | +3");
    game.wait(3);
    EXPECT_EQ(dialogSays<CompleteDialog>(),
              "You did it! | Next | [decoration_tile_element] | +9 | [multiplier_effect_tag_a_x3]");
}

/// The player's record may hold anything.
MAP_TEST(FairLookTest, ALevelPaysOnceWhenNothingWasMultiplied) {
    beginBuildEvent(game, "build");
    mend(0, 50);
    buildManager()->eventData().extensionMultiplier = 0;
    winNextLevel(game);
    EXPECT_EQ(dialogSays<CompleteDialog>(), "You did it! | Next | [decoration_tile_element] | +3");
}

MAP_TEST(FairLookTest, AdvertsAreForThoseWhoHaveNeverPaid) {
    beginBuildEvent(game, "build");
    const auto hasAdvert = [](int level, bool wasAnyPurchase) {
        appData()->setMaxDoneLevel(level);
        appData()->wasAnyPurchase = wasAnyPurchase;
        return buildLevelLook().won.hasAdvert();
    };
    EXPECT_FALSE(hasAdvert(9, false));
    EXPECT_TRUE(hasAdvert(10, false));
    EXPECT_FALSE(hasAdvert(10, true));
}

/// What a card level pays is counted where its goals were.
MAP_TEST(FairLookTest, BombsAreCountedInPlaceOfTheGoals) {
    beginBuildEvent(game, "card");
    mend(0);
    playNextLevel(game, "6:3", 9);
    const auto levelSays = [] { return sightOf(global<Display>()->stage(), {"ui_tip_elixir"}); };
    using testing::EndsWith;
    EXPECT_THAT(levelSays(), EndsWith("Moves | 9 | 3 | [ui_tip_elixir_Mc]"));
    game.wait(5);
    takeThreeHats(game);
    game->waitFor("20");
    game.wait(0.5);
    EXPECT_THAT(levelSays(), EndsWith("20 | Tap to continue"));
    for (const TaskCell* goal : LevelScreen::current()->gameMenu()->taskPanel->taskCells())
        EXPECT_FALSE(goal->content()->isVisible());
    game->waitFor("21");
    waitForDialog<CompleteDialog>(game);
    const int paid = buildPurse()->arriving();
    EXPECT_THAT(levelSays(), EndsWith(join("Moves | 0 | ", paid, " | You did it! | Next | +", paid)));
}

}  // namespace
}  // namespace game
