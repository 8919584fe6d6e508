/*
 * Lets a test play a level as a player would, by taps and drags on the simulated screen. A story
 * starts a level, waits for the board to settle, moves, and waits again; lessons are followed by
 * doing what the current tip allows. The calls read the running game directly, so they belong
 * inside playThrough, which PLAY_TEST sets up around the body.
 */
#pragma once
#include <gmock/gmock.h>

#include "game/app/AppData.h"
#include "game/board/GameLocation.h"
#include "game/board/turn/PossibleMoves.h"
#include "game/kit/texts/Language.h"
#include "game/play/LevelScreen.h"
#include "game/play/boosters/BoosterBar.h"
#include "game/play/tips/TipManager.h"
#include "tests/support/TestGame.h"
#include "tools/levels/LevelText.h"

namespace game {

/// Plays the level on the screen by touches. For stories that run inside the game: gallery rows,
/// `playThrough`.
struct LevelPlayer {
    // The leading line break ends the head line, since start joins the two with nothing between.
    // Grids of a test's own must begin the same way.
    static constexpr std::string_view FIELD = R"(
        oooooooo
        oooooooo
        oooooooo
        oooooooo
        oooooooo
        oooooooo
        oooooooo
        oooooooo)";

    TestGame& game;

    // The tips and boosters below are reached through this screen, so they need a level to be
    // showing.
    static LevelScreen* screen() { return LevelScreen::current(); }
    static TipManager* tips() { return screen()->tips(); }
    static BoosterUse* boosters() { return screen()->boosters()->use(); }
    template <typename T>
    static bool isOpen() {
        return screen()->isHaveDialogByClass<T>();
    }

    /// A level of the test's own, by its head line: "level 20 moves 5 goals 1:99".
    void start(const std::string& head, std::string_view grids = FIELD) {
        game.startLevel(levels::readLevel(head + std::string(grids)));
        settle();
    }

    void waitUntil(const std::function<bool()>& isSo, std::string_view what) {
        // Asks before it waits, so a condition that already holds costs no frame. After 3600
        // frames it gives up with an error that names what was awaited, so a stuck board can't
        // hang the run.
        for (int frames = 0; !isSo(); ++frames) {
            if (frames > 60 * 60) throw std::runtime_error("Waited in vain for " + std::string(what));
            game.wait(player::Player::FRAME);
        }
    }
    void settle() {
        // Gives the last touch time to take effect, as the board would otherwise still seem to be
        // waiting for the player.
        game.wait(0.1);
        // A decided level counts as settled too, because it won't wait for the player again.
        waitUntil([] { return loc()->isWaitingForPlayer() || loc()->outcome.isDecided(); }, "the board");
    }

    static Point placeOf(Cell cell) { return loc()->toScreen(loc()->centerOf(cell)); }
    void tap(Cell cell) { game->tap(placeOf(cell)); }
    void swap(Cell from, Cell to) { game->drag(placeOf(from), placeOf(to), 0.1); }
    /// Any that the board allows.
    void move() {
        // Needs a board with at least one possible move, since front() has nothing to return from
        // an empty list.
        const auto move = findPossibleMoves(loc()->tileMatrix).front();
        swap(move.from, move.to);
        settle();
    }
    void tapAndWait(std::string_view button) {
        game->tap(button);
        game.wait(1);
    }

    const TipData& waitForTip() {
        // A tip can be visible while tiles still fall, and a touch would then be lost, so both
        // conditions must hold.
        waitUntil([] { return tips()->isShown() && loc()->isWaitingForPlayer(); }, "a step of the lesson");
        game.wait(1.2);
        return *tips()->tipData();
    }
    /// Does what the next step asks for.
    void followTip() {
        // The kinds are tried from the most special to the plainest: a button, a booster, one tap,
        // two taps. What is left is a swap and needs two moving points. A step with ableBonusNum 3
        // taps "booster3".
        const TipData& step = waitForTip();
        if (step.isBigButton) {
            game->tap("tipContinue");
        } else if (step.ableBonusNum > 0) {
            game->tap("booster" + std::to_string(step.ableBonusNum));
        } else if (step.isOneTap) {
            tap(step.ablePoints[0]);
        } else if (step.isDoubleTap()) {
            tap(step.movingPoints[0]);
            tap(step.movingPoints[0]);
        } else {
            swap(step.movingPoints[0], step.movingPoints[1]);
        }
    }
};

/// A game that has started, and somebody who plays its levels.
class PlayTest : public testing::Test, protected LevelPlayer {
protected:
    // The base only binds its reference here, while _game is not yet built. Starting has to wait
    // for the constructor's body, when it is.
    PlayTest() : LevelPlayer{_game} { game.start(); }

private:
    TestGame _game;
};

}  // namespace game

/// A test whose whole body runs inside the game.
#define PLAY_TEST(suite, name)                                                        \
    struct suite##_##name : suite {                                                   \
        void story();                                                                 \
    };                                                                                \
    GTEST_TEST_(suite, name, suite##_##name, testing::internal::GetTypeId<suite>()) { \
        game.playThrough([this] { story(); });                                        \
    }                                                                                 \
    void suite##_##name::story()
