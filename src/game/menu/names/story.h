#pragma once
#include "game/names/ArtName.h"

/// The comic that a new player sees.
namespace game::story {

inline constexpr PictureName gradient_bg_long2{"gradient_bg_long2"};

inline constexpr StaticMovieName story_skip_btn_new{"story_skip_btn_new"};
inline constexpr StaticMovieName story_next_btn_new{"story_next_btn_new"};

/// Where each picture of the comic begins to show.
inline constexpr std::string_view EPISODES[] = {"start_s01ep01", "start_s01ep02", "start_s01ep03",
                                                "start_s01ep04"};
inline constexpr MovieName Story_2_mc{"Story_2_mc", EPISODES};
inline constexpr MovieName Story_2_mc_long{"Story_2_mc_long", EPISODES};

}  // namespace game::story
