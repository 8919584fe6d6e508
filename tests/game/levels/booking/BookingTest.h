/*
 * Starts levels from text, books their start and drives the board without a screen. begin has to
 * come before swap, as it creates the board that swap and advance work on.
 */
#pragma once
#include "game/app/saves/LevelsLoseData.h"
#include "game/board/GameLocation.h"
#include "game/levels/booking/LevelStart.h"
#include "tests/game/levels/LevelsTest.h"
#include "tools/levels/LevelText.h"

namespace game {

/// A player who has won 19 levels, and boards that nobody sees.
class BookingTest : public LevelsTest {
protected:
    void SetUp() override {
        game.start();
        game.play([] { appData()->setMaxDoneLevel(19); });
    }
    void TearDown() override { game.play(GameLocation::destroyInstance); }

    void begin(int levelNum, std::string_view text) {
        game.play([&] {
            // The number is set before the start is booked, because a level read from text needn't
            // carry it.
            appData()->levelNum = levelNum;
            GameLocation::createInstance(
                {.level = std::make_shared<LevelData>(levels::readLevel(text)), .hasShow = false});
            bookLevelStart();
        });
        game.wait(0.1);  // for the save
        advance(1);
    }
    void swap(Cell from, Cell to) {
        EXPECT_TRUE(game.play([&] { return loc()->swap(from, to); }));
        // Four seconds of steps let the pieces fall and match before the next move.
        advance(4);
    }
    void advance(int seconds) {
        // One second is 60 steps of the board itself; the game's own clock doesn't move.
        for (int step = 0; step < 60 * seconds; ++step) game.play([] { loc()->advance(); });
    }
};

}  // namespace game
