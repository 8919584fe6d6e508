#pragma once
#include "game/board/GameLocation.h"

namespace game {

class EditingLevelData;

/// Builds the board on which the editor's level is tried out. The ordinary builder lays it; here is only what
/// a play-test has besides.
class EditingLevelCreator {
public:
    /// With the settings of the working data, and its board. If it has none yet, the setup's level lends one,
    /// and the working data keeps that for the editor.
    static GameLocation* create(EditingLevelData& working, BoardSetup setup);
};

}  // namespace game
