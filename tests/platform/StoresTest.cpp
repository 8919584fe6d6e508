#include <cmath>
#include <ctime>
#include <fstream>
#include <gmock/gmock.h>
#include <limits>

#include "core/Context.h"
#include "core/Error.h"
#include "core/Json.h"
#include "platform/FileStores.h"
#include "platform/Stores.h"
#include "platform/desktop/DesktopFiles.h"
#include "platform/fake/FakePlatform.h"
#include "tests/platform/KilledProgram.h"
#include "tests/platform/TemporaryFolder.h"

namespace platform {
namespace {

using core::always;
using core::Date;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

constexpr const char* FILE_OF_STORE = "stores/player.json";

using StoresTest = ProgramWithStores;

TEST_F(StoresTest, GivesBackWhatItWasGiven) {
    const std::pair<const char*, Value> values[] = {
        {"int", std::numeric_limits<int>::min()},
        {"real", 4.99},
        {"huge", 1.7e300},
        {"infinite", std::numeric_limits<double>::infinity()},
        {"flag", true},
        {"text", "a \"quoted\"\nline with an ё and a 🎄"},
        {"date", Date{1701432000123}},
        {"none", nullptr},
        {"list", Value::List{1, "two", nullptr, Value::List{}}},
        {"record", Value::record({{"b", 1}, {"a", Value::record({{"date", Date{2010}}})}})},
    };
    for (const auto& [key, value] : values) store->set(key, value);
    store->set("nan", std::nan(""));
    store->set("gone", 1);
    store->erase("gone");
    ASSERT_TRUE(store->flush());
    restart();
    for (const auto& [key, value] : values) {
        ASSERT_TRUE(store->find(key)) << key;
        EXPECT_EQ(store->find(key)->kind(), value.kind()) << key;
        EXPECT_EQ(*store->find(key), value) << key;
    }
    EXPECT_TRUE(std::isnan(store->find("nan")->real()));
    EXPECT_FALSE(store->find("gone"));
    store->clear();
    ASSERT_TRUE(store->flush());
    restart();
    EXPECT_FALSE(store->find("int"));
}

TEST_F(StoresTest, TakesNothingThatItCouldNotReadAgain) {
    Value deepest, next = Date{1};
    const auto isTaken = [&] {
        try {
            store->set("deep", next);
            return stores->setSecret("deep", next);
        } catch (const core::ArgumentError& error) {
            EXPECT_STREQ(error.what(), "\"deep\" is nested too deep to be saved");
            return false;
        }
    };
    for (int i = 0; i < 1000 && isTaken(); ++i) deepest = std::exchange(next, Value::record({{"in", next}}));
    EXPECT_GT(deepest.depth(), core::deepestJson(core::JsonForm::PLAIN) + 10)
        << "what a server sends fits in";
    EXPECT_THROW(stores->setSecret("deep", next), core::ArgumentError);
    write(1);
    write(2);
    restart();
    ASSERT_EQ(stateOf(store), 2);
    EXPECT_EQ(*store->find("deep"), deepest);
    EXPECT_EQ(stores->secret("deep"), deepest);
}

TEST_F(StoresTest, OneStoreForOneName) {
    EXPECT_EQ(stores->open("player"), store);
    EXPECT_NE(stores->open("other"), store);
    for (const char* name : {"", "../player", "a/b", "a.b", "ё"})
        EXPECT_THROW(stores->open(name), core::ArgumentError) << name;
}

TEST_F(StoresTest, AWriteThatIsCutOffAnywhereLeavesTheOldStateOrTheNewOne) {
    const TemporaryFolder folder;
    const core::Ref<Files> files = core::make<DesktopFiles>(folder / "game", folder / "storage");
    const auto open = [&] { return core::make<FileStores>(files, device.time); };
    context.enter([&] {
        bool isWhole = false;
        for (int n = 0; !isWhole; ++n) {
            ASSERT_LT(n, 1000);
            for (const int state : {1, 2}) {
                store = open()->open("player");
                write(state);
            }
            isWhole = killBeforeCall(n, [&] { write(3); }) == NO_CALL;
            const int found = stateOf(open()->open("player"));
            ASSERT_TRUE(found == 3 || (found == 2 && !isWhole))
                << "cut off before call " << n << ": " << found;
        }
    });
    EXPECT_THAT(reports, IsEmpty());
}

TEST_F(StoresTest, WhateverByteIsDamagedTheCopyBeforeServes) {
    write(1);
    write(2);
    const Bytes whole = *device.files->read(Root::STORAGE, FILE_OF_STORE);
    const Bytes before = *device.files->read(Root::STORAGE, "stores/player.json.before");
    for (size_t place = 0; place < whole.size(); ++place) {
        Bytes flipped = whole, cut = whole.substr(0, place), shortened = whole;
        flipped[place] ^= 1;
        shortened.erase(place, 1);
        for (const Bytes& damaged : {flipped, cut, shortened}) {
            device.files->put(Root::STORAGE, FILE_OF_STORE, damaged);
            device.files->put(Root::STORAGE, "stores/player.json.before", before);
            restart();
            ASSERT_EQ(stateOf(store), 1) << "at " << place << " in " << damaged;
            ASSERT_EQ(std::exchange(reports, {}).size(), 1);
        }
    }
    write(3);
    restart();
    EXPECT_EQ(stateOf(store), 3);
}

TEST_F(StoresTest, WhatIsDamagedIsKept) {
    write(1);
    write(2);
    device.files->put(Root::STORAGE, FILE_OF_STORE, "precious");
    device.files->put(Root::STORAGE, "stores/player.json.before", "things");
    restart();
    EXPECT_EQ(stateOf(store), -1);
    EXPECT_THAT(reports, ElementsAre(HasSubstr("player.json is damaged"), HasSubstr(".before is damaged")));
    write(3);
    write(4);
    ASSERT_EQ(filesAside().size(), 2);
    EXPECT_EQ(device.files->read(Root::STORAGE, Path("stores") / filesAside()[0].c_str()), "things");
    EXPECT_EQ(device.files->read(Root::STORAGE, Path("stores") / filesAside()[1].c_str()), "precious");
}

TEST_F(StoresTest, OfAllThatIsDamagedTheNewestThreeAreKept) {
    for (int day = 0; day < 5; ++day) {
        device.time->advance(1000);
        write(day);
        device.files->put(Root::STORAGE, FILE_OF_STORE, core::join("damaged on day ", day));
        restart();
    }
    ASSERT_EQ(filesAside().size(), 3);
    EXPECT_EQ(device.files->read(Root::STORAGE, Path("stores") / filesAside()[0].c_str()),
              "damaged on day 2");
}

TEST_F(StoresTest, NothingIsWrittenOverWhatCannotBeRead) {
    device.files->put(Root::STORAGE, "stores/player.json/locked", "");
    restart();
    EXPECT_THAT(reports, ElementsAre(HasSubstr("can't be read")));
    store->set("a", 1);
    EXPECT_FALSE(store->flush());
    EXPECT_EQ(store->find("a")->integer(), 1);
    EXPECT_TRUE(device.files->stat(Root::STORAGE, "stores/player.json/locked"));
}

TEST_F(StoresTest, ASaveInAFolderThatIsLockedIsNoNewOne) {
    const TemporaryFolder folder;
    const core::Ref<Files> files = core::make<DesktopFiles>(folder / "game", folder / "storage");
    const auto open = [&] {
        context.enter([&] { store = core::make<FileStores>(files, device.time)->open("player"); });
    };
    open();
    write(1);

    constexpr uid_t NOBODY = 65534;  // to the administrator nothing is locked
    const uid_t user = ::geteuid();
    std::filesystem::permissions(folder / "storage/stores", std::filesystem::perms::none);
    ASSERT_EQ(::seteuid(user == 0 ? NOBODY : user), 0);
    open();
    ASSERT_EQ(::seteuid(user), 0);
    std::filesystem::permissions(folder / "storage/stores", std::filesystem::perms::owner_all);

    EXPECT_THAT(reports, testing::Contains(HasSubstr("can't be read")));
    store->set("a", 2);
    EXPECT_FALSE(store->flush());
    open();
    EXPECT_EQ(stateOf(store), 1);
}

TEST_F(StoresTest, ADeveloperMayChangeItByHand) {
    write(1);
    Bytes text = *device.files->read(Root::STORAGE, FILE_OF_STORE);
    text.erase(0, text.find('\n') + 1);
    text.replace(text.find("\"a\":1"), 5, "\"isAdCheatsActive\":true");
    device.files->put(Root::STORAGE, FILE_OF_STORE, text);
    restart();
    ASSERT_TRUE(store->find("isAdCheatsActive"));
    EXPECT_TRUE(store->find("isAdCheatsActive")->flag());
}

TEST_F(StoresTest, WritesBesideTheGame) {
    std::vector<std::string> answers;
    const auto flushLater = [&](int state) {
        store->set("a", state);
        store->set("z", Value::List{state, "text"});
        store->flushLater(always([&answers, state](bool isWritten) {
            answers.push_back(std::to_string(state) + (isWritten ? " is written" : " failed"));
        }));
    };
    flushLater(1);
    EXPECT_THAT(answers, IsEmpty());
    device.files->writesLeft = 3;  // the first, and the last with the copy before it
    for (const int state : {2, 3, 4}) flushLater(state);
    device.time->advance(1);
    device.time->advance(1);
    EXPECT_THAT(answers, ElementsAre("1 is written", "2 is written", "3 is written", "4 is written"));
    restart();
    EXPECT_EQ(stateOf(store), 4);

    answers.clear();
    flushLater(5);
    device.time->advance(1);
    EXPECT_THAT(answers, ElementsAre("5 failed"));
    device.files->writesLeft = {};
    EXPECT_TRUE(store->flush());
    restart();
    EXPECT_EQ(stateOf(store), 5);
}

TEST_F(StoresTest, AnOldStateNeverComesAfterANewOne) {
    std::optional<bool> isWritten;
    core::Hold slowness = device.time->holdBackgroundWork();
    store->set("a", 1);
    store->flushLater(always([&](bool answer) { isWritten = answer; }));
    write(2);
    slowness.release();
    device.time->advance(1);
    EXPECT_EQ(isWritten, true);
    restart();
    EXPECT_EQ(stateOf(store), 2);
}

}  // namespace
}  // namespace platform
