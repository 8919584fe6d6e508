/*
 * Checks when the player is warned of a nearly full device, and that a warning doesn't keep the
 * game from saving. A prompt that only counts takes the place of the real one, and the fake
 * device's capacity and clock are set by hand.
 */
#include "platform/Prompt.h"
#include "project/localization/Language.h"
#include "teskFramework/device/FreeSpaceManager.h"
#include "tests/project/state/SavedGame.h"

namespace game {
namespace {

constexpr double MEGABYTE = 1024 * 1024, MINUTE = 60'000;

/// Only counts what it is asked to show.
class CountingPrompt : public platform::Prompt {
public:
    int asked = 0;

    bool isSupported() const override { return true; }
    // The callback isn't called, so a question stays without an answer.
    platform::Job ask(const platform::Question&, Callback<platform::Answer>) override {
        return ++asked, platform::Job();
    }
    platform::Job askToRate(const RateTexts&, Callback<Rated>) override { return {}; }
};

class FreeSpaceManagerTest : public SavedGame {
protected:
    FreeSpaceManagerTest() {
        start();
        context->set<platform::Prompt>(prompt);
        device.files->capacity = 150 * MEGABYTE;
    }

    void save() {
        // Each call changes the data first, which lets the saved value show that the write went
        // through.
        ++data->diamondCount;
        play([this] { data->write(); });
    }

    const Ref<CountingPrompt> prompt = make<CountingPrompt>();
};

TEST_F(FreeSpaceManagerTest, WarnsOnceAnHourAndSavesNevertheless) {
    save();
    EXPECT_EQ(prompt->asked, 0) << "there are no texts yet";
    play([] { Language::init({}); });
    EXPECT_EQ(prompt->asked, 1);
    device.time->advance(10 * MINUTE);
    save();
    EXPECT_EQ(prompt->asked, 1);
    // Now 61 minutes have passed since the warning, just over the hour.
    device.time->advance(51 * MINUTE);
    save();
    EXPECT_EQ(prompt->asked, 2);
    EXPECT_EQ(saved("diamondCount"), Value(33));
}

TEST_F(FreeSpaceManagerTest, CountsWhatIsToBeWritten) {
    play([this] {
        // Leaves exactly the threshold free, which isn't low yet; the size of the data to be
        // written then tips it over.
        device.files->capacity += FreeSpaceManager::LOW_SPACE_THRESHOLD_BYTES - device.files->freeBytes();
        EXPECT_FALSE(FreeSpaceManager::isSpaceLow()) << "just enough";
        EXPECT_TRUE(FreeSpaceManager::isSpaceLowForSO(data->sharedObject));
    });
}

}  // namespace
}  // namespace game
