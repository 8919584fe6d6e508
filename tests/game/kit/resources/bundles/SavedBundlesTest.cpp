#include "game/kit/resources/bundles/AssetBundleLocalDataManager.h"
#include "tests/game/app/SavedGame.h"

namespace game {
namespace {

class SavedBundlesTest : public SavedGame {};

TEST_F(SavedBundlesTest, AreReadFromAnOlderGamesForm) {
    const Value published =
        *parseJson(R"({"bundles": [{"name": "a", "assets": [{"version": 7}]}, {"name": "b"},
                                                       {"name": "c", "assets": [{}]}]})");
    putSave(Value::record({{"wasPlay", true}, {"assetBundlesData", Value::record({{"config", published}})}}));
    start();
    play([this] { data->write(); });
    const Value bundles = saved("assetBundlesData")["bundleConfigs"];
    ASSERT_EQ(bundles.list().size(), 2);
    EXPECT_EQ(bundles[0]["assets"][0]["version"], Value(7));
    EXPECT_EQ(bundles[1]["name"], Value("c"));
}

TEST_F(SavedBundlesTest, AreLeftOutWhenANameLeadsOutOfTheirFolder) {
    const Value slice = *parseJson(R"({"bundleConfigs": [
        {"name": "", "assets": [{}]}, {"name": "../stores", "assets": [{}]}, {"name": "fine", "assets": [{}]},
        {"name": "a", "assets": [{"resources": [{"path": "a.zip", "files": ["../../b"]}]}]}]})");
    putSave(Value::record({{"wasPlay", true}, {"assetBundlesData", slice}}));
    start();
    play([] {
        EXPECT_THAT(AssetBundleLocalDataManager::getInstance()->localData().bundleConfigs,
                    testing::ElementsAre(testing::Field(&BundleConfig::name, "fine")));
    });
}

}  // namespace
}  // namespace game
