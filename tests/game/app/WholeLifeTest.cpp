#include <gmock/gmock.h>
#include <set>

#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/wallet/TimeBoostersSavableData.h"
#include "platform/FileStore.h"
#include "tests/game/app/OldSave.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

constexpr const char* SAVE = "stores/kvl.json";
constexpr double MINUTE = 60;

/// A player's years with the game: every step finds what the one before has left.
TEST(WholeLifeTest, NothingIsEverLost) {
    TestGame game;
    game.device.backend->isThere = false;  // the disk alone has to do it
    const auto play = [&](const std::function<void(AppData&)>& work) {
        game.play([&] { work(*appData()); });
    };
    const auto startAgain = [&] {
        game.killAndLaunch();
        game.waitForFirstScreen();
    };

    game.start();
    play([](AppData& data) {
        EXPECT_TRUE(app()->isFirstLaunch());
        data.stars[0] = 3;
        data.setMaxDoneLevel(1);
    });
    game.goAway(10 * MINUTE);

    startAgain();
    play([](AppData& data) {
        EXPECT_FALSE(app()->isFirstLaunch());
        EXPECT_EQ(data.getTotalStarCount(), 3);
        EXPECT_EQ(data.savedSessionsCount, 2);
        EXPECT_GT(data.offlineSessionsLengthMs, 0) << "going away books the time that was played";
        data.diamondCount = 45;
        data.write();
    });
    game.wait(1);

    // A flipped bit, then a disk that takes nothing until the player goes away.
    auto bytes = *game.device.files->read(platform::Root::STORAGE, SAVE);
    bytes[bytes.size() / 2] ^= 4;
    game.device.files->put(platform::Root::STORAGE, SAVE, bytes);
    startAgain();
    EXPECT_THAT(game.takeErrors(), ElementsAre(HasSubstr("kvl.json is damaged")));
    play([&](AppData& data) {
        EXPECT_EQ(data.getTotalStarCount(), 3);
        game.device.files->isReadOnly = true;
        data.diamondCount = 50;
        data.write();
    });
    game.wait(1);
    EXPECT_THAT(game.takeErrors(), Contains(HasSubstr("can't be written")));
    game.device.files->isReadOnly = false;
    game.goAway(1);
    startAgain();
    play([](AppData& data) { EXPECT_EQ(data.diamondCount, 50); });

    // The player finds an old phone with a save of long ago, and in the end begins anew.
    Value old = fullSave();
    for (const char* younger : {"isNewDiamonds", "timeBoostersData", "seasonPassCoins", "levelsLoseData"})
        old.members().erase(younger);
    game.device.files->put(platform::Root::STORAGE, SAVE, toJson(old, JsonForm::EXACT));
    startAgain();
    play([](AppData& data) {
        EXPECT_EQ(data.getTotalStarCount(), 6);
        EXPECT_EQ(data.timeBoostersData->movesCount, 3);
        data.clear();
    });
    game.wait(1);
    startAgain();
    play([](AppData& data) {
        EXPECT_EQ(data.getTotalStarCount(), 0);
        EXPECT_EQ(data.diamondCount, AppData::START_DIAMOND_COUNT);
        EXPECT_EQ(data.deviceToken, "token");
    });
}

/// In each save.
struct OneOfEachKey : platform::FileStore {
    using FileStore::FileStore;
    void set(std::string_view key, Value value) override {
        EXPECT_TRUE(keys.emplace(key).second) << "Two features save a field that is called " << key;
        FileStore::set(key, std::move(value));
    }
    void flushLater(platform::Callback<bool> done) override {
        saved = std::exchange(keys, {});
        FileStore::flushLater(std::move(done));
    }
    std::set<std::string> keys, saved;
};

/// Each would read what the other has written.
TEST(WholeLifeTest, NoTwoFeaturesSaveUnderOneKey) {
    TestGame game;
    game.start();
    const Ref<OneOfEachKey> store = game.play([&] {
        const auto counting = make<OneOfEachKey>(game.device.files, game.device.time, "keys");
        appData()->sharedObject = counting;
        appData()->write();
        return counting;
    });
    EXPECT_TRUE(store->saved.contains("diamondCount"));
}

}  // namespace
}  // namespace game
