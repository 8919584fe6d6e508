#pragma once
#include "game/names/ArtName.h"

/// The interface of a build event: each brings its own pictures, under the same names.
namespace game::buildUi {

inline constexpr PictureName lives_christmas_fair{"lives_christmas_fair"};
inline constexpr PictureName icon_for_heart{"icon_for_heart"};
inline constexpr PictureName btn_green_brown_el1{"btn_green_brown_el1"};
inline constexpr PictureName btn_green_brown_el2{"btn_green_brown_el2"};
inline constexpr PictureName btn_blue_brown_el1{"btn_blue_brown_el1"};
inline constexpr PictureName btn_blue_brown_el2{"btn_blue_brown_el2"};
inline constexpr PictureName cf_clapperboard{"cf_clapperboard"};

inline constexpr StaticMovieName btn_close_orange{"btn_close_orange"};
inline constexpr StaticMovieName cf_dialog_bg_emerald_more_lives_mc1{"cf_dialog_bg_emerald_more_lives_mc1"};
inline constexpr StaticMovieName cf_dialog_bg_emerald_more_lives_mc2{"cf_dialog_bg_emerald_more_lives_mc2"};
inline constexpr StaticMovieName cf_dialog_bg_emerald_more_lives_mc3{"cf_dialog_bg_emerald_more_lives_mc3"};

inline constexpr MovieName character_life{"character_life"};
inline constexpr MovieName fox_light_effect{"fox_light_effect"};

}  // namespace game::buildUi
