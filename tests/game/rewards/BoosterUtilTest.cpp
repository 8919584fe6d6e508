/*
 * Checks which boosters count as usable, how gifts that can't be used are exchanged, and which
 * numbers stand for boosters in the logs. The first test changes the saved data step by step, and
 * later expectations build on the earlier values.
 */
#include "game/rewards/BoosterUtil.h"
#include "tests/game/app/SavedGame.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::ElementsAre;

class BoosterUtilTest : public SavedGame {
protected:
    BoosterUtilTest() { start(); }
};

TEST_F(BoosterUtilTest, LevelsOpenBoosters) {
    play([this] {
        // At level 10 bomb3 is still closed, so its five pieces don't list it. bomb2 is open but
        // empty, so it is available yet missing from those the player has at least one of.
        data->levelNum = 10;
        data->setBomb2Count(0);
        data->setBomb3Count(5);
        EXPECT_THAT(BoosterUtil::getAvailableBoostersArray(), ElementsAre("bomb1", "bomb2"));
        EXPECT_THAT(BoosterUtil::getAtLeastOneBoostersArray(), ElementsAre("bomb1"));

        constexpr int NORMAL = 0, TRAVEL = 4;
        data->setMaxDoneLevel(20);
        EXPECT_THAT(BoosterUtil::getZeroBoostersArray(NORMAL), ElementsAre("bomb2"));
        // A normal level goes by levelNum, and at 5 bomb2 is not open yet. TRAVEL still lists it,
        // going by the highest level done, which is 20.
        data->levelNum = 5;
        EXPECT_THAT(BoosterUtil::getZeroBoostersArray(NORMAL), ElementsAre());
        EXPECT_THAT(BoosterUtil::getZeroBoostersArray(TRAVEL), ElementsAre("bomb2"));
    });
}

TEST(GiftsForNowTest, NobodyGetsWhatCannotBeUsed) {
    const std::vector<GiftData> gifts = {
        {"bomb1", 1}, {"a stone", 2}, {"collection_uniq", 3}, {"heart_unlimited_all", 60}, {"", 4}};
    TestGame game;  // the events' cards decide
    game.start();
    game.play([&] {
        // Unknown and empty names are dropped. The gifts tied to an event are exchanged with their
        // amounts kept, so three collection_uniq become three candyIcon.
        EXPECT_THAT(BoosterUtil::filterGiftBoostersByAvailableList(gifts),
                    ElementsAre(GiftData{"bomb1", 1}, GiftData{"candyIcon", 3}, GiftData{"moves_time", 60}));
    });
}

TEST(BoosterNumbersTest, AreThoseOfTheLogs) {
    const std::tuple<const char*, int, int> types[] = {{"bomb1", 2, 2},
                                                       {"mitten", 5, 5},
                                                       {"moves", 501, 5},
                                                       {"collection_tutorial_item", 900, 5},
                                                       {"diamonds", 0, 5}};
    for (const auto& [name, economy, purchase] : types) {
        EXPECT_EQ(BoosterUtil::getBoosterGameEconomyType(name), economy) << name;
        EXPECT_EQ(BoosterUtil::getBoosterPType(name), purchase) << name;
    }
    EXPECT_EQ(BoosterUtil::convertBoosterNumberToType(503), "vertical");
    // 5 is mitten's number in both columns but also the purchase number of several others, and it
    // converts back to no name.
    EXPECT_EQ(BoosterUtil::convertBoosterNumberToType(5), "");
}

}  // namespace
}  // namespace game
