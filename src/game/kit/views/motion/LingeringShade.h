#pragma once
#include "game/app/Framework.h"

namespace game {

class QuickView;

/// Lets a shade go, and frees it, or the view that is one. It lasts while another one comes, so that the
/// screen doesn't flash between the two.
void letLinger(Node* shade);
void letLinger(QuickView* shade);

}  // namespace game
