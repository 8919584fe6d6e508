#pragma once
#include "engine/scene/Mesh.h"
#include "game/board/Grid.h"

namespace game {

/// Bakes the band that runs around all cells of a board, and around its holes.
void drawBoardFrame(const BackMatrix& cells, MeshBatch& batch);

}  // namespace game
