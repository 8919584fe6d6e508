#include "game/board/pieces/Tile.h"
#include "tests/game/events/competition/RacePlayer.h"
#include "tools/levels/LevelText.h"

namespace game {
namespace {

constexpr const char* LEVEL = R"(level 41 goals 1:60 moves 12
    12345123
    23451234
    34512345
    12345123
    45123451
    51234512
    23451234
    34512345)";

struct Game {
    std::string moves;
    int points = 0, items = 0;
};

/// By the first possible moves.
Game playedWith(std::optional<RaceSetup> race, uint64_t seed) {
    const auto level = std::make_shared<const LevelData>(levels::readLevel(LEVEL));
    GameLocation* board =
        GameLocation::createInstance({.level = level, .seed = seed, .hasShow = false, .race = race});
    Game game;
    const auto settle = [&] {
        for (int step = 0; step < 6000 && !board->isWaitingForPlayer() && !board->outcome.isDecided(); ++step)
            board->advance();
    };
    settle();
    while (!board->outcome.isDecided() && board->moves->leftMoves() > 0) {
        const auto moves = findPossibleMoves(board->tileMatrix);
        if (moves.empty() || !board->swap(moves[0].from, moves[0].to)) break;
        settle();
        for (const Tile* tile : board->tileMatrix.tiles())
            game.moves += static_cast<char>('A' + tile->tileNum);
    }
    if (board->race) game.points = board->race->points(), game.items = board->race->count();
    GameLocation::destroyInstance();
    return game;
}

MAP_TEST(RaceOnBoardTest, ALevelIsTheSameWithARaceAndWithoutOne) {
    constexpr int SEEDS = 25;
    constexpr RaceCoins COINS{4, 6, 4, 6, 4, 8};
    int pieces = 0, coins = 0;
    for (uint64_t seed = 1; seed <= SEEDS; ++seed) {
        const Game alone = playedWith({}, seed), ofPieces = playedWith(RaceSetup{1, 50}, seed),
                   ofCoins = playedWith(RaceSetup{.multiplier = 3, .coins = COINS}, seed);
        ASSERT_FALSE(alone.moves.empty());
        EXPECT_EQ(alone.moves, ofPieces.moves) << seed;
        EXPECT_EQ(alone.moves, ofCoins.moves) << seed;
        EXPECT_EQ(ofPieces.points, 50 * ofPieces.items);
        EXPECT_EQ(ofCoins.points, 3 * ofCoins.items);
        pieces += ofPieces.items;
        coins += ofCoins.items;
    }
    EXPECT_GT(pieces, 5 * SEEDS);
    EXPECT_GT(coins, SEEDS);
}

}  // namespace
}  // namespace game
