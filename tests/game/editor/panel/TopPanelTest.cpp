#include "game/board/GameLocation.h"
#include "game/play/LevelScreen.h"
#include "tests/game/editor/EditorTest.h"

namespace game {
namespace {

using testing::ElementsAre;

class TopPanelTest : public EditorTest {
protected:
    static constexpr const char* FIELD =
        "level 7 moves 9 colours 1 2 3 4 5 goals 1:20\n oooooo\n ooIooo\n ooo1oo ......\n oooooo ......\n "
        "oooooo";

    void tap(std::string_view button) {
        game->tap(button);
        game.wait(0.2);
    }
};

TEST_F(TopPanelTest, NumbersKeepToTheirLimits) {
    open(FIELD);
    const auto type = [&](const char* field, const char* text) {
        tap(join("type ", field));
        game.device.prompt->answer("OK", text);
        game.wait(0.2);
    };
    type("Diff", "99");
    tap("Diff +");
    EXPECT_EQ(level().name, 10);
    type("Level Num", "-3");
    tap("Level Num -");
    EXPECT_EQ(level().num, 0);
    EXPECT_EQ(game.play([] { return appData()->editorLevelNum; }), 0);
    for (int i = 0; i < 10; ++i) tap("moves -");
    EXPECT_EQ(level().moves, 1);
}

TEST_F(TopPanelTest, AnUnknownPackKeepsItsLevelUntilTheDesignerMovesIt) {
    game.play([] {
        auto level = std::make_shared<LevelData>(levels::readLevel(FIELD));
        level->levelPackId = 12;
        editorApp()->open({level, {}});
    });
    screen = game.show<EditorScreen>();
    EXPECT_TRUE(game->sees("12") && game->sees("------"));
    EXPECT_EQ(game.play([] { return editorApp()->draft.levelPackId; }), 12);
    tap("Pack +");
    EXPECT_EQ(game.play([] { return editorApp()->draft.levelPackId; }), 0);
}

TEST_F(TopPanelTest, ALevelIsTriedOutAndPaintedOn) {
    open(FIELD);
    use(Palette::BACK, 0, {0, 0});
    tap("play");
    game.wait(1);
    game.play([] {
        ASSERT_TRUE(LevelScreen::current());
        EXPECT_EQ(loc()->moves->leftMoves(), 9);
        EXPECT_FALSE(loc()->backMatrix.hasValue({0, 0}));
        EXPECT_EQ(loc()->tileMatrix.getValue({1, 2})->tileNum, TileCandle);
    });
    const std::string before = text();
    screen = game.show<EditorScreen>();
    isNow(before);
}

TEST_F(TopPanelTest, WhatIsMissingIsToldAndNothingHappens) {
    screen = game.show<EditorScreen>();
    for (const char* button : {"play", "save"}) {
        tap(button);
        EXPECT_TRUE(game->sees("- Add task now 0"));
        game.wait(0.5);
        tap("OK");
        EXPECT_FALSE(game->sees("Found errors:"));
    }
    EXPECT_EQ(game.play([] { return editorApp()->draft.id; }), -1);
}

TEST_F(TopPanelTest, ProductionsLevelsAreSavedWithThePasswordOnly) {
    game.play([] { appData()->personName = "production"; });
    open(FIELD);
    const auto enter = [&](const char* password) {
        tap("save");
        game.wait(1);
        game.play([&] { game.device.app->typed.dispatch(password); });
        tap("ok_blue_icon_btn");
        game.wait(1);
    };
    int saves = 0;
    game.play([&] { appData()->savedLevelEvent.addListener(always([&] { ++saves; })); });
    enter("1234");
    EXPECT_TRUE(game->sees("Wrong password"));
    game->pressBack();
    game.wait(1);
    EXPECT_EQ(saves, 0);
    enter("0000");
    game.wait(1);
    EXPECT_EQ(saves, 1);
}

TEST_F(TopPanelTest, SaveAsChoosesTheTestGroupAndTheSameLevelIsSaved) {
    open(FIELD);
    tap("save As");
    game.wait(1);
    tap("C");
    tap("Save");
    game.wait(2);
    EXPECT_EQ(level().abTest, 3);
    EXPECT_TRUE(game->sees("Test Group: 3"));
}

}  // namespace
}  // namespace game
