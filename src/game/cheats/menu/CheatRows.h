#pragma once
#include <string>
#include <vector>

#include "game/cheats/menu/CheatAct.h"

namespace game {

/// A button of the developers' menu or of one of their dialogs, or a gap where there is no label.
struct CheatRow {
    enum After { USUAL, CLOSES, STAYS };  // the menu usually closes, a dialog stays
    /// The label of the round button that changes the game's language.
    static constexpr const char* LANGUAGE = "language";

    std::string label = {};
    uint32_t color = 0xEFEFFF;
    /// Without one the row opens the dialog of that label, and is left out while there is none.
    CheatAct act = {};
    After after = USUAL;
};
using CheatColumn = std::vector<CheatRow>;

/// The menu for whoever plays now, as it stands at this moment.
std::vector<CheatColumn> cheatMenu();

}  // namespace game
