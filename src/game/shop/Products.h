#pragma once
#include <string>
#include <vector>

namespace game {

/// All that can be bought, as the store calls it.
std::vector<std::string> productIds();

}  // namespace game
