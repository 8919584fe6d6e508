#pragma once
#include <span>
#include <string_view>

namespace game {

/// The numbers by which the server and the editor know the packs of levels.
class LevelPackIdsConfig {
public:
    struct Pack {
        std::string_view name;
        int id;
        int groupLP;  // 0 of the campaign and expeditions, 1 of journeys, 2 of the build event, 3 of its form
                      // with cards
    };
    static std::span<const Pack> packs();

    /// -1 for a name that they don't know.
    static int getId(std::string_view nameLP);
};

}  // namespace game
