#include "game/cloud/server/OnlineTimeManager.h"
#include "game/wallet/DiamondsManager.h"
#include "tests/game/events/collection/CollectionPlayer.h"
#include "tests/support/MonkeyRun.h"

namespace game {
namespace {

Value possessions() {
    return Value::record(
        {{"diamonds", appData()->diamondCount},
         {"mittens", appData()->mittenCount()},
         {"bombs", Value::List{appData()->bomb1Count(), appData()->bomb2Count(), appData()->bomb3Count()}},
         {"album", album().record.iteration},
         {"kind", album().record.collectionType},
         {"copies", album().copies()},
         {"crowns", album().crowns() > 0},
         {"isPaid", album().isAllSetsRewarded()}});
}

// ---- the program is ended

TEST(CollectionTrialsTest, EndedInTheWelcomeItsItemsComeOnce) {
    killedAtEachSave({.prepare = [](TestGame& game) { haveAlbum(game); },
                      .play =
                          [](TestGame& game) {
                              if (!LevelPack::current()) game.show<LevelPack>();
                              game.wait(2);
                              if (auto* welcome = openDialog<CollectionWelcomeDialog>())
                                  welcome->forceClose();
                              tapOn(game, 3);
                          }},
                     possessions);
}

/// A chest for crowns, a page, the main prize, and the golden album with its welcome.
TEST(CollectionTrialsTest, EndedOnTheWayToTheGoldenAlbumAllIsGivenOnce) {
    const auto prepare = [](TestGame& game) {
        haveAlbum(game);
        knowAlbum();
        find(10);
        markPaid();
        album().sets[8].items[2].amount = 0;
        album().sets[8].rewarded = false;
        album().addCrowns(90);
        collection()->save();
    };
    const auto play = [](TestGame& game) {
        game.show<LevelPack>();
        game.wait(1);
        if (const Ref<BoostersModel> chest = album().isSimple() ? CollectionPrizes::buyChest(2) : nullptr)
            app()->screenManager->currentScreen->run(make<RewardEffectController>(chest));
        tapOn(game, 8);
        if (auto* welcome = openDialog<CollectionWelcomeDialog>()) welcome->forceClose();
        tapOn(game, 3);
    };
    killedAtEachSave({.prepare = prepare, .play = play}, possessions);
}

// ---- clocks

TEST(CollectionTrialsTest, AWrongClockBeginsNoAlbum) {
    underClocks([](TestGame& game, const std::function<void()>& change) {
        publishAlbum(game, 40);
        haveAlbum(game);
        game.show<LevelPack>();
        game.wait(2);
        const int iteration = album().record.iteration, copies = album().copies();
        EXPECT_EQ(copies, 4);
        game.device.backend->isUnreachable = true;
        change();
        app()->eventsManager->refreshData();
        game.show<LevelPack>();
        game.wait(2);
        EXPECT_EQ(album().record.iteration, iteration);
        EXPECT_EQ(album().copies(), copies);
    });
}

// ---- the end

TEST(CollectionTrialsTest, TheEndClosesWhatIsOpenAndPaysWhatWasEarned) {
    const std::pair<const char*, std::function<void(TestGame&)>> places[] = {
        {"album", [](TestGame&) {}},
        {"page", [](TestGame& game) { game->tap("page 1"); }},
        {"crowns", [](TestGame& game) { game->tap("crowns"); }},
        {"avatar", [](TestGame& game) { game->tap("avatar prize"); }},
        {"rules", [](TestGame& game) { game->tap("how to play"); }},
        {"lesson", [](TestGame&) { openDialog<CollectionMainDialog>()->teachPages(); }},
        {"a reward",
         [](TestGame&) {
             giveAndShow({{"collection_item", 4}});
         }},
    };
    for (const auto& [what, open] : places) {
        SCOPED_TRACE(what);
        TestGame game;
        game.start();
        game.settle();
        game.playThrough([&, &go = open] {
            haveAlbum(game);
            knowAlbum();
            openAlbum(game);
            go(game);
            game.wait(1);
            find(1);  // while all of that is open
            const int diamonds = appData()->diamondCount;
            game.device.time->setNow(collection()->config()->endDate.milliseconds - 1000);
            game.device.app->loseFocus();
            game.device.app->gainFocus();
            app()->onlineTimeManager->tryToGetTimeAfterPPAccepted();
            game.wait(5);
            tapOn(game, 8);
            game.show<LevelPack>();  // whoever had much open hears of the end on his next visit
            for (int time = 0; time < 3; ++time) {
                if (auto* farewell = openDialog<CollectionTimeOverDialog>()) farewell->forceClose();
                tapOn(game, 3);
            }
            EXPECT_EQ(appData()->diamondCount, diamonds + 3);
            EXPECT_TRUE(collection()->userData().timeOverShown);
            EXPECT_TRUE(LevelPack::current()->dialogs().empty());
            EXPECT_FALSE(LevelPack::current()->dialogsQueueLock.isHeld());
            EXPECT_FALSE(game->tree().find("collection_icon") != std::string::npos);
        });
    }
}

MAP_TEST(CollectionTrialsTest, WhatWasEarnedIsPaidBeforeTheNextAlbumBegins) {
    haveAlbum(game);
    knowAlbum();
    find(10);
    const int diamonds = appData()->diamondCount, iteration = album().record.iteration;
    collection()->userData().timeOverShown = true;
    passTime(game, 91);
    EXPECT_EQ(album().record.iteration, iteration + 1);
    EXPECT_EQ(appData()->diamondCount, diamonds + 100 + 3 + 6 + 10 + 15);
    EXPECT_EQ(DiamondsManager::getInstance()->getDiamondsCountString(), join(appData()->diamondCount));
    EXPECT_FALSE(album().isAllSetsCompleted());
}

// ---- damaged files

void damage(TestGame& game, std::string_view file, const std::string& folder = "assetbundles") {
    const platform::Path place(folder.c_str());
    for (const auto& [name, stat] : game.device.files->list(platform::Root::STORAGE, place)) {
        const std::string path = join(folder, "/", name);
        if (stat.isFolder)
            damage(game, file, path);
        else if (name.find(file) != name.npos)
            game.device.files->put(platform::Root::STORAGE, platform::Path(path.c_str()), "snow");
    }
}

MAP_TEST(CollectionTrialsTest, WithoutPicturesAllIsGivenUnseen) {
    haveAlbum(game);
    knowAlbum();
    find(10);
    const int diamonds = appData()->diamondCount;
    damage(game, "_gifts");
    game.show<LevelPack>();
    tapOn(game, 8);
    EXPECT_GE(appData()->diamondCount, diamonds + 100);
    EXPECT_TRUE(album().record.totalRewardCollected || !album().isSimple());
    EXPECT_TRUE(album().pendingCompletedSets().empty());
    EXPECT_FALSE(game.takeErrors().empty());
}

// ---- configurations

MAP_TEST(CollectionTrialsTest, NoBrokenConfigurationTakesAnItem) {
    haveAlbum(game);
    knowAlbum();
    find(3, 7);
    openAlbum(game);
    game.device.remoteValues->values.erase("calendar");  // else it goes before what is published
    for (const std::string key : {"collection_feature_config_list", "collection_reward_config"}) {
        const Value good = eventConfig(key);
        spoiled(good, [&](const Value& config) {
            publish(game, key, config);
            grant({{"collection_item", 1}}, {});
            EXPECT_GE(album().copies(), 21);
            EXPECT_EQ(album().sets.size(), 10u);
            game.takeErrors();
        });
        publish(game, key, good);
        game.takeErrors();
    }
    EXPECT_TRUE(collection()->eventAvailable());
    game.wait(1);
}

// ---- the monkey

/// By turns it begins in an album that is nearly full, and before the owl has come.
TEST(CollectionTrialsTest, TheMonkeyFillsTheAlbum) {
    const auto prepare = [](TestGame& game) {
        game.start();
        game.settle();
        game.playThrough([&] {
            haveAlbum(game);
            game.show<LevelPack>();
            if (game.seed % 2 == 0) return;
            knowAlbum();
            find(9);
            markPaid();
            find(10, 8);
            album().addCrowns(200);
            openAlbum(game);
        });
    };
    const auto check = [] {
        const Screen* screen = app()->screenManager->currentScreen;
        if (!screen) return;
        const auto albums = std::ranges::count_if(screen->dialogs(), [](const Ref<Dialog>& dialog) {
            return dynamic_cast<CollectionMainDialog*>(dialog.get()) != nullptr;
        });
        if (albums > 1) throw Error("Two albums are open");
        if (album().crowns() < 0) throw Error("The album is in debt");
    };
    runMonkey(prepare, check);
}

}  // namespace
}  // namespace game
