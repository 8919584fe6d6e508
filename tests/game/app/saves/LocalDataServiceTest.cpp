#include "game/app/saves/LocalDataService.h"
#include "game/cloud/server/ParseDB.h"
#include "tests/game/app/SavedGame.h"

namespace game {
namespace {

struct Journey {
    int day = 1;
    static constexpr auto fields = record<&Journey::day>();
};

class LocalDataServiceTest : public SavedGame {
protected:
    /// The saved state is written first, and the record's own store after it.
    void finishWrites() {
        for (int i = 0; i < 3; ++i) device.time->advance(1);
    }
    void begin() {
        start();
        finishWrites();
        play([] { app()->parseDB = make<ParseDB>(); });
    }
    void travelTo(int day) {
        play([&] {
            make<LocalDataService>()->saveVO(Journey{day});
            data->diamondCount = 100 * day;
        });
        finishWrites();
    }
    int day() {
        int day = 0;
        play([&] { day = make<LocalDataService>()->loadVOByClass<Journey>().day; });
        return day;
    }
    std::optional<std::string> file() {
        return device.files->read(platform::Root::STORAGE, "stores/save_kvl_Journey.json");
    }
};

TEST_F(LocalDataServiceTest, KeepsARecordInAStoreNamedAfterItsType) {
    begin();
    EXPECT_EQ(day(), 1);
    EXPECT_FALSE(file()) << "looking leaves no trace";
    travelTo(5);
    EXPECT_THAT(file(), testing::Optional(testing::HasSubstr(R"("Journey":{"day":5})")));
    play([this] { data->clear(); });
    EXPECT_TRUE(saved("save_kvl_Journey").isNone()) << "it has arrived";
    begin();
    EXPECT_EQ(day(), 5);
}

TEST_F(LocalDataServiceTest, AKillNeverPartsAPrizeFromItsMark) {
    begin();
    travelTo(2);
    for (int writes = 0; writes < 10; ++writes) {
        device.files->writesLeft = writes;
        for (int i = 0; i < 2; ++i) travelTo(day() + 1);
        errors.clear();  // of one that is dead
        begin();
        EXPECT_EQ(data->diamondCount, 100 * day()) << "killed after " << writes;
    }
    EXPECT_GT(day(), 10);
}

TEST_F(LocalDataServiceTest, AStoreThatCantBeReadJustNowIsNotReplaced) {
    struct LockedJourney : platform::FakeFiles {
        using FakeFiles::FakeFiles;
        std::optional<platform::Bytes> read(platform::Root root, const platform::Path& path) const override {
            if (path.text().find("Journey") != std::string::npos) return {};
            return FakeFiles::read(root, path);
        }
    };
    begin();
    travelTo(5);
    play([this] { data->write(); });
    start([this] {
        const auto files = make<LockedJourney>(device.time);
        files->takeStorageOf(*device.files);
        device.files = files;
        context->set<platform::Stores>(make<platform::FileStores>(files, device.time));
    });
    travelTo(2);
    EXPECT_EQ(day(), 2);
    EXPECT_THAT(std::exchange(errors, {}), testing::Contains(testing::HasSubstr("can't be read")));
    begin();
    EXPECT_EQ(day(), 5);
}

TEST_F(LocalDataServiceTest, TellsTheStudioOfAFailedWriteAndTriesAgain) {
    begin();
    device.files->writesLeft = 2;  // those of the saved state
    travelTo(2);
    EXPECT_THAT(std::exchange(errors, {}), testing::ElementsAre(testing::HasSubstr("The store of Journey")));
    EXPECT_EQ(day(), 2);
    device.files->writesLeft.reset();
    travelTo(3);
    EXPECT_THAT(file(), testing::Optional(testing::HasSubstr(R"("day":3)")));
}

}  // namespace
}  // namespace game
