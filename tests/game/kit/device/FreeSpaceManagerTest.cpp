/*
 * Saves the game on a fake device whose storage is nearly full or can't be written, and checks
 * when the player is warned. Writing the data is what sets off a warning, while the fake clock
 * decides whether another one is due. A warning never replaces the save, which is still attempted.
 */
#include "game/kit/device/FreeSpaceManager.h"
#include "game/kit/texts/Language.h"
#include "platform/Prompt.h"
#include "tests/game/app/SavedGame.h"

namespace game {
namespace {

constexpr double MEGABYTE = 1024 * 1024, MINUTE = 60'000;

class FreeSpaceManagerTest : public SavedGame {
protected:
    FreeSpaceManagerTest() {
        start();
        device.files->capacity = 150 * MEGABYTE;
    }

    void save() {
        // Changes the data so that there is something new to write.
        ++data->diamondCount;
        play([this] { data->write(); });
    }

    /// Whether the player sees a warning, and closes it.
    bool isWarned() {
        if (!device.prompt->question()) return false;
        device.prompt->answer("OK");
        device.time->deliver();
        return true;
    }
};

TEST_F(FreeSpaceManagerTest, WarnsOnceAnHourAndSavesNevertheless) {
    save();
    EXPECT_FALSE(isWarned()) << "there are no texts yet";
    // The warning held back by the first save comes up now, without another save.
    play([] { Language::init({}); });
    EXPECT_TRUE(isWarned());
    device.time->advance(10 * MINUTE);
    save();
    EXPECT_FALSE(isWarned());
    // 10 and 51 minutes make 61, just over the hour since the last warning.
    device.time->advance(51 * MINUTE);
    save();
    EXPECT_TRUE(isWarned());
    EXPECT_EQ(saved("diamondCount"), Value(33));

    // Compared with the last warning's time alone, the clock would now have to catch up a whole
    // day before the next one.
    device.time->setNow(platform::FakeTime::START - 24 * 60 * MINUTE);
    device.time->advance(61 * MINUTE);
    save();
    EXPECT_TRUE(isWarned()) << "though the clock was set back";

    // The 120 are seconds: 1.5 minutes is too early, 3 minutes is due.
    play([] { FreeSpaceManager::setTimes(120); });
    for (const bool isDue : {false, true}) {
        device.time->advance(1.5 * MINUTE);
        save();
        EXPECT_EQ(isWarned(), isDue);
    }
}

TEST_F(FreeSpaceManagerTest, WarnsOfAFolderThatCannotBeWrittenAsOfAFullOne) {
    play([] { Language::init({}); });
    device.files->capacity = 1000 * MEGABYTE;
    save();
    EXPECT_FALSE(isWarned());
    device.files->isReadOnly = true;
    for (const bool isFirst : {true, false}) {
        save();
        device.time->deliver();
        EXPECT_EQ(isWarned(), isFirst);
    }
    EXPECT_EQ(std::exchange(errors, {}).size(), 1) << "the studio hears of it as well";
}

TEST_F(FreeSpaceManagerTest, CountsWhatIsToBeWritten) {
    play([this] {
        // Sets the free space to exactly the threshold, which isn't low yet. Any bytes still to be
        // written then tip it over.
        device.files->capacity += FreeSpaceManager::LOW_SPACE_THRESHOLD_BYTES - device.files->freeBytes();
        EXPECT_FALSE(FreeSpaceManager::isSpaceLow()) << "just enough";
        EXPECT_TRUE(FreeSpaceManager::isSpaceLowForSO(data->sharedObject));
    });
}

}  // namespace
}  // namespace game
