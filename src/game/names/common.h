#pragma once
#include "game/names/ArtName.h"

/// What all levels share: the board, and the tiled frame of their dialogs.
namespace game::common {

inline constexpr FontName score{"score"};
inline constexpr FontName gameplay{"gameplay"};

inline constexpr PictureName bg_tile_1{"bg_tile_1"};
inline constexpr PictureName bg_tile_2{"bg_tile_2"};
inline constexpr PictureName tile1{"tile1"};
inline constexpr PictureName tile2{"tile2"};
inline constexpr PictureName tile3{"tile3"};
inline constexpr PictureName tile4{"tile4"};
inline constexpr StaticMovieName moveBack{"moveBack"};
inline constexpr StaticMovieName TaskBack_c1{"TaskBack_c1"};
inline constexpr PictureName dialogTopLeftBg{"dialogTopLeftBg"};
inline constexpr PictureName dialogTopBg{"dialogTopBg"};
inline constexpr PictureName dialogLeftBg{"dialogLeftBg"};
inline constexpr PictureName dialogTopLeft{"dialogTopLeft"};
inline constexpr PictureName dialogTop{"dialogTop"};
inline constexpr PictureName dialogBottomLeft{"dialogBottomLeft"};
inline constexpr PictureName dialogBottom{"dialogBottom"};
inline constexpr PictureName dialogLeft{"dialogLeft"};
inline constexpr PictureName dialogCenter{"dialogCenter"};
inline constexpr PictureName ui_e3{"ui_e3"};
inline constexpr PictureName dialogTitle_l{"dialogTitle_l"};
inline constexpr PictureName dialogTitle_m{"dialogTitle_m"};

}  // namespace game::common
