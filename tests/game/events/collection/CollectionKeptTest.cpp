/*
 * Checks the album against what happens around it: a kill without a network, a change of player,
 * the server's answers, a new album or a new configuration. The restart tests change the game
 * inside playThrough(), kill it by restartOffline() and look at the new one through play(), so
 * only what was saved can pass. The map tests stay in one game, hand values to the exchange or
 * publish them, and then look at the record, the dialogs and the icons. Waits separate the steps,
 * since fetches and dialogs take game time.
 */
#include "game/cloud/server/ParseDB.h"
#include "game/events/collection/CollectionAvatarDataProvider.h"
#include "game/rewards/Bonus.h"
#include "tests/game/events/collection/CollectionPlayer.h"
#include "tests/support/Sight.h"

/// What a restart, the server's answers and the next album leave as it was, and what they change.
namespace game {
namespace {

/// Nobody answers, and nothing is published.
void restartOffline(TestGame& game) {
    // Time for what is under way, as it comes before both the loss of the network and the kill.
    game.wait(0.5);
    game.device.backend->isUnreachable = true;
    // With these gone, the album and its chests can only come from what the device has kept.
    game.device.remoteValues->values.clear();
    game.killAndLaunch();
    game.waitForFirstScreen();
}

TEST(CollectionKeptTest, WithoutANetworkTheAlbumGoesOnAfterARestart) {
    TestGame game;
    game.start();
    game.settle();
    std::string before;
    // Puts all that must outlive the restart into one text, so that before and after can be
    // compared at once. Missing rewards would show as 0 chests.
    const auto look = [] {
        const CollectionRewardConfig* rewards = collection()->rewardConfig();
        return join(collection()->eventName(), " ", rewards ? rewards->tokenRewards.size() : 0, " chests, ",
                    collection()->eventAvailable() ? "open, " : "closed, ", toJson(collection()->putAway()));
    };
    game.playThrough([&] {
        haveAlbum(game);
        knowAlbum();
        find(1, 3);
        // From here on the server hears nothing, so the four items granted below stay in the queue
        // of untold ones.
        game.device.backend->isUnreachable = true;
        grant({{"collection_item", 4}}, {});
        CollectionUserData& record = album().record;
        record.duplicatesTutorialStep = 1;
        record.timeOverShown = true;
        record.collectedAvatarId = 3;
        collection()->save();
        before = look();
    });
    EXPECT_NE(before.find("isSent"), before.npos) << "The server hasn't heard of these";
    restartOffline(game);
    EXPECT_EQ(game.play(look), before);
}

TEST(CollectionKeptTest, ASaveIsReadWhole) {
    // The first argument only tells the type. Reading and writing back must give the very same
    // text, so a field forgotten in either direction shows, and so does a changed order of keys.
    const auto readAndWritten = []<typename T>(T, const std::string& saved) {
        return toJson(toValue(fromValue<T>(parseJson(saved).value())));
    };
    // Goes into both texts below, as a pending reward and as an item of a page. None of the
    // numbers is zero, so a lost one can't pass for an empty default. A new field belongs at the
    // place where toValue() writes it.
    const std::string item =
        R"({"id":"a","itemType":"gold","rarity":3,"amount":2,"newItem":true,"colorIndex":4,"order":5,)"
        R"("resourceName":"b","parentObjectId":"c"})";
    const std::string record =
        R"({"iteration":2,"name":"winter","collectionType":1,"pendingProgressUpdate":3,"welcomeShown":true,)"
        R"("tutorialStep":2,"duplicatesTutorialStep":1,"totalRewardCollected":true,"collectedAvatarId":7,)"
        R"("cleanData":false,"heldCrowns":8,"crownBook":{"device":"d","others":9,"notes":[{"device":"e",)"
        R"("own":10,"number":11}]},"duplicatesShown":true,"timeOverShown":true,"pendingReward":[)" +
        item + "]}";
    const std::string page =
        R"({"id":"set","name":"bakery","order":2,"items":[)" + item +
        R"(],"colorIndex":3,"patternIndex":4,"giftData":{"bonusName":"bomb1","count":5},"titleItem":6,)"
        R"("duplicates":7,"rewarded":true,"rarity":8,"grandRarity":9,"collectionType":1,"iteration":2,)"
        R"("parentObjectId":"row"})";
    EXPECT_EQ(readAndWritten(CollectionUserData(), record), record);
    EXPECT_EQ(readAndWritten(CollectionSet(), page), page);
}

/// Lessons that were given, news that were read.
TEST(CollectionKeptTest, WhatWasSeenIsSavedAtOnce) {
    TestGame game;
    game.start();
    game.settle();
    const auto look = [] {
        const CollectionUserData& record = album().record;
        return join(record.pendingProgressUpdate, " ", album().sets[0].newItems(), " ", record.tutorialStep,
                    " ", record.duplicatesTutorialStep, " ", record.duplicatesShown, " ",
                    record.timeOverShown, " ", record.collectedAvatarId);
    };
    game.playThrough([&] {
        haveAlbum(game);
        knowAlbum();
        CollectionUserData& record = album().record;
        record.duplicatesShown = false;
        record.duplicatesTutorialStep = 1;
        record.pendingProgressUpdate = 1;
        // newItem becomes true first, and that true makes the amount 1.
        album().sets[0].items[2].amount = album().sets[0].items[2].newItem = 1;
        // The last save that this test asks for itself. What changes afterwards has to be saved by
        // the dialogs that change it.
        collection()->save();
        openAlbum(game);
        game->tap("crowns");
        waitForDialog<CollectionTokenDialog>(game);
        openDialog<CollectionTokenDialog>()->forceClose();
        game.wait(1);
        game->tap("page 1");
        waitForDialog<CollectionSetDialog>(game);
        const auto avatars = make<CollectionAvatarDataProvider>();
        avatars->addAvatarReward(avatars->createAvatarRewardData());
        showDialog<CollectionTimeOverDialog>(collection(), collection()->eventName(), 0);
        waitForDialog<CollectionTimeOverDialog>(game);
    });
    restartOffline(game);
    // In the order of look(): nothing is left for the bar, no news in the first page, both lessons
    // at step 2, both notices shown, and the avatar that was claimed.
    EXPECT_EQ(game.play(look), join("0 0 2 2 true true ", static_cast<int>(AvatarType::COLLECTION_CLAIMED)));
}

TEST(CollectionKeptTest, ALessonOnTheMapIsGivenOnce) {
    // Each lesson gets a game of its own in which the other one is out of the way: step 2 ends the
    // first, duplicatesShown that of the crowns. The 200 crowns are there both times.
    for (const bool isOfCrowns : {false, true}) {
        TestGame game;
        game.start();
        game.settle();
        game.playThrough([&] {
            haveAlbum(game);
            knowAlbum();
            album().record.tutorialStep = isOfCrowns ? 2 : 0;
            album().record.duplicatesShown = !isOfCrowns;
            album().addCrowns(200);
            collection()->save();
            // No save is asked for after this, so the step has to be kept by the lesson itself.
            game.show<LevelPack>();
            game.wait(2);
        });
        restartOffline(game);
        // The lambda returns a copy, which can still be read after play() has ended.
        const CollectionUserData record = game.play([] { return album().record; });
        EXPECT_EQ(isOfCrowns ? record.duplicatesTutorialStep : record.tutorialStep, 1) << isOfCrowns;
    }
}

TEST(CollectionKeptTest, AnOlderGamesQueueIsTold) {
    TestGame game;
    game.start();
    game.settle();
    game.playThrough([&] {
        haveAlbum(game);
        knowAlbum();
        // A list of bare ids under a key of its own. It has to be written before the restart, for
        // the new start is what moves it into untold.
        appData()->sharedObject->set("collectedSetItems", Value::List{Value(album().sets[3].items[2].id)});
        appData()->write();
    });
    restartOffline(game);
    game.play([] {
        // ASSERT_EQ leaves by a plain return, so this lambda must not return a value. It also
        // keeps the next line from reading an empty queue.
        ASSERT_EQ(album().untold.size(), 1);
        EXPECT_EQ(album().untold[0].id, album().sets[3].items[2].id);
    });
}

MAP_TEST(CollectionKeptTest, TwoPeopleFindTheirOwnAlbums) {
    haveAlbum(game);
    knowAlbum();
    find(2, 5);
    // Gives the first player a past album too, so that the check below can tell whether it passes
    // to the second.
    collection()->lastIterationUserData = album().record;
    openAlbum(game);
    const Value anna = collection()->putAway();
    // An empty value stands for a player who has nothing stored. The open album has to close, as
    // it shows the pages of the first player.
    collection()->takeOut({});
    game.wait(1);
    EXPECT_FALSE(openDialog<CollectionMainDialog>());
    EXPECT_EQ(album().copies(), 0);
    EXPECT_FALSE(collection()->lastIterationUserData) << "he has never seen that album";
    appData()->write();
    game.wait(0.5);
    EXPECT_TRUE(appData()->sharedObject->find("collectionSets")->list().empty());
    // Someone who has nothing gives none, not a record of an empty album.
    EXPECT_TRUE(collection()->putAway().isNone());
    collection()->takeOut(anna);
    // Compared as whole texts, so anything the second player had left in the album would show.
    EXPECT_EQ(toJson(collection()->putAway()), toJson(anna));
}

// ---- the server answers

MAP_TEST(CollectionKeptTest, AnAnswerOfTheServerIsSeenInTheOpenAlbum) {
    haveAlbum(game);
    knowAlbum();
    openAlbum(game);
    game.wait(3);
    album().sets[0].items[2].newItem = true;
    const std::string id = album().sets[0].items[2].id, row = album().sets[0].items[2].parentObjectId;
    // Goes past the album straight to the server, so this device learns of the copy only by the
    // fetch below. Until then the item has its mark but no copy.
    app()->parseDB->saveCollectedSetItems({CollectionItemVO{id, row}.told()});  // by his other device
    game.wait(1);
    collection()->exchange()->fetch(CollectionExchange::AT_ONCE);
    game.wait(2);
    EXPECT_TRUE(game->sees("1/9"));
    EXPECT_TRUE(game->sees("1/90"));
    EXPECT_TRUE(album().sets[0].items[2].newItem) << "the mark stays";

    Value known, update;
    // Merging with nothing known writes down what this device would tell. That gives a full
    // record, to which the note of another device is then added.
    collection()->exchange()->merge({}, known);
    known["collection"]["cr"] =
        Value::List{Value::record({{"device", "tablet"}, {"own", 37}, {"number", 1}})};
    collection()->exchange()->merge(known, update);
    game.wait(0.2);
    EXPECT_TRUE(game->sees("37")) << "its crowns";
}

MAP_TEST(CollectionKeptTest, WhatWasEarnedIsPaidWhenTheNextAlbumHasBegunElsewhere) {
    haveAlbum(game);
    knowAlbum();
    find(1);
    const int diamonds = appData()->diamondCount;
    // An iteration one higher than ours says that the next album is on, so the merge leaves ours
    // behind.
    const Value known =
        Value::record({{"it", album().record.iteration + 1}, {"ty", 0}, {"wr", true}, {"ts", 2}});
    Value update;
    collection()->exchange()->merge(Value::record({{"collection", known}}), update);
    // The page filled above is still owed its 3 diamonds. The merge has to pay them, since the
    // page is gone with its album.
    EXPECT_EQ(appData()->diamondCount, diamonds + 3);
}

// ---- from one album to the next

MAP_TEST(CollectionKeptTest, AReplacedAlbumSaysFarewellOnce) {
    haveAlbum(game);
    knowAlbum();
    const std::string last = AlbumTexts{collection()->eventName()}.title();
    // Both are read before anything new is published in their place.
    Value albums = eventConfig("collection_feature_config_list");
    const Value rewards = eventConfig("collection_reward_config");
    album().record.name.clear();  // another device has begun it
    app()->eventsManager->refreshData();
    albums.list()[0]["name"] = "spring_town";
    albums.list()[0]["iteration"] = album().record.iteration + 1;
    game.device.remoteValues->values.erase("calendar");
    publish(game, "collection_reward_config", rewards);
    publish(game, "collection_feature_config_list", albums);
    app()->eventsManager->refreshData();
    game.show<LevelPack>();
    waitForDialog<CollectionTimeOverDialog>(game);
    EXPECT_TRUE(game->sees(last));
    game->tap("go on");
    game.wait(2);
    EXPECT_FALSE(collection()->userData().timeOverShown) << "that of the next one is still to come";
    game.show<LevelPack>();
    game.wait(3);
    EXPECT_FALSE(openDialog<CollectionTimeOverDialog>());
}

MAP_TEST(CollectionKeptTest, TheFarewellComesToWhoIsOnTheMapAndTakesTheIcon) {
    haveAlbum(game);
    knowAlbum();
    // Eight seconds before the end: the map opens while the icon is still there, and the album
    // ends with the map open.
    game.device.time->setNow(collection()->config()->endDate.milliseconds - 8000);
    game.goAway(1);
    game.show<LevelPack>();
    game.wait(1);
    EXPECT_TRUE(EventMap::get().icon("collection"));
    waitForDialog<CollectionTimeOverDialog>(game);
    game->tap("go on");
    game.wait(1);
    EXPECT_FALSE(EventMap::get().icon("collection"));
}

MAP_TEST(CollectionKeptTest, TheStudioDecidesOnTheGoldenAlbum) {
    haveAlbum(game);
    knowAlbum();
    find(10);
    markPaid();
    album().record.totalRewardCollected = true;
    const Value good = eventConfig("collection_feature_config_list");
    // Sets both switches each time, so nothing is left over from the call before.
    const auto publishWith = [&](bool canStart, bool isThere) {
        Value albums = good;
        for (Value& one : albums.list()) {
            one["grandStartEnabled"] = canStart;
            one["grandEnabled"] = isThere;
        }
        game.device.remoteValues->values.erase("calendar");
        publish(game, "collection_feature_config_list", albums);
        app()->eventsManager->refreshData();
        game.wait(0.2);
    };
    publish(game, "collection_reward_config", eventConfig("collection_reward_config"));
    publishWith(false, true);
    EXPECT_FALSE(collection()->tryStartGrandCollection());
    publishWith(true, true);
    EXPECT_TRUE(collection()->tryStartGrandCollection());
    EXPECT_FALSE(album().record.welcomeShown) << "it has one of its own";
    EXPECT_TRUE(collection()->eventAvailable());
    publishWith(true, false);
    // The second switch closes even an album that has already turned to gold, while the first only
    // decides whether it may turn.
    EXPECT_FALSE(collection()->eventAvailable());
}

// ---- what comes while he is on the map

MAP_TEST(CollectionKeptTest, TheWelcomeComesAsSoonAsThePicturesHaveArrived) {
    playUpTo(60);
    haveJustSeenAnOffer();
    game.show<LevelPack>();
    publishNothingBut(game, "collection");
    ConfigManager::instance()->fetchConfigs();
    std::string icon;
    // At most 600 steps of 0.1 seconds, a minute of the game's time. The loop ends as soon as the
    // welcome is there.
    for (int turn = 0; turn < 600 && !openDialog<CollectionWelcomeDialog>(); ++turn) {
        game.wait(0.1);
        // One refresh in the midst of waiting, which mustn't cost the player the welcome.
        if (turn == 5) app()->eventsManager->refreshData();
        // Only the first sight of the icon is kept. It has to be the one for loading, whatever it
        // turns into later.
        if (icon.empty() && EventMap::get().icon("collection"))
            icon = sightOf(EventMap::get().icon("collection"), ALL);
    }
    EXPECT_TRUE(openDialog<CollectionWelcomeDialog>());
    EXPECT_TRUE(icon.starts_with("[decore_loading_icon")) << icon;
}

MAP_TEST(CollectionKeptTest, TheIconComesWithTheFirstPages) {
    haveAlbum(game);
    knowAlbum();
    album().sets.clear();
    game.show<LevelPack>();
    game.wait(0.1);
    // Pages may have come while the map was opening, so they are cleared once more right before
    // the icons are updated.
    album().sets.clear();
    EventMap::get().updateIcons();
    EXPECT_FALSE(EventMap::get().icon("collection"));
    collection()->exchange()->fetch(CollectionExchange::AT_ONCE);
    game.wait(2);
    EXPECT_TRUE(EventMap::get().icon("collection"));
}

MAP_TEST(CollectionKeptTest, WhenTheAlbumClosesItsIconIsUpToDateAndTheMapGoesOn) {
    haveAlbum(game);
    knowAlbum();
    album().sets[0].items[2].amount = album().sets[0].items[2].newItem = 1;
    openAlbum(game);
    // Shared, because the function stored in EventMap holds on to the counter and may outlive this
    // test's body. It starts at 0.
    const auto asked = std::make_shared<int>();
    // before is taken while the old function is still in place. If the new one called askAll by
    // its name instead, it would call itself without end.
    EventMap::get().askAll = [=, before = EventMap::get().askAll] {
        ++*asked;
        before();
    };
    album().saveSeenItems(album().sets[0].id);
    // From here it goes on frame by frame, so the icon is looked at as soon as the dialog is gone
    // and not after some later update.
    openDialog<CollectionMainDialog>()->forceClose();
    while (openDialog<CollectionMainDialog>()) game.wait(1 / 60.0);
    EXPECT_THAT(sightOf(EventMap::get().icon("collection")), testing::Not(testing::HasSubstr("!")));
    EXPECT_EQ(*asked, 1);
}

}  // namespace
}  // namespace game
