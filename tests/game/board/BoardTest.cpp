#include "tests/game/board/BoardTest.h"

#include "game/board/actions/ActionHandler.h"
#include "game/board/building/LevelLayout.h"
#include "game/board/turn/TileManager.h"
#include "tests/support/ScreenForBoards.h"
#include "tools/levels/LevelText.h"

namespace game {

BoardTest::BoardTest() {
    game.start();
    game.show<ScreenForBoards>();
    _inGame.emplace(*game.play([] { return &Context::current(); }));
}

BoardTest::~BoardTest() { GameLocation::destroyInstance(); }

GameLocation& BoardTest::start(std::string_view text) { return start(levels::readLevel(text)); }

GameLocation& BoardTest::start(LevelData level) {
    lay(std::move(level));
    settle();
    return board();
}

GameLocation& BoardTest::lay(LevelData level) {
    if (goalsOf(level).empty()) level.elementTasks.push_back({TileCardEventResource, 1});
    std::vector<int> colors = falling;
    for (int i = 0; i < 500 && !isRefillRandom; ++i) colors.push_back(5 + (i + i / 3 + i / 9) % 3);
    GameLocation::createInstance({.level = std::make_shared<LevelData>(std::move(level)),
                                  .seed = seed,
                                  .hasShow = hasShow,
                                  .fallingColors = colors,
                                  .isCardEvent = isCardEvent});
    if (!mayShuffle) board().lesson = LessonStep{.disableHint = true};
    return board();
}

int BoardTest::collected(int kind) {
    const Goal* goal = board().goals->find(kind);
    return goal ? goal->grabbedDataCount : -1;
}

bool BoardTest::swap(Cell from, Cell to) {
    const bool isBegun = board().swap(from, to);
    settle();
    return isBegun;
}

bool BoardTest::setOff(Cell bomb) {
    const bool isBegun = board().setOff(bomb);
    settle();
    return isBegun;
}

void BoardTest::hit(Cell cell, MatchType type) {
    board().actionHandler->hit(at(cell), {type});
    board().tileManager->checkOnStartFalling();
    settle();
}

void BoardTest::wait(double seconds) {
    for (long frames = std::lround(seconds * 60); frames > 0; --frames) {
        board().advance();
        emptyBin();
    }
}

bool BoardTest::isStill() {
    const GameLocation& board = *loc();
    return board.isStill() && board.turn.burstCount == 0 && board.turn.flyingTileCount == 0;
}

void BoardTest::settle() {
    for (int frames = 0; frames < 60 * 300 && !isStill(); ++frames) wait(1 / 60.0);
    ASSERT_TRUE(isStill()) << "It hangs:\n" << text();
}

std::string BoardTest::text() { return levels::toText(levels::Layout(levelOf(board()))); }

testing::AssertionResult BoardTest::looksLike(std::string_view expected) {
    const std::string is = text(), should = levels::tidy(expected);
    if (std::ranges::equal(should, is, [](char a, char b) { return a == b || (a == 'o' && b != '_'); }))
        return testing::AssertionSuccess();
    return testing::AssertionFailure() << "The board is\n" << is << "and should be\n" << should;
}

}  // namespace game
