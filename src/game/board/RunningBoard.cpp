#include "game/board/RunningBoard.h"

#include "frondel/LibraryFrondel.h"
#include "game/app/Application.h"
#include "game/board/Engine.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"

namespace game {

namespace {

constexpr double BLOCK_SIZE = 148, MISSING_MOVIE_TIME = 1.0 / 60;

}  // namespace

Clock* levelClock() { return loc() && loc()->gameJuggler ? loc()->gameJuggler.get() : globalClock(); }

Engine* engine() {
    if (loc()) return loc()->engine;
    return singleton<BoardOfEditor>()->engine;
}

LevelLayers* layers() {
    if (loc()) return loc()->layers;
    return singleton<BoardOfEditor>()->layers;
}

double blockSize() { return loc() ? loc()->blockSize : BLOCK_SIZE; }
double blockScale() { return loc() ? loc()->blockScale : 1; }
Point centerOf(Cell cell) { return {(cell.j + 0.5) * blockSize(), (cell.i + 0.5) * blockSize()}; }

bool hasShow() { return !loc() || loc()->setup.hasShow; }

double lengthOf(MovieName name, std::string_view label) {
    const LibraryFrondel* library = app()->gameLib;
    return std::max(library ? library->lengthOf(name, label) : 0, MISSING_MOVIE_TIME);
}

}  // namespace game
