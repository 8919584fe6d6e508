#pragma once
#include "game/app/Framework.h"

/// What pieces ask of the board they lie on, be it a level's (`loc()`) or the editor's.
namespace game {

class Engine;
class LevelLayers;

// Nothing without a board.
Engine* engine();
LevelLayers* layers();

/// The size of a cell, also without a board.
double blockSize();
double blockScale();

}  // namespace game
