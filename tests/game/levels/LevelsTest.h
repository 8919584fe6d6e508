/*
 * Builds small level packs in memory and asks the game for levels out of them. A test ships a
 * configuration, which names the files by range and pack, and the files themselves, then starts
 * the game and asks for a level by number. Both levels of a file have the same number of moves, so
 * the moves tell which file answered.
 */
#pragma once
#include <gmock/gmock.h>

#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/levels/LevelDataProvider.h"
#include "game/levels/files/LevelsManager.h"
#include "tests/support/TestGame.h"

namespace game {

/// A game with small level files of the test's own, whose levels are told apart by their moves.
class LevelsTest : public testing::Test {
protected:
    /// Levels 1 and 2 of a pack.
    static std::string packFile(int moves, std::string_view pack = "MLP") {
        const std::string rest =
            join(R"("m":)", moves,
                 R"(,"c":{"c":[1,2,3,4],"et":[[1,9]],"tm":[[4,4,4,4],[4,4,4,4],[4,4,4,4],[4,4,4,4]]})");
        // The number comes first in one level and last in the other, so reading can't depend on
        // the order of keys.
        return join("{\"", pack, R"(":[{"n":1,)", rest, "},{", rest, R"(,"n":2}]})");
    }
    /// One with a single file.
    static Value group(int version, int lastLevel = 9, std::string_view pack = "MLP",
                       std::string_view path = "levels/main.json") {
        // The range runs to 9 by default while packFile writes just levels 1 and 2. Asking for 3
        // therefore finds the file but no level in it.
        const Value file =
            Value::record({{"lvlFrom", 0}, {"lvlTo", lastLevel}, {"levelPack", pack}, {"path", path}});
        return Value::record({{"id", pack == "MLP" ? 0 : 1},
                              {"name", pack},
                              {"version", version},
                              {"group", Value::List{file}}});
    }
    static std::string configFile(Value::List groups) {
        return toJson(Value::record({{"level_packs", std::move(groups)}}));
    }

    void ship(std::string_view name, std::string text) {
        game.device.files->put(platform::Root::INSTALL, join("assets/levels/", name, ".json").c_str(),
                               std::move(text));
    }

    LevelAnswer ask(int levelNum) {
        std::vector<LevelAnswer> answers;
        game.play([&] {
            app()->levelDataProvider->loadLevelDataByPreLevel(
                levelNum, always([&](const LevelAnswer& answer) { answers.push_back(answer); }));
        });
        // The answer may come later than the call, so time passes before the count is checked. Two
        // answers fail the test as well as none, and at(0) throws on an empty list instead of
        // reading past it.
        game.wait(1);
        EXPECT_EQ(answers.size(), 1u);
        return answers.at(0);
    }
    /// 0 when it can't be had.
    int movesOf(int levelNum) {
        const LevelAnswer answer = ask(levelNum);
        return answer.level ? answer.level->moves : 0;
    }

    TestGame game;
};

}  // namespace game
