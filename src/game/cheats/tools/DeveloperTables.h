#pragma once
#include <string>
#include <vector>

/// The tables that a developer's tools read and write: texts with commas, in the game's own folder or
/// wherever an absolute name leads. Shipped games have none.
namespace game {

/// The ids of some players, a line each.
constexpr const char* PLAYERS_TABLE = "playersIds.csv";

/// Each line as it is. A missing file has no lines, and is told.
std::vector<std::string> readTable(const std::string& name);
void saveTable(const std::string& name, const std::string& text);

}  // namespace game
