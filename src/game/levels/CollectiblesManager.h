#pragma once

namespace game {

/// Not built yet: candies that wait in some of the coming levels.
class CollectiblesManager {
public:
    static constexpr int startCandiesCount = 5;

    /// No level has one any more.
    static void clearCollectibles();
};

}  // namespace game
