#include "game/levels/files/LevelsConfigVO.h"
#include "tests/game/levels/LevelsTest.h"

namespace game {
namespace {

using LevelsConfigVOTest = LevelsTest;

LevelsConfigVO configOf(LevelsSource source, std::vector<Value> groups) {
    auto config = LevelsConfigVO::parseFromObject(Value::record({{"level_packs", std::move(groups)}}));
    config.configSourceId = source;
    config.setPathPrefixByType(source);
    return config;
}

TEST_F(LevelsConfigVOTest, TheHigherVersionWinsAndTheServersHasToWait) {
    const struct {
        LevelsSource from;
        int version;
        // afterwards
        int savedVersion, lastLevel;
        LevelsSource fileIn, allIn;
        bool isMarked, waits;
    } cases[] = {{LOCAL_CONFIG_ID, 36, 36, 20, LOCAL_CONFIG_ID, LOCAL_CONFIG_ID, false, false},
                 {LOCAL_CONFIG_ID, 35, 35, 20, LOCAL_CONFIG_ID, CACHE_CONFIG_ID, true, false},
                 {LOCAL_CONFIG_ID, 34, 35, 10, CACHE_CONFIG_ID, CACHE_CONFIG_ID, false, false},
                 {PARSE_CONFIG_ID, 36, 35, 10, CACHE_CONFIG_ID, PARSE_CONFIG_ID, false, true},
                 {PARSE_CONFIG_ID, 35, 35, 20, CACHE_CONFIG_ID, CACHE_CONFIG_ID, false, false}};
    for (const auto& row : cases)
        game.play([&] {
            SCOPED_TRACE(join("source ", +row.from, ", version ", row.version));
            LevelsConfigVO saved = configOf(CACHE_CONFIG_ID, {group(35, 10)});
            EXPECT_EQ(saved.merge(configOf(row.from, {group(row.version, 20)}), row.from), row.version > 35);
            saved = LevelsConfigVO::parseFromObject(toValue(saved));
            const LevelsGroupVO& merged = saved.level_packs.at(0);
            EXPECT_EQ(std::tie(merged.version, merged.group[0].lvlTo, merged.group[0].configSourceId,
                               saved.configSourceId, merged.needUpdate),
                      std::tie(row.savedVersion, row.lastLevel, row.fileIn, row.allIn, row.isMarked));
            EXPECT_EQ(saved.hasWaitingGroups(), row.waits);
        });
}

TEST_F(LevelsConfigVOTest, TheShippedOneFindsTheFileOfEachLevel) {
    game.start();
    const auto fileOf = [&](const char* pack, int level) {
        return game.play([&] {
            const auto* file = app()->levelsManager->configGetter()->config().fileOf(pack, level);
            return file ? file->fullFilePath() : "";
        });
    };
    EXPECT_EQ(fileOf("MLP", 0), "assets/levels/mlp/level_mlp_0.json");
    EXPECT_EQ(fileOf("MLP", 1000), "assets/levels/mlp/level_mlp_0.json");
    EXPECT_EQ(fileOf("MLP", 4001), "assets/levels/mlp/level_mlp_4.json");
    EXPECT_EQ(fileOf("MLP", 12300), "assets/levels/mlp/level_mlp_12.json");
    EXPECT_EQ(fileOf("MLP", 12301), "");
    EXPECT_EQ(fileOf("TravelLevels_LP", 25), "assets/levels/travel_0.json");
    EXPECT_EQ(fileOf("GrinchLevels_LP", 46), "");
}

}  // namespace
}  // namespace game
