/*
 * Gives the art of the dialogs around a level typed names, so that code refers to a constant
 * instead of repeating a string. Pictures, static movies and movies have a type each, which tells
 * what kind of art a name stands for. The constants are inline, so the header can be included in
 * many sources and still define each of them once.
 */
#pragma once
#include "game/names/ArtName.h"

/// What the dialogs around a level show.
namespace game::ui {

// Constant and string are spelled alike, capitals included: icon_off, but icon_On.
inline constexpr PictureName bag{"bag"};
inline constexpr PictureName bubble_task_icon{"bubble_task_icon"};
inline constexpr PictureName candle_task_icon{"candle_task_icon"};
inline constexpr PictureName chocolate{"chocolate"};
inline constexpr PictureName icon_off{"icon_off"};
inline constexpr PictureName icon_On{"icon_On"};
inline constexpr PictureName lock3{"lock3"};
inline constexpr PictureName match1Back{"match1Back"};
inline constexpr PictureName match2Back{"match2Back"};
inline constexpr PictureName minion_sprite{"minion_sprite"};
inline constexpr PictureName pie_el2{"pie_el2"};
inline constexpr PictureName present_icon_task{"present_icon_task"};
inline constexpr PictureName rock3{"rock3"};
inline constexpr PictureName snowman1_e1{"snowman1_e1"};
inline constexpr PictureName star_off{"star_off"};

inline constexpr StaticMovieName candyTip{"candyTip"};
inline constexpr StaticMovieName close_back_dark_blue{"close_back_dark_blue"};
inline constexpr StaticMovieName new_santa_all_levels_done{"new_santa_all_levels_done"};
inline constexpr StaticMovieName start_part{"start_part"};
inline constexpr StaticMovieName ui_all_levdone_bgMc{"ui_all_levdone_bgMc"};

// The spelling doesn't tell these from the static movies above; only the type does.
inline constexpr MovieName basket_mc1{"basket_mc1"};
inline constexpr MovieName CandyGoCounterAdd{"CandyGoCounterAdd"};
inline constexpr MovieName CandyGoCounterDefeat{"CandyGoCounterDefeat"};
inline constexpr MovieName CandyGoCounterDone{"CandyGoCounterDone"};
inline constexpr MovieName particl_completedMc{"particl_completedMc"};

}  // namespace game::ui
