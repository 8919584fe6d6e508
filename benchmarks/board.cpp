/*
 * Measures the game board inside a running game: its frames at rest, the longest frame of a blast,
 * the opening of a level, and how many moves a second it can play without a show. The first two
 * need a level on the screen, so openLevel puts one there before them. The other two lay boards of
 * their own by GameLocation::createInstance. The measurements run inside RunningGame::play, where
 * the game's globals can be reached.
 */
#include "benchmarks/RunningGame.h"
#include "game/board/GameLocation.h"
#include "game/board/turn/PossibleMoves.h"
#include "game/levels/OpenLevelAtOnce.h"
#include "game/levels/files/LevelsManager.h"
#include "platform/desktop/ScratchFolder.h"
#include "tools/levels/LevelText.h"

namespace bench {

namespace {

constexpr auto USUAL_LEVEL = R"(
    level 28  colours 1 2 3 4 5  goals 1:999 snow  moves 30
    .ooooooo.  .........  .........
    ooooooooo  .........  .........
    ooooooooo  .........  .........
    ooooooooo  .........  .1.....1.
    ooooooooo  ...111...  .........
    ooooooooo  ..12221..  .........
    oXoooooXo  ..12221..  .........
    ooooooooo  ...111...  ...2.2...
    CooVVVooC  .........  .........)";

constexpr auto TWO_COLOR_BOMBS = R"(
    level 28  colours 1 2 3 4 5  goals 1:999 2:999
    ooooooooo
    ooooooooo
    ooooooooo
    ooooooooo
    oooo@@ooo
    ooooooooo
    ooooooooo
    ooooooooo
    ooooooooo)";

// Asks for the level inside the game, then plays frames until the screen can be touched. Two more
// seconds pass before anything is measured.
void openLevel(RunningGame& game, const char* text) {
    game.play([&](player::Player&) { openLevelAtOnce(levels::readLevel(text)); });
    game.waitForScreen();
    game.play([](player::Player& you) { you.wait(2); });
}

void measureRest() {
    constexpr int FRAMES = 100;
    Painter painter;
    // Paints the stage into a list of our own and sends nothing to the driver, so this is the time
    // without drawing. playFrame below draws as well.
    const auto paintFrame = [&] {
        global<Display>()->advance(1.0 / 60);
        painter.paint(*global<Display>()->stage());
        emptyBin();
    };
    print("board.frame", median(FRAMES / 2, paintFrame), "ms");
    // The idle driver may take fresh pages for the corners of each frame, which costs more than all we do.
    print("board.frame.sent", median(FRAMES / 2, playFrame), "ms");
    const long before = allocations();
    for (int frame = 0; frame < FRAMES; ++frame) playFrame();
    // Taken before the next print, whose texts ask for memory too.
    const long made = allocations() - before;
    print("board.frame.allocations", static_cast<double>(made) / FRAMES, "a frame");
    print("board.frame.calls", static_cast<double>(global<Display>()->painter().calls().size()), "calls");
}

void measureBlast() {
    double longest = 0;
    // Cells are row and column, counted from 0: these are the two @ in the fifth line of
    // TWO_COLOR_BOMBS. The loop relies on the swap ending the wait for the player at once, else it
    // would play no frame.
    loc()->swap({4, 4}, {4, 5});
    while (!loc()->isWaitingForPlayer()) {
        const double before = workedMilliseconds();
        playFrame();
        longest = std::max(longest, workedMilliseconds() - before);
    }
    print("board.blast", longest, "ms");
}

/// From asking for the last level of a file of a thousand that isn't in memory to its board.
void measureOpening(RunningGame& game) {
    const PackLevelLoadVO level{"MLP", 1000};
    // Looked up once, outside the measured time. The config must know level 1000 of this pack, as
    // the result is used unchecked.
    const LevelsFileConfigVO file = *app()->levelsManager->configGetter()->config().fileOf("MLP", 1000);
    const double time = median(30, [&] {
        // The loader answers through the callback, so the loop below delivers replies until the
        // answer is here.
        std::optional<LevelAnswer> answer;
        const auto loader = make<LevelToMemoryLoaderController>();
        loader->getLevelDataByNumAndPack(level, {file},
                                         always([&](const LevelAnswer& given) { answer = given; }));
        while (!answer) game.deliverReplies();
        GameLocation::createInstance({.level = answer->level});
        emptyBin();
    });
    print("board.open", time, "ms");
}

/// Any swap that makes a line, or any bomb, each as likely as the others.
void makeRandomMove(GameLocation& board, Chance& chance) {
    std::vector<PossibleMove> moves = findPossibleMoves(board.tileMatrix);
    // A bomb joins the list as a move from its cell to the same cell, by which the last line tells
    // it from a swap. The list must not be empty when one is chosen.
    for (const Tile* tile : board.tileMatrix.tiles())
        if (isBomb(tile->tileNum)) moves.push_back({tile->cell, tile->cell});
    const auto [from, to] = chance.oneOf(moves);
    from == to ? board.setOff(from) : board.swap(from, to);
}

/// Whole levels, with the laying of their boards and the search for moves.
void measureMoves() {
    constexpr int LEVELS = 2000;
    const auto level = std::make_shared<LevelData>(levels::readLevel(USUAL_LEVEL));
    Chance chance;
    int moves = 0;
    const double before = workedMilliseconds();
    for (uint64_t seed = 0; seed < LEVELS; ++seed) {
        // The seed differs from board to board while the level is shared, so the text is read once
        // for all of them.
        GameLocation& board = *GameLocation::createInstance({.level = level, .seed = seed, .hasShow = false});
        while (!board.outcome.isDecided()) {
            if (board.isWaitingForPlayer()) {
                emptyBin();
                makeRandomMove(board, chance);
            }
            board.advance();
        }
        moves += board.moves->moveNum;
    }
    // Moves in a millisecond are thousands in a second: 60000 moves in 2000 ms print 30.
    print("board.moves", moves / (workedMilliseconds() - before), "thousand a second");
}

}  // namespace

void board() {
    // Declared before the game, so that it is destroyed after the game that stores its files
    // there.
    const platform::ScratchFolder folder;
    RunningGame game(folder.path());
    game.waitForScreen();
    game.agreeToPrivacyNotice();
    openLevel(game, USUAL_LEVEL);
    game.play([](player::Player&) { measureRest(); });
    openLevel(game, TWO_COLOR_BOMBS);
    game.play([](player::Player&) { measureBlast(); });
    game.play([&](player::Player&) { measureOpening(game); });
    game.play([](player::Player&) { measureMoves(); });
}

}  // namespace bench
