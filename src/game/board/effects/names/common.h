/*
 * Names the pictures and movies of flights, bursts and similar effects as constants, so that
 * tables such as FLYING_LOOKS can be built from them at compile time. Each constant is spelled
 * exactly like its string, odd spellings included. Other headers open the same namespace and are
 * included beside this one, so a name may be defined in just one of them.
 */
#pragma once
#include "game/names/ArtName.h"

/// What flies and bursts.
namespace game::common {

inline constexpr StaticMovieName bomb_e3{"bomb_e3"};
inline constexpr PictureName bag3_new{"bag3_new"};
inline constexpr PictureName choco_particle_1{"choco_particle_1"};
inline constexpr PictureName choco_particle_2{"choco_particle_2"};
inline constexpr PictureName choco_particle_3{"choco_particle_3"};
inline constexpr PictureName effect_p2{"effect_p2"};
inline constexpr PictureName effect_p4{"effect_p4"};
// The candle's flying picture; its trail uses fire_particle from the board's names.
inline constexpr PictureName fire_particle2{"fire_particle2"};
inline constexpr PictureName hint_e2{"hint_e2"};
inline constexpr PictureName icon_off{"icon_off"};
inline constexpr PictureName lock_e2{"lock_e2"};
inline constexpr PictureName lockPart1{"lockPart1"};
inline constexpr PictureName lockPart2{"lockPart2"};
inline constexpr PictureName lockPart3{"lockPart3"};
inline constexpr PictureName lockPart4{"lockPart4"};
inline constexpr PictureName rock3_e1{"rock3_e1"};
inline constexpr PictureName rock3_e2{"rock3_e2"};
inline constexpr PictureName rock3_e3{"rock3_e3"};
inline constexpr PictureName snow2_e1{"snow2_e1"};
inline constexpr PictureName snow2_e2{"snow2_e2"};
// Serves all three sock kinds, at scales of 0.4, 0.74 and 1.
inline constexpr PictureName sock3{"sock3"};
inline constexpr PictureName tile_coockies_el1{"tile_coockies_el1"};

inline constexpr MovieName csoss_bomb_eff1{"csoss_bomb_eff1"};
inline constexpr MovieName match_anim{"match_anim"};
inline constexpr MovieName pie_piece_turn_right_completion1{"pie_piece_turn_right_completion1"};

}  // namespace game::common
