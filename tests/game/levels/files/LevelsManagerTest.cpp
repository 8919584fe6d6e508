#include "game/app/Config.h"
#include "tests/game/events/common/SomeOwnLevels.h"
#include "tests/game/levels/LevelsTest.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class LevelsManagerTest : public LevelsTest {
protected:
    static constexpr int SHIPPED = 11, NEWER = 22, NEWEST = 33;  // moves
    static constexpr std::string_view SERVER = "https://files.example/";

    void start() {
        ship("config", shippedConfig);
        ship("main", shippedFile);
        game.device.http->server =
            [this](const platform::Request& request) -> std::optional<platform::Reply> {
            if (!request.url.starts_with(join(SERVER, "levels/"))) return std::nullopt;
            const std::string name = asked.emplace_back(request.url.substr(SERVER.size() + 7));
            return served.contains(name) ? platform::Reply{200, served[name]} : platform::Reply{404};
        };
        game.play([] { Config::CONFIG().staticFilesUrl = SERVER; });
        if (!std::exchange(_isLaunched, true)) game.launch();
        game.wait(6);
    }
    void restart() {
        asked.clear();
        game.killAndLaunch();
        start();
    }
    void serve(int version, std::string file) {
        served = {{"config.json", configFile({group(version, 2)})}, {"main.json", std::move(file)}};
    }
    LevelsManager::State state() {
        return game.play([] { return app()->levelsManager->state(); });
    }
    std::optional<std::string> cached(const char* path = "levels/main.json") {
        return game.device.files->read(platform::Root::STORAGE, path);
    }

    std::string shippedConfig = configFile({group(1)}), shippedFile = packFile(SHIPPED);
    std::map<std::string, std::string> served;
    std::vector<std::string> asked;

private:
    bool _isLaunched = false;
};

TEST_F(LevelsManagerTest, LevelsAreThereBeforeThePolicyIsAcceptedAndTheServerIsNotAsked) {
    game.hasAcceptedPolicy = false;
    serve(2, packFile(NEWER));
    start();
    EXPECT_EQ(movesOf(2), SHIPPED);
    EXPECT_TRUE(asked.empty());
    EXPECT_THAT(
        [&] { game->inGame([] { app()->levelsManager->fetchConfigs(); }); },
        testing::ThrowsMessage<Error>("Warning: can`t change state from (START_FETCH) to (START_FETCH)"));
    game.acceptPolicy();
    game.wait(1);
    EXPECT_EQ(movesOf(2), NEWER);
}

TEST_F(LevelsManagerTest, NewerLevelsAreDownloadedOnceAndPlayedFromThenOn) {
    serve(2, " " + packFile(NEWER) + "\n");
    start();
    EXPECT_EQ(state(), LevelsManager::SUCCESS_LOAD_TO_MEM);
    EXPECT_EQ(cached(), packFile(NEWER));
    EXPECT_EQ(movesOf(1), NEWER);
    restart();
    EXPECT_THAT(asked, ElementsAre("config.json"));
    EXPECT_EQ(movesOf(1), NEWER);
    served.clear();
    restart();
    EXPECT_EQ(movesOf(1), NEWER) << "Also without the server";
}

TEST_F(LevelsManagerTest, ADownloadThatIsBrokenOrCantBeWrittenLosesNoCachedLevel) {
    serve(2, packFile(NEWER));
    start();
    const std::vector<std::string> files = {
        packFile(NEWEST).substr(0, 90),
        R"({"error":1})",
        R"({"MLP":[]})",
        R"({"MLP":7})",
        packFile(-1),
        packFile(0),
        replaceAll(packFile(NEWEST), "[[1,9]]", "[]"),  // no goals
        packFile(NEWEST).substr(0, packFile(NEWEST).find(",{\"m\"")) + "]}"};
    for (const std::string& broken : files) {
        serve(3, broken);
        restart();
        EXPECT_EQ(std::ranges::count(asked, "main.json"), 4);
        EXPECT_THAT(game.takeErrors(), ElementsAre(HasSubstr("Save to cache failed ERROR")));
        EXPECT_EQ(movesOf(1), NEWER);
    }
    serve(3, packFile(NEWEST));
    game.killAndLaunch();
    game.device.files->isReadOnly = true;
    start();
    EXPECT_THAT(game.takeErrors(), testing::Contains(HasSubstr("Save to cache failed ERROR")));
    EXPECT_EQ(movesOf(1), NEWER);
    restart();
    EXPECT_EQ(movesOf(1), NEWEST);
}

TEST_F(LevelsManagerTest, WhereTheServersListOrFileLacksALevelTheShippedOneServes) {
    served = {
        {"config.json",
         configFile({Value::record(
             {{"id", 0},
              {"name", "MLP"},
              {"version", 2},
              {"group",
               Value::List{Value::record(
                   {{"lvlFrom", 2}, {"lvlTo", 2}, {"levelPack", "MLP"}, {"path", "levels/main.json"}})}}})})},
        {"main.json", packFile(NEWER)}};
    start();
    EXPECT_EQ(movesOf(1), SHIPPED);
    EXPECT_EQ(movesOf(2), NEWER);
    // An older version of the game has let it in.
    game.device.files->write("levels/main.json", R"({"MLP":[]})");
    game.killAndLaunch();
    start();
    EXPECT_EQ(movesOf(2), SHIPPED);
}

TEST_F(LevelsManagerTest, ALostOrDamagedCacheIsFetchedAgainAndShippedLevelsServeMeanwhile) {
    serve(2, packFile(NEWER));
    start();
    game.device.files->remove("levels/main.json");
    restart();
    EXPECT_EQ(cached(), packFile(NEWER));
    game.device.files->write("levels/main.json", "{\"MLP\":[");
    restart();
    EXPECT_EQ(movesOf(1), SHIPPED);
    restart();
    EXPECT_EQ(movesOf(1), NEWER);
}

TEST_F(LevelsManagerTest, ANewGroupOnTheServerMovesNoOtherFiles) {
    const auto travel = [](int version) { return group(version, 2, "JPN", "levels/travel.json"); };
    shippedConfig = configFile({group(1), travel(1)});
    serve(2, packFile(NEWER));
    start();
    shippedConfig = configFile({group(1), travel(2)});  // the game was updated
    served["config.json"] = configFile({group(2), travel(2), group(1, 2, "EGY", "levels/egypt.json")});
    restart();
    EXPECT_EQ(movesOf(1), NEWER);
}

TEST_F(LevelsManagerTest, TheServerCantWriteOutsideTheLevelsFolder) {
    for (const char* path :
         {"levels/../stolen.json", "/stolen.json", "stolen.json", "https://x/stolen.json"}) {
        served = {{"config.json", configFile({group(2, 9, "MLP", path)})}};
        restart();
        EXPECT_THAT(asked, ElementsAre("config.json")) << path;
        EXPECT_THAT(game.takeErrors(), ElementsAre(HasSubstr("Save to cache failed ERROR")));
        EXPECT_EQ(movesOf(1), SHIPPED);
    }
}

TEST_F(LevelsManagerTest, ABrokenConfigurationChangesNothing) {
    for (const char* config :
         {"{\"level_packs\":[", "{}", "[]", R"({"level_packs":[7,{"id":"x","group":3}]})",
          R"({"level_packs":[{"id":0,"version":2}]})",
          R"({"level_packs":[{"id":0,"version":1,"group":[{"lvlTo":"all"}]}]})"}) {
        served = {{"config.json", config}};
        restart();
        EXPECT_EQ(state(), LevelsManager::SUCCESS_LOAD_TO_MEM) << config;
        EXPECT_EQ(movesOf(1), SHIPPED);
    }
}

TEST_F(LevelsManagerTest, ASavedListThatCantBeUsedGivesWayToTheShippedOne) {
    const Value list =
        Value::record({{"level_packs", Value::List{group(5)}}, {"configSourceId", +APPDATA_CONFIG_ID}});
    game.device.files->put(
        platform::Root::STORAGE, "stores/kvl.json",
        toJson(Value::record({{"wasPlay", true}, {"levelsConfig", list}}), JsonForm::EXACT));
    start();
    EXPECT_EQ(state(), LevelsManager::SUCCESS_LOAD_TO_MEM);
    EXPECT_EQ(movesOf(2), SHIPPED);
}

TEST_F(LevelsManagerTest, WithoutAnyConfigurationItAsksUntilTheServerHasOne) {
    shippedConfig = "";
    start();
    EXPECT_GE(asked.size(), 4u);
    EXPECT_EQ(ask(1).error.code, MemoryLoaderError::FAILED_LOAD_TO_MEMORY);
    serve(1, packFile(NEWER));
    game.wait(2);
    EXPECT_EQ(movesOf(1), NEWER);
}

TEST_F(LevelsManagerTest, ErrorsTellWhatIsMissing) {
    shippedFile = R"({"MLP":[{"n":1,"c":{"c":[1,2,3],"et":[],"tm":[[4],[]]}}],"Other":[]})";
    start();
    const MemoryLoaderError broken = ask(1).error, missing = ask(2).error, beyond = ask(10).error;
    EXPECT_EQ(broken.code, MemoryLoaderError::CANT_FIND_LEVEL);
    EXPECT_THAT(broken.message, HasSubstr("\"tm\""));
    EXPECT_EQ(missing.message, "Level data == null");
    EXPECT_THAT(missing.actualPackNames, ElementsAre("MLP", "Other"));
    EXPECT_EQ(beyond.code, MemoryLoaderError::FAILED_LOAD_TO_MEMORY);
    EXPECT_EQ(beyond.expectedLevelNum, 10);
}

TEST_F(LevelsManagerTest, EachOfTwoRequestsGetsItsOwnLevelAlsoFromAGroupThatOnlyTheServerHas) {
    served = {{"config.json", configFile({group(1), group(1, 2, "JPN", "levels/travel.json")})},
              {"travel.json", packFile(NEWER, "JPN")}};
    start();
    std::vector<std::string> answers;
    const auto note = always([&](const LevelAnswer& answer) {
        answers.push_back(join(answer.level->levelPackName, answer.level->num));
    });
    game.play([&] {
        addEvent(withLevels({GameMode::TRAVEL_EVENT}, [](OwnLevels& levels) {
            levels.pack = [] { return std::string("JPN"); };
            levels.offset = [] { return 1; };
        }));
        GameMode::set(GameMode::TRAVEL_EVENT);
        app()->levelDataProvider->loadLevelDataByPreLevel(1, note);
        GameMode::set(GameMode::NORMAL);
        app()->levelDataProvider->loadLevelDataByPreLevel(1, note);
        EXPECT_THROW(app()->levelDataProvider->getLevelDataByNum(1), Error);
    });
    game.wait(1);
    EXPECT_THAT(answers, ElementsAre("JPN2", "MLP1"));
    game.play([] {
        EXPECT_EQ(app()->levelDataProvider->getLevelDataByNum(1)->moves, SHIPPED);
        EXPECT_THROW(app()->levelDataProvider->getLevelDataByNum(2), Error);
    });
    restart();
    EXPECT_EQ(cached("levels/travel.json"), packFile(NEWER, "JPN"));
}

}  // namespace
}  // namespace game
