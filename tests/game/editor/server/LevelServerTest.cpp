#include <gmock/gmock.h>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/editor/server/EditorApplication.h"
#include "game/editor/server/StandInLevelServer.h"
#include "tests/support/TestGame.h"
#include "tools/levels/LevelText.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

constexpr double LONGEST_ANSWER = 19;  // seconds, the server's silence and the notice included

class LevelServerTest : public testing::Test {
protected:
    void SetUp() override {
        game.start();
        game.settle();
        game.play([this] {
            appData()->personName = "anna";
            appData()->savedLevelEvent.addListener(
                on(app(), [this](Object*, const std::string& result) { told.push_back(result); }));
        });
    }

    /// On the editor's board lies a new level.
    void draw(std::string_view text = "level 3 goals 1:9\n oooo\n oooo") {
        game.play([&] {
            EditingLevelData* level = make<EditingLevelData>();
            static_cast<LevelData&>(*level) = levels::readLevel(text);
            editorApp()->draft = {level};
        });
    }
    void save() {
        game.play([] { editorApp()->dataBaseManager->saveLevelToDB(); });
    }
    void waitForAnswer() { game.wait(LONGEST_ANSWER); }
    int draftId() {
        return game.play([] { return editorApp()->draft.id; });
    }

    LoadedLevels load(const std::string& account, int page = 1) {
        const auto answer = std::make_shared<LoadedLevels>();
        game.play([&] {
            appData()->personName = account;
            editorApp()->levelsLoader->loadPage(
                page, always([answer](const LoadedLevels& loaded) { *answer = loaded; }));
        });
        waitForAnswer();
        return *answer;
    }
    std::vector<int> idsOf(const std::string& account) {
        std::vector<int> ids;
        for (const StoredLevel& level : load(account).levels) ids.push_back(level.level->id);
        return ids;
    }

    TestGame game;
    platform::FakeBackend& server = *game.device.backend;
    std::vector<std::string> told;  // to the designer, of each save
};

/// In each of these ways a request can be lost.
struct Loss {
    const char* name;
    std::function<void(platform::FakeBackend&)> begin;
    bool isStored;  // all the same
};
const Loss LOSSES[] = {
    {"no answer", [](auto& server) { server.isSilent = true; }, false},
    {"a late answer", [](auto& server) { server.delayMilliseconds = 60'000; }, true},
    {"a lost answer", [](auto& server) { server.isForgetful = true; }, true},
    {"a refusal",
     [](auto& server) {
         server.answerForm = [](const auto&) {
             return platform::Reply{200, R"(<reply status="error" msg="Device is undefined!"/>)"};
         };
     },
     false},
    {"no XML",
     [](auto& server) { server.answerForm = [](const auto&) { return platform::Reply{200, "Sorry <"}; }; },
     false},
};

void recover(platform::FakeBackend& server) {
    server.isSilent = server.isForgetful = false;
    server.delayMilliseconds = 0;
}

TEST_F(LevelServerTest, ASaveThatIsLostIsToldAndTheNextOneStoresTheLevelOnce) {
    for (const Loss& loss : LOSSES) {
        SCOPED_TRACE(loss.name);
        const size_t before = idsOf("anna").size();
        draw();
        told.clear();
        const auto working = server.answerForm;
        loss.begin(server);
        save();
        waitForAnswer();
        EXPECT_THAT(told, ElementsAre(testing::StartsWith("error: ")));
        EXPECT_FALSE(game.play([] { return appData()->savingProcess; }));
        EXPECT_EQ(draftId(), -1);
        recover(server);
        server.answerForm = working;
        save();
        waitForAnswer();
        EXPECT_THAT(told, ElementsAre(testing::_, testing::StartsWith("success: ")));
        const std::vector<int> ids = idsOf("anna");
        EXPECT_THAT(ids, SizeIs(before + 1));
        EXPECT_THAT(ids, testing::Contains(draftId()));
    }
}

TEST_F(LevelServerTest, EachOtherRequestIsAnsweredOnceHoweverItIsLost) {
    draw();
    save();
    waitForAnswer();
    const int id = draftId();
    for (const Loss& loss : LOSSES) {
        SCOPED_TRACE(loss.name);
        const auto working = server.answerForm;
        std::vector<std::string> problems;
        const auto note = [&](const std::string& problem) { problems.push_back(problem); };
        const auto noteLevels = [&](const LoadedLevels& loaded) { note(loaded.problem); };
        loss.begin(server);
        game.play([&] {
            LevelsLoader& loader = *editorApp()->levelsLoader;
            loader.getLevelPacks(
                always([&](const std::vector<LevelPackData>& packs, const std::string& problem) {
                    EXPECT_EQ(packs.at(0).name, "Main");
                    note(problem);
                }));
            loader.loadLevel(id, always(noteLevels));
            editorApp()->dataBaseManager->removeLevelFromDB(999, always(note));
        });
        waitForAnswer();
        game.play([&] { editorApp()->levelsLoader->loadPage(1, always(noteLevels)); });
        waitForAnswer();
        EXPECT_THAT(problems, SizeIs(4));
        EXPECT_THAT(problems, testing::Each(testing::Not(IsEmpty())));
        recover(server);
        server.answerForm = working;
    }
    EXPECT_THAT(idsOf("anna"), ElementsAre(id));
}

TEST_F(LevelServerTest, WhatWasChangedWhileASaveIsUnderWayIsSavedAfterwards) {
    const auto posts = std::make_shared<int>();
    server.answerForm = [posts, working = server.answerForm](const auto& form) {
        ++*posts;
        return working(form);
    };
    draw();
    save();
    save();  // unchanged
    waitForAnswer();
    EXPECT_EQ(*posts, 1);
    save();
    game.play([] { editorApp()->draft.level->moves = 44; });
    save();
    waitForAnswer();
    EXPECT_EQ(*posts, 3);
    EXPECT_EQ(load("anna").levels[0].level->moves, 44);
    EXPECT_THAT(idsOf("anna"), SizeIs(1));
    game.play([] { editorApp()->draft.id = -1; });  // as a new level it is another one
    save();
    waitForAnswer();
    EXPECT_THAT(idsOf("anna"), SizeIs(2));
}

TEST_F(LevelServerTest, ALevelThatIsSavedDuringTheSaveOfAnotherWaitsForItsTurn) {
    server.delayMilliseconds = 3000;
    for (const int num : {1, 2, 3}) {
        draw(join("level ", num, " goals 1:9\n oooo"));
        save();
    }
    waitForAnswer();
    recover(server);
    EXPECT_EQ(draftId(), 3);
    EXPECT_THAT(idsOf("anna"), ElementsAre(1, 2, 3));
}

TEST_F(LevelServerTest, TheDraftFollowsItsLevelToAnotherAccountAndOutlivesIt) {
    draw();
    save();
    waitForAnswer();
    const int id = draftId();
    const StoredLevel level = load("anna").levels.at(0);
    LevelData moved = *level.level;
    moved.author = "ben";
    moved.levelPackId = 24;
    game.play([&] {
        editorApp()->dataBaseManager->saveManyLevelsToDB(
            {{std::make_shared<const LevelData>(moved), level.received}}, {});
    });
    waitForAnswer();
    game.play([] {
        appData()->personName = "ben";
        editorApp()->selectedLevelPackId = 24;
    });
    save();
    waitForAnswer();
    EXPECT_THAT(idsOf("ben"), ElementsAre(id));

    game.play([&] { editorApp()->dataBaseManager->removeLevelFromDB(id, {}); });
    waitForAnswer();
    save();
    waitForAnswer();
    EXPECT_THAT(idsOf("ben"), ElementsAre(id + 1));
}

TEST_F(LevelServerTest, AnAnswerNeverGivesItsNumberToALevelThatWasOpenedMeanwhile) {
    draw("level 1 goals 1:9\n oooo");
    save();
    waitForAnswer();
    const LoadedLevels stored = load("anna");
    draw("level 2 goals 1:9\n oooo");
    save();
    game.play([&] { editorApp()->open(stored.levels[0]); });
    const int first = draftId();
    waitForAnswer();
    EXPECT_EQ(draftId(), first);
    game.play([] { appData()->personName = "ben"; });  // the level stays anna's
    save();
    waitForAnswer();
    EXPECT_THAT(idsOf("ben"), ElementsAre(draftId()));
    EXPECT_THAT(idsOf("anna"), ElementsAre(first, first + 1));
}

TEST_F(LevelServerTest, LevelsAreCopiedAndMovedWithAllThatTheEditorDoesntKnow) {
    draw();
    save();
    waitForAnswer();
    StoredLevel level = load("anna").levels.at(0);
    const int id = level.level->id;
    level.received.attributes.emplace_back("mood", "merry & \"bright\"");
    const auto saveAs = [&](const char* account, int newId) {
        LevelData data = *level.level;
        data.author = account;
        data.id = newId;
        const auto problems = std::make_shared<std::vector<std::string>>(1, "no answer");
        game.play([&] {
            editorApp()->dataBaseManager->saveManyLevelsToDB(
                {{std::make_shared<const LevelData>(data), level.received}},
                always([problems](const std::vector<std::string>& all) { *problems = all; }));
        });
        waitForAnswer();
        return *problems;
    };
    EXPECT_THAT(saveAs("ben", -1), IsEmpty());
    const StoredLevel copy = load("ben").levels.at(0);
    EXPECT_EQ(copy.received.attribute("mood"), "merry & \"bright\"");
    game.play([&] { editorApp()->open(copy); });
    save();
    waitForAnswer();
    EXPECT_EQ(toXml(load("ben").levels.at(0).received), toXml(copy.received));
    EXPECT_THAT(idsOf("anna"), ElementsAre(id));
    EXPECT_THAT(saveAs("clara", id), IsEmpty());
    EXPECT_THAT(idsOf("anna"), IsEmpty());
    EXPECT_THAT(idsOf("clara"), ElementsAre(id));

    server.isForgetful = true;
    EXPECT_THAT(saveAs("david", -1), ElementsAre(testing::StartsWith("Level 3: ")));
    server.isForgetful = false;
    EXPECT_THAT(saveAs("david", -1), IsEmpty());
    EXPECT_THAT(idsOf("david"), SizeIs(1));
    EXPECT_THAT(saveAs("", -1), ElementsAre("Level 3: User is undefined!"));
    EXPECT_THAT(saveAs("emma", 999), ElementsAre("Level 3: There is no such level!"));
}

TEST_F(LevelServerTest, ProductionHasTheLevelsThatShipAndOverThemWhatWasSavedThere) {
    const LoadedLevels last = load("production", 1230);
    EXPECT_EQ(last.allLevelsCount, 12300);
    ASSERT_THAT(last.levels, SizeIs(10));
    EXPECT_EQ(last.levels[9].level->num, 12300);

    game.play([&] {
        editorApp()->open(last.levels[9]);
        editorApp()->draft.level->moves = 77;
    });
    save();
    waitForAnswer();
    game.killAndLaunch();
    game.waitForFirstScreen();
    const LoadedLevels again = load("production", 1230);
    EXPECT_EQ(again.allLevelsCount, 12300);
    EXPECT_EQ(again.levels.at(9).level->moves, 77);
    EXPECT_EQ(again.levels[9].level->id, last.levels[9].level->id);

    game.play([&] { editorApp()->dataBaseManager->removeLevelFromDB(again.levels[9].level->id, {}); });
    waitForAnswer();
    EXPECT_EQ(load("production", 1230).allLevelsCount, 12299);
}

/// The program is ended after so many writes.
TEST_F(LevelServerTest, EachLevelIsOldOrNewWheneverTheProgramEnds) {
    for (int num = 1; num <= 3; ++num) {
        draw(join("level ", num, " moves 10 goals 1:9\n oooo"));
        save();
        waitForAnswer();
    }
    for (int writes = 0; writes <= 3; ++writes) {
        std::vector<StoredLevel> levels = load("anna").levels;
        for (StoredLevel& level : levels)
            for (auto& [name, value] : level.received.attributes)
                if (name == "moveCount") value = std::to_string(20 + writes);
        game.device.files->writesLeft = writes;
        game.play([&] { editorApp()->dataBaseManager->saveManyLevelsToDB(levels, {}); });
        game.wait(1);
        game.takeErrors();
        game.killAndLaunch();
        game.waitForFirstScreen();
        std::vector<int> moves;
        for (const StoredLevel& level : load("anna").levels) moves.push_back(level.level->moves);
        EXPECT_EQ(std::ranges::count(moves, 20 + writes), writes);
        EXPECT_THAT(moves, SizeIs(3));
    }
}

}  // namespace
}  // namespace game
