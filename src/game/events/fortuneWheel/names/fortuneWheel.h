/*
 * Gives the pictures and animations of the wheel typed constants, each spelled like the string
 * inside it. The type tells how a piece is drawn: a PictureName is taken from an atlas, a
 * StaticMovieName is a still from a library, and a MovieName is an animation that needs a clock.
 */
#pragma once
#include "game/names/ArtName.h"

/// The wheel of fortune with its penguin. What a sector may show is named by the configuration: its pictures
/// are there, too.
namespace game::fortuneWheel {

// The booth and its three wheels
inline constexpr PictureName arrow_spin{"arrow_spin"};
inline constexpr StaticMovieName fortune_wheel_dialog_pb{"fortune_wheel_dialog_pb"};
inline constexpr MovieName lamps_animation{"lamps_animation"};
inline constexpr MovieName lamps_animation_2{"lamps_animation_2"};
inline constexpr MovieName lamps_animation_3{"lamps_animation_3"};
inline constexpr StaticMovieName btn_spin{"btn_spin"};
// Played once over the wheel when a spin begins, half transparent and with additive blending.
inline constexpr MovieName effect_wheel{"effect_wheel"};
inline constexpr StaticMovieName fortune_wheel_s5{"fortune_wheel_s5"};
inline constexpr StaticMovieName fortune_wheel_s6_2{"fortune_wheel_s6_2"};
inline constexpr StaticMovieName fortune_wheel_s9_3{"fortune_wheel_s9_3"};
inline constexpr MovieName wheel_animation1{"wheel_animation1"};
inline constexpr StaticMovieName arrow{"arrow"};
inline constexpr MovieName prize_open{"prize_open"};
inline constexpr MovieName prize_idle{"prize_idle"};
inline constexpr MovieName prize_ending{"prize_ending"};
// The three ticket faces are listed in FreeSpinButtons by wheel number, wood first.
inline constexpr StaticMovieName Btn_wood_ticket{"Btn_wood_ticket"};
inline constexpr StaticMovieName Btn_silver_ticket{"Btn_silver_ticket"};
inline constexpr StaticMovieName Btn_gold_ticket{"Btn_gold_ticket"};

// The penguin, and what he says
inline constexpr MovieName pinguin_start{"pinguin_start"};
inline constexpr MovieName pinguin_idle1{"pinguin_idle1"};
inline constexpr MovieName pinguin_idle2{"pinguin_idle2"};
inline constexpr MovieName pinguin_idle3{"pinguin_idle3"};
inline constexpr MovieName pinguin_prize2{"pinguin_prize2"};
inline constexpr MovieName pinguin_Tip1{"pinguin_Tip1"};
inline constexpr PictureName ping_pl{"ping_pl"};
inline constexpr StaticMovieName ui_tip2_bgMc_copy{"ui_tip2_bgMc_copy"};
inline constexpr StaticMovieName ui_Fortunetip_bgMc{"ui_Fortunetip_bgMc"};
// Shared by the hint on the hub, which plays it once, and the map's tip, which loops it.
inline constexpr MovieName hand_anim{"hand_anim"};

}  // namespace game::fortuneWheel
