#pragma once
#include "game/rewards/effect/SimplePresent.h"

namespace game {

/// The presents on the way, and the large one at the end of a fair: for the event's card.
std::vector<PresentLook> buildPresents();

}  // namespace game
