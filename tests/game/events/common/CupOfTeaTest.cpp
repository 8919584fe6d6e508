/*
 * Plays the tea event in a running game: a configuration is published, the map is visited, and the
 * bombs gained are counted. The game lives as long as the fixture, so a later visit in a test
 * meets what an earlier one has saved.
 */
#include "tests/game/events/common/CupOfTea.h"
#include "tests/support/EventTest.h"

namespace game {
namespace {

// The run lasts three days; the changes replace single fields of it, and the rest stays usable.
Value teaConfig(std::string_view changes = "{}") {
    return changed(R"({"run": 1, "availableFromLevel": 20,
                       "startDate": "2023-12-01T08:00Z", "endDate": "2023-12-04T08:00Z"})",
                   changes);
}

class CupOfTeaTest : public testing::Test {
protected:
    CupOfTeaTest() {
        // The event has to be known before the game starts. The 27 levels are above the 20 that
        // the configuration asks for.
        game.beforeLaunch = [] { addEvent(teaEvent()); };
        game.start();
        game.playThrough([] { playUpTo(27); });
    }

    /// What a visit to the map brings to a player who closes the dialog, and then thinks better of it.
    int bombs(const Value& config) {
        int given = 0;
        game.playThrough([&] {
            publish(game, "tea_config", config);
            const int before = appData()->bomb1Count();
            game.show<LevelPack>();
            game.wait(1);
            // Going back must not use up the gift: the icon has to be there still, and its dialog
            // gives the bomb. Without an offer this is skipped and the result is 0.
            if (game->sees(getText("free_bonus_desc"))) {
                game->pressBack();
                game.wait(1);
                game->tap("tea");
                game.wait(1);
                game->tap(getText("BTN_OK"));
                game.wait(1);
            }
            EXPECT_FALSE(EventMap::get().icon("tea"));
            given = appData()->bomb1Count() - before;
        });
        return given;
    }

    TestGame game;
};

TEST_F(CupOfTeaTest, IsGivenOnceARun) {
    EXPECT_EQ(bombs(teaConfig()), 1);
    EXPECT_EQ(bombs(teaConfig()), 0);
    game.killAndLaunch();
    game.waitForFirstScreen();
    EXPECT_EQ(bombs(teaConfig()), 0);
    // Another run number than the saved one clears isTeaTaken.
    EXPECT_EQ(bombs(teaConfig(R"({"run": 2})")), 1);
}

TEST_F(CupOfTeaTest, EndsByTheServersClockWhateverThePhoneShows) {
    game.playThrough([&] {
        publish(game, "tea_config", teaConfig());
        game.show<LevelPack>();
        game.wait(1);
        const std::vector<std::string> timeLeft = wordsOnIcon("tea");
        EXPECT_FALSE(timeLeft.empty());
        // The phone jumps five days, past the end of the three-day run, and the server's offset
        // takes them back. An icon that compared the end with the phone's clock would be gone.
        game.device.time->setNow(game.device.time->now() + days(5).count());
        game.device.backend->clockAheadMilliseconds = -days(5).count();
        game.goAway(60);
        game.wait(2);
        EXPECT_EQ(wordsOnIcon("tea"), timeLeft);
    });
}

TEST_F(CupOfTeaTest, IsntGivenAtOtherTimesOrByABrokenConfiguration) {
    EXPECT_EQ(bombs(teaConfig(R"({"endDate": "2023-12-01T09:00Z"})")), 0);
    EXPECT_EQ(bombs(teaConfig(R"({"availableFromLevel": 28})")), 0);
    EXPECT_EQ(bombs(teaConfig(R"({"startDate": null})")), 0);
    // A run that is over, or a player one level short, is no error; the missing start is, as its
    // comparison with the end fails in TeaConfig::read.
    EXPECT_EQ(game.takeErrors().size(), 1u);
}

}  // namespace
}  // namespace game
