#pragma once
#include "tools/levels/Bot.h"
#include "tools/player/Monkey.h"

namespace levels {

/// What somebody would do now who wants to get on: the next level on the map, a dialog's green button, the
/// step of a lesson, the bot's move.
std::optional<player::Gesture> advise(Bot& bot);

}  // namespace levels
