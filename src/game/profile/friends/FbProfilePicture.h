#pragma once
#include "game/app/Framework.h"

namespace game {

struct FriendData;

/// The pictures of players on the level map, in their frames. They hang from 0 0, and point down to the left.
class FbProfilePicture {
public:
    FbProfilePicture() = delete;

    static constexpr double PICTURE_SIZE = 100, FRAME_SIZE = 12, SIZE = PICTURE_SIZE + 2 * FRAME_SIZE;
    /// How much larger than that the map shows the player.
    static double mapScale();

    static Group* createPlayerPicture();
    /// Who has no photo is an animal.
    static Group* createFriendPicture(const FriendData& data, bool withTriangle, double size = SIZE);
};

}  // namespace game
