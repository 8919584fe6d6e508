#pragma once

namespace game {

/// Candies that wait in some of the coming levels. Who wins such a level takes its candy.
class CollectiblesManager {
public:
    /// From level 40 on, and once a day, three are laid ahead of the player in place of those that are left.
    static void tryToInitCollectibles();

    static bool isHaveCollectibleOnLevel(int level);
    /// On this level or a later one.
    static bool isHaveCollectiblesOnNextLevels(int level);
    static void removeCollectibleByLevelNum(int level);
    /// The level is won: its candy is the player's.
    static void takeCandy(int level);
    /// No level has one any more. The caller saves.
    static void clearCollectibles();
};

}  // namespace game
