#pragma once
#include <string>

#include "tools/levels/Layout.h"

namespace levels {

/// What is wrong with a level, a sentence for each fault. The board builds whatever it is given, so all that
/// would starve a cell, hide a goal or count wrongly is refused here.
std::vector<std::string> faultsOf(const LevelData& level);

/// Three of one fixed colour stand in a row or a column through the cell.
bool isInLine(const Layout& layout, Cell cell);

}  // namespace levels
