#pragma once
#include "game/names/ArtName.h"

namespace game {

/// Chooses what the curtain teaches: how to make and join the bombs that the player has met by now.
class GateFactory {
public:
    /// A tip's movie, or none as long as there is little to teach.
    static MovieName getMovieStrByMaxDoneLevel(int levelNum);
};

}  // namespace game
