/*
 * Gives tests of the map a started game and short ways to the parts of the map. MAP_TEST makes its
 * body a method of a struct derived from MapTest and runs it within playThrough, after the
 * constructor has started the game. The helpers that go through map() look up the current map at
 * each call, so enter comes first.
 */
#pragma once
#include <gmock/gmock.h>

#include "game/kit/dialogs/Dialog.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/map/strip/LevelPackButton.h"
#include "game/map/strip/PartsController.h"
#include "game/map/strip/ScrollElement.h"
#include "tests/game/map/MapPlayer.h"
#include "tests/support/TestGame.h"

/// A test that plays a story on the map, and may speak to the game's code in between.
#define MAP_TEST(suite, name)                         \
    struct suite##_##name : MapTest {                 \
        void story();                                 \
    };                                                \
    TEST(suite, name) {                               \
        suite##_##name test;                          \
        test.game.playThrough([&] { test.story(); }); \
    }                                                 \
    void suite##_##name::story()

namespace game {

using Names = std::vector<std::string_view>;

/// Of the map's dialogs or icons.
template <typename Row>
Row& rowOf(std::vector<Row>& table, std::string_view name) {
    // A reference into the table, so assigning to a field changes the table itself. The name has
    // to be one it holds.
    return *std::ranges::find(table, name, &Row::name);
}

struct MapTest {
    MapTest() {
        game.start();
        game.settle();
    }

    /// As the curtain begins to open.
    void enter(LevelPackInitData data = {}) {
        // Compared with the current screen below, since a test may enter twice and the earlier map
        // must not end the wait. The strip is waited for as well, because parts() and button() go
        // through it.
        const Ref<LevelPack> next = make<LevelPack>(data);
        app()->changeScreen(next, false);
        while (LevelPack::current() != next || !next->scrollElement()) game.wait(1 / 60.0);
        game.wait(0.1);
    }

    static LevelPack* map() { return LevelPack::current(); }
    static PartsController* parts() { return map()->scrollElement()->partsController(); }
    static LevelPackButton* button(int level) { return parts()->getLevelButtonByNumber(level); }
    static Point placeOf(int level) { return button(level)->localToGlobal({}); }
    static std::vector<std::string> dialogs() { return map()->getDialogClassesNames(); }

    // Needs an open dialog, and takes the last. The waits let it come before it is closed, and go
    // afterwards.
    void closeDialog() {
        game.wait(1);
        map()->dialogs().back()->forceClose();
        game.wait(1);
    }

    TestGame game;
};

}  // namespace game
