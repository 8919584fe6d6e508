#include "game/board/turn/TileGenerator.h"

#include "game/board/GameLocation.h"

namespace game {

namespace {

size_t drawPlace(const std::vector<double>& percents, Chance& chance) {
    double rest = chance.real() * 100;
    for (size_t place = 0; place < percents.size(); ++place)
        if ((rest -= percents[place]) <= 0) return place;
    return 0;
}

}  // namespace

int RandomTileGenerator::getTileColor() {
    GameLocation& board = *loc();
    if (board.outcome.forceBombExplode) return board.chance.between(TileBaseHat, TileBaseCookie);
    return board.chance.oneOf(board.levelData.colors);
}

int ProbabilisticTileGenerator::getTileColor() {
    GameLocation& board = *loc();
    if (board.outcome.forceBombExplode)
        return 1 +
               static_cast<int>(drawPlace(probabilityProvider->getPreCompleteProbabilities(), board.chance));
    return board.levelData.colors.at(drawPlace(probabilityProvider->getGeneralProbabilities(), board.chance));
}

}  // namespace game
