/*
 * Declares the builders of the pages, which make their columns afresh at each call, so a label or
 * colour drawn from the game's state is as old as that call.
 */
#pragma once
#include "game/cheats/menu/CheatRows.h"

/// The buttons of the developers' dialogs.
namespace game {

std::vector<CheatColumn> gamePlayCheats();
std::vector<CheatColumn> techCheats();
std::vector<CheatColumn> avatarCheats();
std::vector<CheatColumn> advertCheats();
std::vector<CheatColumn> leaderBoardCheats();
std::vector<CheatColumn> otherEventsCheats();

// Offers
std::vector<CheatColumn> specialOfferCheats();
std::vector<CheatColumn> potCheats();
std::vector<CheatColumn> boosterSaleCheats();
std::vector<CheatColumn> starterPackCheats();

}  // namespace game
