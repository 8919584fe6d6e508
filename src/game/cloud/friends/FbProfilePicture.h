#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: the player's own picture on the level map.
class FbProfilePicture : public Object {};

}  // namespace game
