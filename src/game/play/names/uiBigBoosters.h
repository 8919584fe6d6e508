#pragma once
#include "game/names/ArtName.h"

/// The boosters in large, for the dialogs that sell them.
namespace game::uiBigBoosters {

inline constexpr PictureName bomb1_big{"bomb1_big"};
inline constexpr PictureName bomb2_big{"bomb2_big"};
inline constexpr PictureName bomb3_big{"bomb3_big"};
inline constexpr PictureName mitten_big{"mitten_big"};

}  // namespace game::uiBigBoosters
