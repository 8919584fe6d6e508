#pragma once

namespace game {

/// Does what a developer's key stands for. Other keys do nothing.
void pressCheatKey(int code);

}  // namespace game
