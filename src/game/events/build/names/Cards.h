#pragma once
#include "game/names/ArtName.h"

/// What only the places with cards have.
namespace game::buildCards {

inline constexpr StaticMovieName Object_0_stage_0{"Object_0_stage_0"};
inline constexpr MovieName Object_glow{"Object_glow"};
inline constexpr MovieName final_animation{"final_animation"};
inline constexpr MovieName final_card_MC{"final_card_MC"};
inline constexpr StaticMovieName share_card_MC{"share_card_MC"};
inline constexpr StaticMovieName black_hole_c1{"black_hole_c1"};
inline constexpr MovieName ui_tip_elixir_Mc{"ui_tip_elixir_Mc"};  // in the interface's set

}  // namespace game::buildCards
