#include "game/events/collection/CollectionAvatarDataProvider.h"
#include "game/events/collection/album/CollectionGlobalTimer.h"
#include "game/map/dialogs/MapDialogs.h"
#include "tests/game/events/collection/CollectionPlayer.h"
#include "tests/support/Sight.h"

/// What no rule tells: the player only sees it.
namespace game {
namespace {

int countOnScreen(TestGame& game, std::string_view picture) {
    const std::string tree = game->tree();
    int count = 0;
    for (size_t at = tree.find(picture); at != tree.npos; at = tree.find(picture, at + 1)) ++count;
    return count;
}

MAP_TEST(CollectionSeenTest, TheAlbumTellsTheTimeLeftEachSecond) {
    haveAlbum(game);
    knowAlbum();
    openAlbum(game);
    const double end = collection()->config()->endDate.milliseconds;
    game.device.time->setNow(end - 70'000);
    game.wait(1);
    const std::string before = CollectionGlobalTimer::getInstance()->timerString();
    EXPECT_TRUE(game->sees(before));
    game.wait(2);
    EXPECT_NE(CollectionGlobalTimer::getInstance()->timerString(), before);
    EXPECT_TRUE(game->sees(CollectionGlobalTimer::getInstance()->timerString()));
    game.wait(75);
    EXPECT_FALSE(openDialog<CollectionMainDialog>());
    waitForDialog<CollectionTimeOverDialog>(game);
}

MAP_TEST(CollectionSeenTest, APageMarksWhatIsNewUntilItWasOpen) {
    haveAlbum(game);
    knowAlbum();
    album().sets[0].items[2].amount = 1;
    album().sets[0].items[2].newItem = true;
    openAlbum(game);
    for (const bool isNew : {true, false}) {
        game->tap("page 1");
        waitForDialog<CollectionSetDialog>(game);
        EXPECT_EQ(countOnScreen(game, "(bage_new)"), isNew);
        EXPECT_EQ(countOnScreen(game, "(crown_active)"), album().sets[0].items[2].rarity)
            << "of one treasure";
        openDialog<CollectionSetDialog>()->forceClose();
        game.wait(1);
    }
}

MAP_TEST(CollectionSeenTest, TheIconTellsOfNewTreasures) {
    haveAlbum(game);
    knowAlbum();
    game.show<LevelPack>();
    for (const bool isNew : {false, true}) {
        album().sets[6].items[1].newItem = isNew;
        game.wait(3);
        const std::string tree = game->tree(),
                          icon = tree.substr(tree.find("TouchButton collection_icon"), 450);
        EXPECT_EQ(icon.find("\"!\"") != icon.npos, isNew);
    }
}

MAP_TEST(CollectionSeenTest, TheBarFillsBeforeThePlayersEyes) {
    const auto openHalfway = [&] {
        const CollectionMainDialog* main = CollectionMainDialog::open();
        while (!main->panel()) game.wait(1 / 60.0);
        game.wait(0.25);
    };
    haveAlbum(game);
    knowAlbum();
    find(5, 4);
    collection()->addRewardPortions(6);
    const int now = album().getUniqItemsAmount(),
              before = now - collection()->userData().pendingProgressUpdate;
    ASSERT_EQ(before, 20);
    ASSERT_GT(now, before);
    game.show<LevelPack>();
    openHalfway();
    EXPECT_TRUE(game->sees("20/90"));
    game.wait(2);
    EXPECT_TRUE(game->sees(join(now, "/90")));
    openDialog<CollectionMainDialog>()->forceClose();
    game.wait(1);
    openHalfway();
    EXPECT_TRUE(game->sees(join(now, "/90"))) << "he has seen it";
}

MAP_TEST(CollectionSeenTest, AFullPageWithNewsAsksToBeOpened) {
    haveAlbum(game);
    knowAlbum();
    find(1);
    markPaid();
    const std::string open = getText("mrs_closed_book_play_btn"),
                      complete = getText("collection_set_dg_compl");
    for (const bool isNew : {true, false}) {
        album().sets[0].items[4].newItem = isNew;
        openAlbum(game);
        EXPECT_EQ(game->sees(open), isNew);
        EXPECT_EQ(game->sees(complete), !isNew);
    }
}

MAP_TEST(CollectionSeenTest, AMarkGoesWhenItsTreasureWasLookedAt) {
    haveAlbum(game);
    knowAlbum();
    const std::string item = album().sets[0].items[2].id;
    album().sets[0].items[2].amount = album().sets[0].items[2].newItem = 1;
    openAlbum(game);
    game->tap("page 1");
    waitForDialog<CollectionSetDialog>(game);
    game.wait(1);
    game->tap(item);
    game.wait(1);
    game->tap("put back");
    game.wait(1);
    EXPECT_EQ(countOnScreen(game, "(bage_new)"), 0);
}

MAP_TEST(CollectionSeenTest, AFullAlbumSaysSo) {
    haveAlbum(game);
    knowAlbum();
    find(10);
    markPaid();
    album().record.totalRewardCollected = true;
    openAlbum(game);
    EXPECT_FALSE(game->sees("90/90"));
    openDialog<CollectionMainDialog>()->forceClose();
    album().record.collectionType = CollectionType::GRAND;
    game.wait(3);
    game->tap("collection_icon");
    game.wait(1);
    EXPECT_TRUE(game->sees(getText("collection_icon_pop_up"))) << "nothing is left to be found";
    EXPECT_FALSE(openDialog<CollectionMainDialog>());
}

MAP_TEST(CollectionSeenTest, TheHandPointsOnlyForWhoIsNew) {
    haveAlbum(game);
    for (const int lesson : {0, 2}) {
        collection()->userData().welcomeShown = false;
        collection()->userData().tutorialStep = lesson;
        game.show<LevelPack>();
        waitForDialog<CollectionWelcomeDialog>(game);
        game.wait(1);
        EXPECT_EQ(countOnScreen(game, "hand_duble_tap"), lesson == 0);
    }
}

MAP_TEST(CollectionSeenTest, APagesDiamondsAreCountedWhenItIsFull) {
    haveAlbum(game);
    knowAlbum();
    find(1);
    const int diamonds = appData()->diamondCount;
    game.show<LevelPack>();
    game.wait(5);
    EXPECT_EQ(appData()->diamondCount, diamonds + 3);
    EXPECT_TRUE(game->sees(join(diamonds + 3)));
}

MAP_TEST(CollectionSeenTest, ChestsThatCanBePaidAreGreen) {
    haveAlbum(game);
    knowAlbum();
    openAlbum(game);
    const int price = collection()->rewardConfig()->tokenRewards[1].price;
    for (const int crowns : {price - 1, price}) {
        album().withdrawDuplicates(album().crowns());
        album().addCrowns(crowns);
        game->tap("crowns");
        waitForDialog<CollectionTokenDialog>(game);
        EXPECT_EQ(countOnScreen(game, "StaticMovie btn_green_bg_mc"), crowns < price ? 1 : 2);
        EXPECT_EQ(countOnScreen(game, "StaticMovie btn_grey_bg_mc"), crowns < price ? 2 : 1);
        openDialog<CollectionTokenDialog>()->forceClose();
        game.wait(1);
    }
}

MAP_TEST(CollectionSeenTest, CrownsArriveOneByOneAtThoseThatHeHad) {
    haveAlbum(game);
    knowAlbum();
    find(10);
    album().sets[9].items[7].amount = album().sets[9].items[8].amount = 0;
    markPaid();
    game.show<LevelPack>();
    album().addCrowns(300);
    giveAndShow({{"collection_item", 12}});
    const int after = album().crowns();
    ASSERT_GT(after, 300);
    game.wait(3);
    game->tap(Point{768, 1000});
    game.wait(5);
    EXPECT_FALSE(game->sees("300"));
    game->tap(Point{768, 1000});
    game.wait(1);
    EXPECT_TRUE(game->sees("300"));
    for (double seconds = 0; seconds < 30 && !game->sees(join(after)); seconds += 0.1) {
        game.wait(0.1);
        if (game->sees(getText("tap_to_continue"))) game->tap(Point{768, 1000});
    }
    EXPECT_TRUE(game->sees(join(after))) << "with the crowns of the second six";
}

MAP_TEST(CollectionSeenTest, TheGoldenAlbumSaysThatItIs) {
    haveAlbum(game);
    knowAlbum();
    const std::string gold = getText("collection_grand"), name = collection()->eventName();
    EXPECT_NE((AlbumTexts{name, CollectionType::SIMPLE}.avatar()),
              (AlbumTexts{name, CollectionType::GRAND}.avatar()));
    for (const int kind : {CollectionType::SIMPLE, CollectionType::GRAND}) {
        album().record.collectionType = kind;
        openAlbum(game);
        const auto texts = game->texts();
        EXPECT_EQ(std::ranges::any_of(texts, [&](const auto& text) { return text.find(gold) != text.npos; }),
                  kind == CollectionType::GRAND);
    }
}

MAP_TEST(CollectionSeenTest, TheNextAlbumsAvatarTakesThePlaceOfTheLast) {
    haveAlbum(game);
    for (const int number : {7, 8}) {
        album().record.iteration = number;
        const auto avatars = make<CollectionAvatarDataProvider>();
        avatars->addAvatarReward(avatars->createAvatarRewardData());
        EXPECT_EQ(AvatarsManager::getAvatarDataById(AvatarType::COLLECTION_CLAIMED)->league, number);
    }
}

MAP_TEST(CollectionSeenTest, OnlyWhoHasOpenedAnAlbumHearsThatItWent) {
    haveAlbum(game);
    knowAlbum();
    collection()->userData().timeOverShown = true;
    game.device.time->setNow(collection()->config()->endDate.milliseconds + 1000);
    game.goAway(60);
    for (const int lesson : {0, 2}) {
        collection()->lastIterationUserData = {{.name = collection()->eventName(), .tutorialStep = lesson}};
        enter();
        game.wait(3);
        EXPECT_EQ(openDialog<CollectionTimeOverDialog>() != nullptr, lesson > 0);
    }
}

MAP_TEST(CollectionSeenTest, SixTreasuresAreShownAtATime) {
    haveAlbum(game);
    knowAlbum();
    game.show<LevelPack>();
    giveAndShow({{"collection_item", 8}});
    game.wait(3);
    for (const int shown : {6, 2}) {
        game->tap(Point{768, 1000});
        game.wait(8);
        EXPECT_EQ(countOnScreen(game, "StaticMovie name_sets_panel_bg"), shown);
        EXPECT_TRUE(collection()->presentations.isHeld()) << "the map would begin something else";
    }
}

MAP_TEST(CollectionSeenTest, AFullPagesGiftIsThereAfterLessThanThreeSeconds) {
    haveAlbum(game);
    knowAlbum();
    find(1);
    game.show<LevelPack>();
    game->waitFor(getText("collection_set_comp_dg_title"));
    const double begun = game.device.time->now();
    game->waitFor(getText("tap_to_continue"));
    EXPECT_NEAR(game.device.time->now() - begun, 2400, 150);
}

MAP_TEST(CollectionSeenTest, WhoHasFoundAllIsLeftInPeace) {
    haveAlbum(game);
    knowAlbum();
    find(10);
    markPaid();
    album().record.totalRewardCollected = true;
    album().record.collectionType = CollectionType::GRAND;
    album().record.duplicatesShown = false;
    album().sets[2].items[2].newItem = true;
    album().addCrowns(500);
    game.show<LevelPack>();
    game.wait(2);
    EXPECT_EQ(album().record.duplicatesTutorialStep, 0);
    EXPECT_THAT(sightOf(EventMap::get().icon("collection")), testing::Not(testing::HasSubstr("!")));
    for (int time = 0; time < 2; ++time) {
        game->tap("collection_icon");
        game.wait(1);
        EXPECT_TRUE(game->sees(getText("collection_icon_pop_up"))) << time;
        game.wait(6);
        EXPECT_FALSE(game->sees(getText("collection_icon_pop_up")));
    }
}

MAP_TEST(CollectionSeenTest, TheMainPrizesFaceIsSeenOnTheMap) {
    haveAlbum(game);
    knowAlbum();
    find(10);
    markPaid();
    const auto updates = std::make_shared<int>();
    game.show<LevelPack>();
    EventMap::get().updateAvatar = [=] { ++*updates; };
    tapOn(game, 8);
    EXPECT_TRUE(album().record.totalRewardCollected || !album().isSimple());
    EXPECT_GT(*updates, 0);
}

MAP_TEST(CollectionSeenTest, AChestIsPaidBeforeThePlayersEyes) {
    haveAlbum(game);
    knowAlbum();
    find(10);
    markPaid();
    album().record.totalRewardCollected = true;
    album().record.collectionType = CollectionType::GRAND;
    const auto& chests = collection()->rewardConfig()->tokenRewards;
    openAlbum(game);
    album().addCrowns(chests[2].price + 5);
    game->tap("crowns");
    waitForDialog<CollectionTokenDialog>(game);
    EXPECT_TRUE(collection()->userData().duplicatesShown);
    game->tap("buy 3");
    tapOn(game, 4);
    EXPECT_TRUE(game->sees(getText("collection_crowns_dg_desc2") + " 5"));
    EXPECT_EQ(sightOf(openDialog<CollectionTokenDialog>()->panel(), ALL).find("btn_green_bg_mc"),
              std::string::npos);
    openDialog<CollectionTokenDialog>()->forceClose();
    game.wait(1);
    EXPECT_EQ(sightOf(partCalled("crowns")->parent(), ALL), "[grand_dublicate_panel_btn] | 5");
}

MAP_TEST(CollectionSeenTest, BeforeItsWelcomeTheIconLeadsThere) {
    haveAlbum(game);
    for (MapDialog& row : MapDialogs::all()) row.tryToShow = {};  // nothing opens by itself
    game.show<LevelPack>();
    game.wait(1);
    game->tap("collection_icon");
    waitForDialog<CollectionWelcomeDialog>(game);
}

}  // namespace
}  // namespace game
