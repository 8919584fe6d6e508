#pragma once
#include <string>

namespace game {

/// The name that other players see. It is saved at once; until the server has confirmed it, every sync sends
/// it again.
void changeNickname(const std::string& name);

}  // namespace game
