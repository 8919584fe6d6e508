/*
 * Drives the whole program through taps on named buttons and through the doors of EditorDoors,
 * from the first start to a restart. The draft's XML serves as the measure: it is taken before the
 * program is killed and compared with what the editor shows after the next launch. Further on,
 * malformed documents are put straight into the database, and the editor has to open them within
 * its size limits and list their errors on play.
 */
#include "game/board/GameLocation.h"
#include "game/cheats/EditorDoors.h"
#include "game/editor/format/XMLtoLevelDataParser.h"
#include "tests/game/editor/EditorTest.h"

namespace game {
namespace {

class WholeRoadTest : public testing::Test {
protected:
    void SetUp() override {
        game.start();
        game.settle();
    }

    void tap(std::string_view button) {
        game->tap(button);
        game.wait(1);
    }
    // The door is a pointer to a member that holds a function, so it is looked up in the
    // EditorDoors in force at the time of the call.
    void go(std::function<void()> EditorDoors::*door) {
        game.play([&] { (EditorDoors::get().*door)(); });
        game.wait(2);
    }
    // Chooses the tool, then taps the cell's centre converted to stage coordinates, which keeps
    // the tests independent of where the board lies. The editor has to be the current screen, as
    // the result of the cast is used directly.
    void paint(std::string_view tool, Cell cell) {
        game->tap(tool);
        game->tap(game.play([&] {
            auto* screen = dynamic_cast<EditorScreen*>(app()->screenManager->currentScreen.get());
            return screen->board()->layers->tile->localToGlobal(centerOf(cell));
        }));
    }
    std::string document() {
        return game.play([] { return XMLtoLevelDataParser::traceEditorMatrix(*editorApp()->draft.level); });
    }

    TestGame game;
};

/// By mouse, from a fresh machine.
TEST_F(WholeRoadTest, ALevelIsDrawnTriedOutChangedSavedAndFoundAgain) {
    go(&EditorDoors::browser);
    // The browser asks for an account first; New Lvl comes after one has been picked and
    // confirmed.
    tap("clara");
    tap("save");
    game.wait(1);
    tap("New Lvl");
    tap("rows +");
    paint("backgrounds 5", {1, 1});
    paint("fixed elements 3", {1, 2});
    paint("locks 2", {2, 3});
    paint("boosters 1", {3, 3});
    paint("gifts 1", {1, 1});
    paint("other elements 2", {4, 4});
    tap("task");
    tap("goal 1 +");
    // A tap beside the task dialog closes it, so that the next button can be reached.
    game->tap(Point{20, 1300});
    game.wait(1);
    tap("play");
    game.wait(1);
    game.play([] {
        // A failed ASSERT leaves just this lambda, but that is enough to keep the next line from
        // using a null location.
        ASSERT_TRUE(loc());
        EXPECT_EQ(loc()->tileMatrix.getValue({4, 4})->tileNum, TileCandle);
    });

    go(&EditorDoors::editLevel);
    tap("moves +");
    tap("save");
    tap("levels");
    // Taken after the second save, so it includes the move added once the level had been tried
    // out.
    const std::string saved = document();
    // With the running program gone, the document compared below has to come from storage.
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.settle();
    go(&EditorDoors::browser);
    tap("level 1");
    tap("edit");
    EXPECT_EQ(document(), saved);
    EXPECT_NE(saved.find("moveCount=\"26\""), std::string::npos) << saved;
}

TEST_F(WholeRoadTest, WhatNobodyHasSavedOutlivesTheProgram) {
    game.play([] { appData()->personName = "anna"; });
    go(&EditorDoors::newLevel);
    tap("task");
    tap("goal 1 +");
    game->tap(Point{20, 1300});
    game.wait(1);
    tap("save");
    // Painted after the save, so this candle is the change that exists only in the draft when the
    // program is killed.
    paint("other elements 2", {4, 4});
    // Leaves time for the draft to be kept without a tap on save.
    game.wait(4);
    const std::string painted = document();
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.settle();
    EXPECT_TRUE(game.play([] { return EditorDoors::get().hasDraft(); }));
    go(&EditorDoors::editLevel);
    EXPECT_EQ(document(), painted);
    go(&EditorDoors::newLevel);
    EXPECT_TRUE(game->sees("aren't saved"));
    // Cancel keeps the restored draft, and the save that follows is therefore its own and not that
    // of a new level.
    tap("Cancel");
    tap("save");
    EXPECT_EQ(game.play([] { return editorApp()->draft.id; }), 1);
}

/// As a server may have them from anybody.
TEST_F(WholeRoadTest, BrokenLevelsOpenAndAreMended) {
    std::string large = "<level num=\"4\" colors=\"1\">";
    // Each row has one more trailing comma than the row before: row 0 has four values, row 39 the
    // same four and 39 empty ones. Both sides thus exceed the limit, and the rows differ in
    // length.
    for (int row = 0; row < 40; ++row) large += "<row>4,1e30,99,-7" + std::string(row, ',') + "</row>";
    const std::string documents[] = {
        "<level/>", "<level num=\"2\"><row>4</row><row/><row>x</row></level>",
        "<level num=\"3\" colors=\"1,2,3\"><row>4,4,4,4</row><tile type=\"sock3\" i=\"3\" j=\"3\"/>"
        "<tile type=\"Garland_rope_p2\" i=\"0\" j=\"0\"/><tile type=\"pie_el2\" i=\"-1\" "
        "j=\"1e30\"/></level>",
        large + "<tile type=\"gift\" i=\"8\" j=\"8\" colorNum=\"3\"/></level>"};
    game.play([&] {
        appData()->personName = "anna";
        std::vector<StoredLevel> levels;
        for (const std::string& text : documents) {
            LevelData data;
            // The record gets a number of its own, whatever the document says, and the XML is
            // stored beside it as it stands.
            data.num = static_cast<int>(levels.size()) + 1;
            data.author = "anna";
            data.id = -1;
            levels.push_back({std::make_shared<const LevelData>(data), parseXml(text).value()});
        }
        editorApp()->dataBaseManager->saveManyLevelsToDB(levels, {});
    });
    game.wait(1);
    // The first document has no num and its card reads level 0, although its record was given 1.
    for (const char* level : {"level 0", "level 2", "level 3", "level 4"}) {
        SCOPED_TRACE(level);
        go(&EditorDoors::browser);
        tap(level);
        tap("edit");
        game.play([] {
            const EditingLevelData& draft = *editorApp()->draft.level;
            EXPECT_GE(std::min(draft.rowCount(), draft.colCount()), EditorLocation::MIN_SIDE);
            EXPECT_LE(std::max(draft.rowCount(), draft.colCount()), EditorLocation::MAX_SIDE);
        });
        // The errors have to show on both ways to a game: from the editor here, and from the card
        // below.
        tap("play");
        EXPECT_TRUE(game->sees("Found errors:"));
        go(&EditorDoors::browser);
        tap(level);
        tap("play");
        EXPECT_TRUE(game->sees("Found errors:"));
    }
}

}  // namespace
}  // namespace game
