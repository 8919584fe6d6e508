#include "game/board/RunningBoard.h"

#include "game/board/GameLocation.h"
#include "game/editor/EditorLocation.h"

namespace game {

namespace {

constexpr double BLOCK_SIZE = 148;

}  // namespace

Clock* levelClock() { return loc() && loc()->gameJuggler ? loc()->gameJuggler.get() : globalClock(); }

Engine* engine() {
    if (loc()) return loc()->engine;
    return EditorLocation::instance() ? EditorLocation::instance()->engine : nullptr;
}

LevelLayers* layers() {
    if (loc()) return loc()->layers;
    return EditorLocation::instance() ? EditorLocation::instance()->layers : nullptr;
}

double blockSize() { return loc() ? loc()->blockSize : BLOCK_SIZE; }
double blockScale() { return loc() ? loc()->blockScale : 1; }

}  // namespace game
