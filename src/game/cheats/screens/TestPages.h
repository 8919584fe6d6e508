#pragma once
#include "game/cheats/menu/CheatRows.h"

namespace game {

/// The buttons that lead to the test screens.
std::vector<CheatColumn> testScreens();
/// The one on which the collection is tried out.
std::vector<CheatColumn> collectionSets();

}  // namespace game
