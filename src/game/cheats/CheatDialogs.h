#pragma once
#include <string_view>
#include <vector>

#include "game/app/Framework.h"

/// The developers' dialogs, by their labels in the menus. An event has its own on its card; those of all
/// others are the rows of a table.
namespace game {

class Dialog;

/// Nothing for what there isn't.
Ref<Dialog> createCheatDialog(std::string_view label);
/// Of all that there are.
std::vector<std::string_view> cheatLabels();
bool hasCheatDialog(std::string_view label);

}  // namespace game
