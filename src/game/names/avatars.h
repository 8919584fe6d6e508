#pragma once
#include "game/names/ArtName.h"

/// The players' avatars. The animals (icon_bg1…, icon_face1…), the discs of prizes (icon_grad_color1_c1…) and
/// the collections' avatars are counted through.
namespace game::avatars {

inline constexpr PictureName fb_ui_e5_2g{"fb_ui_e5_2g"};
inline constexpr PictureName fb_ui_e5_2y{"fb_ui_e5_2y"};
inline constexpr PictureName h_character_new_icon_c1{"h_character_new_icon_c1"};
inline constexpr PictureName icon_season_pass_s1{"icon_season_pass_s1"};
inline constexpr PictureName icon_season_pass_s2{"icon_season_pass_s2"};
inline constexpr PictureName icon_snail_s1{"icon_snail_s1"};
inline constexpr PictureName icon_squirrel_s1{"icon_squirrel_s1"};

}  // namespace game::avatars
