#pragma once
#include "game/app/Framework.h"

namespace game {

/// The player's own picture on the level map.
class FbProfilePicture : public Object {};

}  // namespace game
