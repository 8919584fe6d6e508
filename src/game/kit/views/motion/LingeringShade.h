#pragma once
#include "game/app/Framework.h"

namespace game {

/// Lets a shade go, and frees it. It lasts while another one comes, so that the screen doesn't flash between
/// the two.
void letLinger(Node* shade);

}  // namespace game
