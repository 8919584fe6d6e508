/*
 * Names the art that the places share, whatever their own library holds. LevelButtons and
 * SleepingPicture take it from travelArt, by these strings, so a string may change only together
 * with the art. The constants are inline and can be included by several sources.
 */
#pragma once
#include "game/names/ArtName.h"

/// What any place of the journey shows, and its levels.
namespace game::travel {

// The place
inline constexpr PictureName back_icon{"back_icon"};
inline constexpr StaticMovieName Level_base{"Level_base"};
inline constexpr PictureName Level_base_el2{"Level_base_el2"};
inline constexpr MovieName head_travel{"head_travel"};
inline constexpr MovieName head_travel_iphoneX{"head_travel_iphoneX"};

// A picture wakes up
inline constexpr MovieName particl_completedMc{"particl_completedMc"};
// Two halves of one motion: the sleeping picture goes through the first, then its look is changed,
// and the new picture goes through the second.
inline constexpr SampleMovieName changeStateStart{"changeStateStart"};
inline constexpr SampleMovieName changeStateEnd{"changeStateEnd"};
// Takes the place of the particles and of the motion where the place is dusty.
inline constexpr MovieName dust_effect{"dust_effect"};
// Stretched to the size of the picture it lies behind. SleepingPicture reckons with 240 as its
// natural size, so a light drawn larger or smaller needs another LIGHT_SIZE there.
inline constexpr MovieName place_light{"place_light"};

// Levels
inline constexpr PictureName holiday_level_done_base{"holiday_level_done_base"};
// Beware of the words: "play" is the level whose turn it is, "next" are those after it. With two
// levels done, level 3 gets the play base, 4 and 5 this one.
inline constexpr PictureName holiday_level_next_base{"holiday_level_next_base"};
inline constexpr PictureName holiday_level_play_base{"holiday_level_play_base"};
inline constexpr PictureName icon_level_done_base{"icon_level_done_base"};
inline constexpr PictureName icon_level_next_base{"icon_level_next_base"};
inline constexpr PictureName icon_level_play_base{"icon_level_play_base"};
inline constexpr PictureName icon_ok{"icon_ok"};
inline constexpr PictureName icon_skip_level{"icon_skip_level"};

// Lives
inline constexpr PictureName heart_lives_icon{"heart_lives_icon"};
inline constexpr PictureName life_icon_travel{"life_icon_travel"};
inline constexpr StaticMovieName TimerBackStatic_brown_2{"TimerBackStatic_brown_2"};

// The present
inline constexpr StaticMovieName present3_done{"present3_done"};
inline constexpr MovieName present3_ending{"present3_ending"};
inline constexpr MovieName present3_idle{"present3_idle"};
// Played once, then present3_done is put in its place, so its last frame should look like that
// picture or the suitcase jumps.
inline constexpr MovieName present3_open{"present3_open"};
inline constexpr MovieName reward_world_static_animMc{"reward_world_static_animMc"};

// Dialogs, and the frame of the postcard
inline constexpr PictureName boosr_shop_el3{"boosr_shop_el3"};
inline constexpr StaticMovieName boosr_shop_el4{"boosr_shop_el4"};
inline constexpr StaticMovieName glow2_eMc{"glow2_eMc"};
inline constexpr StaticMovieName ui_ivent_BuyLifesDialog_backStatic{"ui_ivent_BuyLifesDialog_backStatic"};
inline constexpr StaticMovieName ui_ivent_d1_bgMc{"ui_ivent_d1_bgMc"};
inline constexpr StaticMovieName ui_ivent_time_its_over_bgMc{"ui_ivent_time_its_over_bgMc"};
inline constexpr StaticMovieName ui_ivent_victorybgMc{"ui_ivent_victorybgMc"};
inline constexpr StaticMovieName ui_popUp7_bgMc{"ui_popUp7_bgMc"};
inline constexpr StaticMovieName ui_skipLevel_video_bgMc{"ui_skipLevel_video_bgMc"};

}  // namespace game::travel
