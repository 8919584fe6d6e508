#pragma once
#include <string_view>

namespace game {

/// Chooses what the curtain teaches: how to make and join the bombs that the player has met by now.
class GateFactory {
public:
    /// A tip's movie, or "" as long as there is little to teach.
    static std::string_view getMovieStrByMaxDoneLevel(int levelNum);
};

}  // namespace game
