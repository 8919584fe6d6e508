#pragma once
#include "game/names/ArtName.h"

/// What found no room in the interface's first set.
namespace game::ui_2 {

inline constexpr PictureName ticket_1{"ticket_1"};
inline constexpr PictureName ticket_2{"ticket_2"};
inline constexpr PictureName ticket_3{"ticket_3"};

}  // namespace game::ui_2
