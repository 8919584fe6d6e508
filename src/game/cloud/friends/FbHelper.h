#pragma once
#include "game/app/Framework.h"

namespace game {

/// Pictures and posts of the social network.
class FbHelper : public Object {};

}  // namespace game
