/*
 * Gives the harbour's art names that the compiler can check, sorted by kind: plain pictures,
 * static movies and movies. The constants are inline, so any number of sources may include them.
 * Each identifier repeats its string letter for letter, and a search for one finds the other.
 */
#pragma once
#include "game/names/ArtName.h"

/// What only the balloon harbour's interface has.
namespace game::harbourUi {

inline constexpr PictureName btn_green_orange_ocher_el1{"btn_green_orange_ocher_el1"};
inline constexpr PictureName btn_green_orange_ocher_el2{"btn_green_orange_ocher_el2"};
inline constexpr PictureName btn_blue_orange_ocher_el1{"btn_blue_orange_ocher_el1"};
inline constexpr PictureName btn_blue_orange_ocher_el2{"btn_blue_orange_ocher_el2"};
inline constexpr PictureName bg_btn_blue_orange{"bg_btn_blue_orange"};
// From here on the type is StaticMovieName, no longer PictureName. The type is part of the name's
// meaning, so an entry moved between the groups must change it too.
inline constexpr StaticMovieName btn_green_ocher_bg4{"btn_green_ocher_bg4"};
inline constexpr StaticMovieName bg_welcome_c1{"bg_welcome_c1"};
inline constexpr StaticMovieName bg_welcome_c2{"bg_welcome_c2"};
inline constexpr StaticMovieName bg_paper_beige_mc2{"bg_paper_beige_mc2"};
inline constexpr StaticMovieName cf_dialog_bg_continue_mc3{"cf_dialog_bg_continue_mc3"};
inline constexpr StaticMovieName time_line_bg_mc2{"time_line_bg_mc2"};
inline constexpr MovieName rabbit_end{"rabbit_end"};
inline constexpr MovieName rabbit_happy{"rabbit_happy"};
inline constexpr MovieName rabbit_sad{"rabbit_sad"};
// The string has the same double "f" as the identifier. Correcting it here alone would ask for a
// movie of another name.
inline constexpr MovieName rabbit_affraid{"rabbit_affraid"};
inline constexpr MovieName rabbit_lives{"rabbit_lives"};
inline constexpr MovieName rabbit_tip{"rabbit_tip"};
inline constexpr MovieName heart_animation_welcome_d{"heart_animation_welcome_d"};
inline constexpr MovieName hand_anim{"hand_anim"};

}  // namespace game::harbourUi
