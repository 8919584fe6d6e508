#pragma once
#include <string_view>

namespace game {

/// The numbers by which the server and the editor know the packs of levels.
class LevelPackIdsConfig {
public:
    /// -1 for a name that they don't know.
    static int getId(std::string_view nameLP);
};

}  // namespace game
