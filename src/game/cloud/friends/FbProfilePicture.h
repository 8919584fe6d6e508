#pragma once
#include "game/app/Framework.h"

namespace game {

struct FriendData;

/// Not built yet: the pictures of players on the level map, in their frames. They hang from 0 0, and point
/// down to the left.
class FbProfilePicture : public Object {
public:
    static Group* createPlayerPicture();
    static Group* createFriendPicture(const FriendData& data, bool withTriangle);
};

}  // namespace game
