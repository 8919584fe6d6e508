#pragma once
#include <gmock/gmock.h>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/editor/board/EditorScreen.h"
#include "game/editor/server/EditorApplication.h"
#include "tests/support/TestGame.h"
#include "tools/levels/LevelText.h"

namespace game {

/// A designer at a board, who speaks of cells and of tools.
class EditorTest : public testing::Test {
protected:
    void SetUp() override {
        game.start();
        game.settle();
    }

    void open(std::string_view text) {
        game.play([&] { editorApp()->open({std::make_shared<LevelData>(levels::readLevel(text)), {}}); });
        screen = game.show<EditorScreen>();
    }
    EditorLocation& board() { return *screen->board(); }
    LevelData& level() {
        return *game.play([] { return editorApp()->draft.level; });
    }

    void take(Palette palette, int num) {
        game.play([&] {
            if (screen->tools()->marked() != &Tool::of(palette, num))
                screen->tools()->choose(Tool::of(palette, num));
        });
    }
    Point placeOf(Cell cell) {
        return game.play([&] { return board().layers->tile->localToGlobal(centerOf(cell)); });
    }
    void touch(Cell cell) { game->tap(placeOf(cell)); }
    void use(Palette palette, int num, Cell cell) {
        take(palette, num);
        touch(cell);
    }
    /// The board as text; colours that nobody has fixed are an "o".
    std::string text() {
        return game.play([&] { return levels::toText(levels::Layout(level())); });
    }
    bool isNow(std::string_view expected) {
        const bool isSo = text() == levels::tidy(expected);
        if (!isSo) ADD_FAILURE() << "The board is\n" << text() << "and should be\n" << levels::tidy(expected);
        return isSo;
    }
    Tile* at(Cell cell) { return board().tileMatrix.getValue(cell); }

    TestGame game;
    Ref<EditorScreen> screen;
};

}  // namespace game
