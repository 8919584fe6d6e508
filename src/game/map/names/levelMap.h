#pragma once
#include "game/names/ArtName.h"

/// The strip of levels.
namespace game::levelMap {

inline constexpr PictureName blackBack{"blackBack"};
inline constexpr PictureName bonuses_ui_e4{"bonuses_ui_e4"};
inline constexpr PictureName done_level_icon{"done_level_icon"};
inline constexpr PictureName facebook_community_icon_s1{"facebook_community_icon_s1"};
inline constexpr PictureName facebookIcon{"facebookIcon"};
inline constexpr PictureName icon_shade{"icon_shade"};
inline constexpr PictureName key_glow1{"key_glow1"};
inline constexpr PictureName locked_level_icon{"locked_level_icon"};
inline constexpr PictureName next_hard_level_icon{"next_hard_level_icon"};
inline constexpr PictureName next_level_icon{"next_level_icon"};
inline constexpr PictureName pack_digit_0{"pack_digit_0"};
inline constexpr PictureName pack_digit_1{"pack_digit_1"};
inline constexpr PictureName pack_digit_2{"pack_digit_2"};
inline constexpr PictureName pack_digit_3{"pack_digit_3"};
inline constexpr PictureName pack_digit_4{"pack_digit_4"};
inline constexpr PictureName pack_digit_5{"pack_digit_5"};
inline constexpr PictureName pack_digit_6{"pack_digit_6"};
inline constexpr PictureName pack_digit_7{"pack_digit_7"};
inline constexpr PictureName pack_digit_8{"pack_digit_8"};
inline constexpr PictureName pack_digit_9{"pack_digit_9"};
inline constexpr PictureName shufflingEffect{"shufflingEffect"};
inline constexpr PictureName star_little{"star_little"};
inline constexpr PictureName trail_band{"trail_band"};

inline constexpr StaticMovieName back_hard_levelMc{"back_hard_levelMc"};

inline constexpr MovieName change_player_icons_shine_a1{"change_player_icons_shine_a1"};
inline constexpr MovieName lock_progres_anim{"lock_progres_anim"};

}  // namespace game::levelMap
