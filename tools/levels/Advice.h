#pragma once
#include "tools/levels/Bot.h"
#include "tools/player/Monkey.h"

namespace levels {

/// What somebody would do now who wants to get on: the next level on the map, a dialog's green button, the
/// step of a lesson, the bot's move. With the icon of an event he opens that first, and takes what is
/// offered.
std::optional<player::Gesture> advise(Bot& bot, std::string_view icon = "");

}  // namespace levels
