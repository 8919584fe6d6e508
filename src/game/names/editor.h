#pragma once
#include "game/names/ArtName.h"

/// What only the level editor shows.
namespace game::editorArt {

inline constexpr PictureName checkFrame1{"checkFrame1"};
inline constexpr PictureName checkFrame2{"checkFrame2"};
inline constexpr PictureName editor_btn{"editor_btn"};

}  // namespace game::editorArt
