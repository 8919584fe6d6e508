#pragma once
#include "engine/scene/Group.h"
#include "game/app/Framework.h"

namespace game {

/// Darkens the cards while a list is open over them; a tap there closes it. It hangs in something that stands
/// at `from` in the bar, which stays bright.
Group* makeVeil(Point from, Callback<> close);

}  // namespace game
