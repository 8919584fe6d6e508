/*
 * Starts the game on a prepared save, changes its data inside play() and compares the live data
 * with what is stored. A save has to be put before start(), and another start() acts as the next
 * launch on whatever reached the disk. Changes made within one play() are stored together when it
 * ends, so most checks of saved() come after it. Disk trouble is made through device.files, by a
 * limit on writes, a read-only state or a damaged file.
 */
#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/app/Config.h"
#include "game/app/saves/LocalDataService.h"
#include "game/app/saves/RewardedAdsSaveData.h"
#include "game/app/saves/SavedField.h"
#include "game/cloud/friends/FaceBookDataDriven.h"
#include "game/events/storySale/StorySaleSaveData.h"
#include "game/events/streak/StreakSaveData.h"
#include "tests/game/app/LockedSave.h"
#include "tests/game/app/OldSave.h"
#include "tests/game/app/SavedGame.h"
#include "tests/support/BareBoard.h"

namespace game {
namespace {

using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

class AppDataTest : public SavedGame {
protected:
    // Takes the save by value, so the caller's record keeps the keys that are erased here.
    static Value without(Value save, std::initializer_list<const char*> keys) {
        for (const char* key : keys) save.members().erase(key);
        return save;
    }
};

TEST_F(AppDataTest, ANewPlayerBegins) {
    // This runs before the first start(), when nothing is stored yet. After start() the mark
    // wasPlay is in the save and isNew() turns false.
    context->enter([] { EXPECT_TRUE(make<AppData>()->isNew()); });
    start();
    EXPECT_FALSE(data->isNew());
    EXPECT_EQ(data->diamondCount, 30);
    EXPECT_THAT(
        (std::vector{data->bomb1Count(), data->bomb2Count(), data->bomb3Count(), data->mittenCount()}),
        Each(2));
    EXPECT_EQ(data->collectibleCount(), 5);
    EXPECT_EQ(data->hintTime, 8);
    EXPECT_EQ(data->levelNum, 1);
    EXPECT_THAT(data->stars, SizeIs(Config::LEVEL_COUNT));
    EXPECT_TRUE(data->needShowStory && data->languageUpdated);
    // The test itself never calls write(): the start has to store the first values, including
    // nested ones such as movesCount.
    EXPECT_EQ(saved("wasPlay"), Value(true));
    EXPECT_EQ(saved("diamondCount"), Value(30));
    EXPECT_EQ(saved("timeBoostersData")["movesCount"], Value(3));
}

// Goes over the keys of the old save rather than over the fields of AppData, so a key that the
// game doesn't know, such as aKeyOfALaterVersion, has to survive a write as well.
TEST_F(AppDataTest, KeepsEveryKeyAsItWas) {
    const Value save = fullSave();
    putSave(save);
    start();
    play([this] { data->write(); });
    const Ref<platform::Store> store = reopen();
    for (const auto& [key, value] : save.members()) {
        ASSERT_TRUE(store->find(key)) << key;
        const Value& now = *store->find(key);
        // These two lists grow when they are loaded, so they can't be compared whole. The save has
        // three entries: indexes 0 to 2 must be unchanged, and index 3 must be a 0 that was added.
        if (key == "stars" || key == "scores")
            for (size_t i = 0; i < 4; ++i) EXPECT_EQ(now[i], i < 3 ? value[i] : Value(0)) << key;
        else
            EXPECT_EQ(toJson(now, JsonForm::EXACT), toJson(value, JsonForm::EXACT)) << key;
    }
}

// A save with few keys keeps what it has and gets first values for the rest: 7 bombs stay, while
// the missing diamonds become 30. Its two stars entries fit maxDoneLevel 2 and give 3 + 1 = 4.
TEST_F(AppDataTest, AnOldSaveIsCompleted) {
    putSave(Value::record({{"wasPlay", true},
                           {"maxDoneLevel", 2},
                           {"stars", Value::List{3, 1}},
                           {"bomb1Count", 7},
                           {"lastWatchRewardedAdDate1", nullptr},
                           {"rvLevelMapCount", 3}}));
    start();
    EXPECT_EQ(data->bomb1Count(), 7);
    EXPECT_EQ(data->getTotalStarCount(), 4);
    EXPECT_EQ(data->diamondCount, 30);
    EXPECT_EQ(data->collectibleCount(), 5);
    EXPECT_EQ(saved("storySaleStartDate"), Value(-1));
    EXPECT_EQ(data->playDate, LONG_PAST);
    // The save has neither date. The current start goes to prevPlayDate, while playDate stays at
    // LONG_PAST.
    EXPECT_EQ(data->prevPlayDate.milliseconds, platform::FakeTime::START);
    EXPECT_TRUE(data->canShowFbDialog && data->abTestEnabled);
    // Here an older save differs from a new player: its name isn't on the server yet.
    EXPECT_FALSE(data->languageUpdated || data->wasUserNameSavedOnline);
    // These two keys lie at the top level of the old save and have to move into rewardedAdsData.
    // The date is null there and is read as LONG_PAST. The count is moved, not copied, so its old
    // key must be gone from the store.
    EXPECT_EQ(data->rewardedAdsData->rvLevelMapCount, 3);
    EXPECT_EQ(data->rewardedAdsData->lastWatchRewardedAdDate1, LONG_PAST);
    EXPECT_TRUE(saved("rvLevelMapCount").isNone());
}

// The number is drawn at the first start and has to come from the save afterwards. One restart
// could draw the same of the seven values by luck, so there are five.
TEST_F(AppDataTest, ChanceIsDrawnOnce) {
    start();
    const int hardLevel = data->hardLevelRandom();
    EXPECT_TRUE(hardLevel >= 0 && hardLevel <= 6);
    for (int i = 0; i < 5; ++i) {
        start();
        EXPECT_EQ(data->hardLevelRandom(), hardLevel);
    }
}

TEST_F(AppDataTest, StarsStayWithTheLevelsThatAreDone) {
    Value save = fullSave();
    save["stars"] = Value::List{3, 2, 1, 2, 3};
    putSave(save);
    start();
    // The full save has maxDoneLevel 3, so just 3 + 2 + 1 = 6 stars count. The entries of levels 4
    // and 5 become 0 in the store too, not merely in the sum.
    EXPECT_EQ(data->getTotalStarCount(), 6);
    EXPECT_EQ(saved("stars")[3], Value(0));

    // Without its highest level a save must not lose its stars, nor at the start after that.
    putSave(without(save, {"maxDoneLevel"}));
    // The highest level is now found from the stars: five entries above 0 give level 5, and 3 + 2
    // + 1 + 2 + 3 = 11. The second round has no putSave(), so it runs on what the first one
    // stored.
    for (int i = 0; i < 2; ++i) {
        start();
        EXPECT_EQ(data->maxDoneLevel(), 5);
        EXPECT_EQ(data->getTotalStarCount(), 11);
    }
}

TEST_F(AppDataTest, ConsentsThatWereSentLeaveTheirList) {
    const Value waiting = Value::record({{"consent", true}});
    Value save = fullSave();
    // Entries that are null are dropped at the start, at either end of the list, and the one that
    // still waits is kept unchanged.
    save["consentDataRecordedOffline"] = Value::List{nullptr, waiting, nullptr};
    putSave(save);
    start();
    EXPECT_THAT(data->consentDataRecordedOffline, ElementsAre(waiting));
}

TEST_F(AppDataTest, StartsWhateverASaveHolds) {
    // Null, numbers, text, a bool, a date, a list and a record each take the place of the real
    // values in turn. The number -1e300 is negative and far beyond the range of an int, so it
    // tries conversions and lower limits at once.
    const Value strange[] = {
        nullptr, 5, -1e300, "text", true, Date{1}, Value::List{nullptr, "x"}, Value::record({{"a", 1}})};
    for (const Value& value : strange) {
        Value save = fullSave();
        // wasPlay keeps its value, because without it the player could count as new and the broken
        // values might not be read at all.
        for (auto& [key, content] : save.members())
            if (key != "wasPlay") content = value;
        putSave(save);
        start();
        EXPECT_FALSE(data->isNew());
        EXPECT_THAT(data->stars, SizeIs(Config::LEVEL_COUNT));
        EXPECT_TRUE(data->currLangNum() >= 0 && data->currLangNum() <= 7);
        EXPECT_GE(data->rewardedAdsData->rvTotalCount, 0);
        // What was made of the strange values must also be fit to be written again.
        play([this] { data->write(); });
    }
}

TEST_F(AppDataTest, ADamagedFileCostsOneSaveAtMost) {
    start();
    // Two separate saves are needed for the file and the copy before it to differ: the file then
    // holds 50 and the copy 40.
    for (const int diamonds : {40, 50})
        play([&] {
            data->diamondCount = diamonds;
            data->write();
        });
    // The text breaks off before its closing brace. The 5 in it must not be used: the start falls
    // back to the copy with 40, so the loss is the last save alone.
    device.files->put(platform::Root::STORAGE, "stores/kvl.json", "{\"diamondCount\":5");
    start();
    EXPECT_EQ(data->diamondCount, 40);
    EXPECT_THAT(std::exchange(errors, {}), ElementsAre(HasSubstr("kvl.json is damaged")));
}

TEST_F(AppDataTest, WhatHappensTogetherIsSavedTogether) {
    start();
    // Two writes are enough for a single save. If either write() or one of the setters went to the
    // disk on its own, the limit would be reached and later changes would be missing after the
    // restart.
    device.files->writesLeft = 2;  // the copy before, and the new one
    play([this] {
        data->diamondCount -= 10;
        data->write();
        data->setBomb1Count(data->bomb1Count() + 1);
        data->setSndMuted(true);
        data->setMaxDoneLevel(4);
        data->write();
        EXPECT_EQ(saved("diamondCount"), Value(30)) << "not before it is over";
    });
    start();
    EXPECT_EQ(data->diamondCount, 20);
    EXPECT_EQ(data->bomb1Count(), 3);
    EXPECT_EQ(data->maxDoneLevel(), 4);
    EXPECT_TRUE(data->sndMuted());
}

/// Buys bombs for ten diamonds each, and is killed after any number of writes.
TEST_F(AppDataTest, AKillNeverLeavesAPriceWithoutItsGoods) {
    // A purchase takes 10 diamonds and adds one bomb, so diamonds plus ten times the bombs stays
    // the same: 1000 + 10 * 2 = 1020 with the two bombs of a new player. A save between price and
    // goods would show as 990 + 20 = 1010.
    start();
    play([this] {
        data->diamondCount = 1000;
        data->write();
    });
    int bought = 0;
    for (int writes = 0; writes < 12; ++writes) {
        // The limit moves the moment of the kill on by one disk write each round, so it falls
        // before, within and after the saves of the three purchases.
        device.files->writesLeft = writes;
        for (int i = 0; i < 3; ++i)
            play([this] {
                data->diamondCount -= 10;
                data->write();
                data->setBomb1Count(data->bomb1Count() + 1);
                data->write();
            });
        errors.clear();  // of one that is dead
        start();
        EXPECT_EQ(data->diamondCount + 10 * data->bomb1Count(), 1020) << "killed after " << writes;
        // The rounds build on one another: bombs found after one kill have to be there after the
        // next, even when that round could write nothing.
        EXPECT_GE(data->bomb1Count(), bought);
        bought = data->bomb1Count();
    }
    // The sum above would also be right if no purchase were ever stored. This makes sure that many
    // of them got through.
    EXPECT_GT(bought, 10);
}

// The callback given to write() tells that the data is on the disk, not that write() was called. A
// failed save therefore keeps it waiting, sets notFlushed and reports one error.
TEST_F(AppDataTest, WhatNeedsTheDiskWaitsForIt) {
    start();
    int finished = 0;
    device.files->isReadOnly = true;
    play([&] {
        data->diamondCount = 40;
        data->write(always([&] { ++finished; }));
    });
    EXPECT_EQ(finished, 0);
    EXPECT_TRUE(data->notFlushed);
    EXPECT_THAT(std::exchange(errors, {}), ElementsAre("The saved state can't be written"));
    device.files->isReadOnly = false;
    // Nothing has changed since the failure, yet leaving the game has to try the unsaved state
    // again, and its success runs the waiting callback.
    play([&] { data->onDeactivate(); });
    EXPECT_EQ(finished, 1);
    EXPECT_FALSE(data->notFlushed);
    EXPECT_EQ(saved("diamondCount"), Value(40));
    // A later save must not run the same callback a second time.
    play([&] { data->write(); });
    EXPECT_EQ(finished, 1);
}

TEST_F(AppDataTest, InTheBackgroundTheSaveIsDoneAtOnce) {
    start();
    // Background work is held back for as long as this object lives, so the 40 can reach the store
    // only if the save doesn't rely on such work.
    const core::Hold slowness = device.time->holdBackgroundWork();
    play([this] {
        device.app->enterBackground();
        data->diamondCount = 40;
        data->write();
    });
    EXPECT_EQ(saved("diamondCount"), Value(40));
}

TEST_F(AppDataTest, AResetKeepsWhatIsTheDevices) {
    putSave(fullSave());
    start();
    // The full save has a player ID and clear() empties it. Listeners are to hear of that once,
    // however many fields are reset.
    int changes = 0;
    play([&] {
        data->onPlayerIdChanged.addListener(always([&] { ++changes; }));
        data->clear();
    });
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(data->diamondCount, 30);
    EXPECT_EQ(data->getTotalStarCount(), 0);
    EXPECT_THAT(data->playerId(), IsEmpty());
    // The full save has 6 here, so 7 shows that the value was set anew and not kept.
    EXPECT_EQ(data->editorColorCount, 7);
    // These keys have to vanish from the store altogether; a first value under them would not do.
    for (const char* key : {"levelsConfig", "welcomeBackConfig", "cardEventData", "uncompletedLevel"})
        EXPECT_TRUE(saved(key).isNone()) << key;
    // Compared with the old save and not with first values, since a reset to those is just what
    // must not happen to these keys.
    for (const char* key :
         {"installDateTime", "deviceToken", "isAdCheatsActive", "sndMuted", "lastSaleShown", "wasPlay"})
        EXPECT_EQ(saved(key), fullSave()[key]) << key;
    EXPECT_EQ(saved("lastUpdateVersionSkipped"), Value(0));
}

TEST_F(AppDataTest, WhatEventsKeepOfAPlayerIsFoundInAnOldSave) {
    putSave(fullSave());
    start();
    // Both records are read from keys at the top level of the save. The references are taken
    // before clear() and read again after it, so the reset has to change these very objects: code
    // that holds them must see the first values.
    play([] {
        const StorySaleSaveData& sale = *StorySaleSaveData::getInstance();
        EXPECT_TRUE(sale.isPaidForStorySale && sale.seenStorySaleDialog);
        EXPECT_TRUE(sale.boughtPack1StorySale && sale.boughtPack2StorySale && sale.boughtPack3StorySale);
        EXPECT_EQ(sale.storySaleIteration, 3);
        EXPECT_EQ(sale.storySaleStartDate, 1701100000000);
        EXPECT_EQ(sale.lastSeenStorySaleDate, Date{1701100000001});
        EXPECT_EQ(sale.firstStorySalePurchaseDate, Date{1701100000002});
        const StreakSaveData& streak = *StreakSaveData::getInstance();
        EXPECT_EQ(streak.streakEventVictoriesCount, 4);
        EXPECT_EQ(streak.streakEventLastSeenVictoriesCount, 3);
        EXPECT_TRUE(streak.streakEventUserSeenWelcomeDialog && streak.streakEventUserSeenDialogOrIcon);
        EXPECT_EQ(streak.streakEventLastIterationStartTime, 1701000000003);
        EXPECT_EQ(streak.streakEventLastIterationEndTime, 1701000000004);
        appData()->clear();
        EXPECT_EQ(sale.storySaleStartDate, -1);
        EXPECT_EQ(streak.streakEventVictoriesCount, 0);
    });
}

TEST_F(AppDataTest, BoostersAreNeverOwed) {
    start();
    play([this] {
        // Each of the four calls below changes the count, from 2 to 0, 5, 6 and 4, and each tells
        // the listener once. The -3 is raised to 0 before it is stored.
        int changes = 0;
        data->bomb1Changed.addListener(always([&] { ++changes; }));
        data->setBomb1Count(-3);
        EXPECT_EQ(data->bomb1Count(), 0);
        data->setBomb1Count(5);
        const auto level = startBareBoard();
        // During a level a higher count is a gain and leaves the mark alone. The step from 6 to 4
        // is the first that counts as spending. The earlier drop to 0 came before the level and
        // doesn't matter to it.
        data->setBomb1Count(6);
        EXPECT_FALSE(level->statistics.isUserSpendResourcesDuringGame);
        data->setBomb1Count(4);
        EXPECT_TRUE(level->statistics.isUserSpendResourcesDuringGame);
        level->destroy();
        EXPECT_EQ(changes, 4);
    });
}

TEST_F(AppDataTest, KnowsThePlayersName) {
    start();
    EXPECT_EQ(data->userName(), "Player_default");
    // The name is made of "Player" and the start of the ID. The first letter is one 16-bit unit
    // and the tree is two, so the cut comes after the tree. Counting whole characters would add
    // the b, and counting bytes of UTF-8 would split the tree.
    play([this] { data->setPlayerId("ж🎄bcdef"); });
    EXPECT_EQ(data->userName(), "Playerж🎄") << "three 16-bit units";
    // A name that the player has set goes before the one made from the ID.
    data->setUserName("Оля");
    EXPECT_EQ(data->userName(), "Оля");
}

TEST_F(AppDataTest, LevelsEndWithTheLastOne) {
    start();
    // A level beyond the last is lowered to the last one instead of being refused.
    play([this] { data->setMaxDoneLevel(99999); });
    EXPECT_EQ(data->maxDoneLevel(), Config::LEVEL_COUNT);
    data->maxDonePlayCount = 4;
    // Setting the same highest level again keeps the play count, as it belongs to that level. A
    // different one, even a lower one, starts it at 0.
    play([this] { data->setMaxDoneLevel(Config::LEVEL_COUNT); });
    EXPECT_EQ(data->maxDonePlayCount, 4);
    play([this] { data->setMaxDoneLevel(3); });
    EXPECT_EQ(data->maxDonePlayCount, 0);
}

TEST_F(AppDataTest, TheFirstStartIsRemembered) {
    start();
    // The clock moves on before the second start, so a time taken anew would be 5000 ms later than
    // the one that is remembered.
    device.time->advance(5000);
    start();
    EXPECT_EQ(data->firstLaunchTime(), platform::FakeTime::START) << "the device doesn't know it";
    // Once the files have a creation time, it replaces the remembered time at the next
    // initialize().
    device.files->created = 1.6e12;
    play([this] { data->initialize(); });
    EXPECT_EQ(data->firstLaunchTime(), 1.6e12);
}

// A record made up for the test below. Its fields list names the members that are saved, and the 3
// is what a load gives while nothing is stored.
struct PickedFlowers {
    int count = 3;
    std::vector<std::string> names;
    static constexpr auto fields = record<&PickedFlowers::count, &PickedFlowers::names>();
};

TEST_F(AppDataTest, RecordsOfEventsAreSavedWithTheRest) {
    start();
    // There is no data->write() here: saveVO() alone must bring about the save. The diamonds are
    // set after it and still go along, because the save is made when play() ends.
    play([this] {
        const auto service = make<LocalDataService>();
        auto flowers = service->loadVOByClass<PickedFlowers>();
        EXPECT_EQ(flowers.count, 3);
        flowers.names = {"rose"};
        service->saveVO(flowers);
        data->diamondCount = 31;
    });
    start();
    play([] {
        EXPECT_THAT(make<LocalDataService>()->loadVOByClass<PickedFlowers>().names, ElementsAre("rose"));
    });
    EXPECT_EQ(data->diamondCount, 31);
}

}  // namespace
}  // namespace game
