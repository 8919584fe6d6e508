#pragma once
#include "game/events/common/LivesLook.h"

namespace game {

/// The lives of a build event, in the pictures of its interface.
LivesLook buildLivesLook();

}  // namespace game
