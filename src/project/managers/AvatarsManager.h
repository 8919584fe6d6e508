#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// The player's avatars.
class AvatarsManager : public Object {};

}  // namespace game
