#pragma once
#include "engine/scene/Geometry.h"
#include "game/app/Framework.h"
#include "game/board/Cell.h"
#include "game/names/ArtName.h"

/// What pieces ask of the board they lie on, be it a level's (`loc()`) or the editor's.
namespace game {

class Engine;
class LevelLayers;

/// The editor's board has pieces, but no rules. The editor sets it while it is open.
struct BoardOfEditor {
    Weak<Engine> engine;
    Weak<LevelLayers> layers;
};

// Nothing without a board.
Engine* engine();
LevelLayers* layers();

/// The size of a cell, also without a board.
double blockSize();
double blockScale();
Point centerOf(Cell cell);

/// Whether anything is to be seen and heard. Also without a board, in the editor.
bool hasShow();
/// In seconds, to its end or to a label; a moment for one that is missing.
double lengthOf(MovieName name, std::string_view label = {});

}  // namespace game
