/*
 * Checks how a level's traits become a mode number, how the race changes that number, and which
 * levels count as hard. The mode of a campaign level is worked out first and then turned into its
 * race counterpart, from which the type name is read.
 */
#include <ranges>

#include "game/levels/booking/LevelModes.h"
#include "game/levels/lessons/TipFactory.h"
#include "tests/game/levels/LevelsTest.h"

namespace game {
namespace {

using LevelModesTest = LevelsTest;

TEST_F(LevelModesTest, ALevelsTraitsMakeItsModeAloneAndInTheRace) {
    using enum LevelModes::Traits::LevelUp;
    const struct {
        LevelModes::Traits traits;
        int mode, inRace;
        std::string_view typeInRace;
    } cases[] = {{{}, 1, 41, "campaign_competition"},
                 {{true, true}, 73, 144, "campaign_competition_candy"},
                 {{false, false, true, KEY}, 37, 46, "campaign_competition_levelup_musicbox"},
                 {{true, false, false, CHEST}, 32, 142, "campaign_competition_levelup"},
                 {{true, true, true, KEY}, 306, 312, "campaign_competition_levelup_musicbox_candy"}};
    for (const auto& row : cases) {
        EXPECT_EQ(LevelModes::ofCampaign(row.traits), row.mode);
        // The streak is passed along with the mode: 73 with a streak becomes 144 in the race,
        // while 1 without one becomes 41.
        EXPECT_EQ(LevelModes::withCompetition(row.mode, row.traits.hasStreak), row.inRace);
        EXPECT_EQ(LevelModes::typeOf(row.inRace), row.typeInRace);
    }
    // The race counterpart of 155 is looked up first, and its alias is 49.
    EXPECT_EQ(LevelModes::aliasOf(LevelModes::withCompetition(155, false)), 49);
    EXPECT_EQ(LevelModes::typeOf(LevelModes::withCompetition(113, false)), "grinch_competition");
    EXPECT_EQ(LevelModes::aliasOf(120), 1);
}

TEST_F(LevelModesTest, OneInSevenIsHardButNoEarlyOneAndNoLesson) {
    game.start();
    game.play([] {
        for (int level = 1; level < 500; ++level)
            if (level <= 31 || TipFactory::isTipInTheLevel(level)) {
                // Covers levels 1 to 31 and each later lesson below 500; other levels are skipped,
                // as they may be hard or not.
                EXPECT_FALSE(isLevelHard(level)) << level;
            }
        // The range ends before 9070, so it holds 70 levels, and one in seven makes 10.
        EXPECT_EQ(std::ranges::count_if(std::views::iota(9000, 9070), isLevelHard), 10);
    });
}

}  // namespace
}  // namespace game
