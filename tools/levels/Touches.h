#pragma once
#include "tools/levels/Bot.h"
#include "tools/player/Player.h"

namespace levels {

/// The bot plays the level on the screen with a finger, and follows a lesson where one is shown. It stops
/// when the level is decided or after so many moves. Throws when the game doesn't let it go on.
void playByTouches(player::Player& player, Bot bot, int mostMoves);

}  // namespace levels
