#pragma once
#include "game/names/ArtName.h"

/// What stands around the levels of a house: the same names for each.
namespace game::expedition {

// Above the board, and below it
inline constexpr StaticMovieName bg_orange_brown_mc10{"bg_orange_brown_mc10"};
inline constexpr StaticMovieName bg_orange_brown_mc20{"bg_orange_brown_mc20"};

// The frames of its dialogs
inline constexpr StaticMovieName dialog_bg_complete_mc1{"dialog_bg_complete_mc1"};
inline constexpr StaticMovieName dialog_bg_predefeat_mc2{"dialog_bg_predefeat_mc2"};
inline constexpr StaticMovieName dialog_bg_end_event_mc1{"dialog_bg_end_event_mc1"};
inline constexpr StaticMovieName cf_dialog_bg_emerald_out_of_moves_mc1{
    "cf_dialog_bg_emerald_out_of_moves_mc1"};
inline constexpr StaticMovieName cf_dialog_bg_emerald_keep_trying_mc1{"cf_dialog_bg_emerald_keep_trying_mc1"};
inline constexpr StaticMovieName cf_dialog_bg_emerald_keep_trying_mc2{"cf_dialog_bg_emerald_keep_trying_mc2"};
inline constexpr StaticMovieName cf_dialog_bg_emerald_more_lives_mc1{"cf_dialog_bg_emerald_more_lives_mc1"};
inline constexpr StaticMovieName cf_dialog_bg_emerald_more_lives_mc2{"cf_dialog_bg_emerald_more_lives_mc2"};
inline constexpr StaticMovieName cf_dialog_bg_emerald_more_lives_mc3{"cf_dialog_bg_emerald_more_lives_mc3"};

}  // namespace game::expedition
