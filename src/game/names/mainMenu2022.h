#pragma once
#include "game/names/ArtName.h"

/// The title screen.
namespace game::mainMenu2022 {

inline constexpr PictureName parkan_shite{"parkan_shite"};
inline constexpr PictureName parkan_shite_ADSbg{"parkan_shite_ADSbg"};
inline constexpr PictureName btn_play_main_menu{"btn_play_main_menu"};
inline constexpr PictureName btn_blue_bg{"btn_blue_bg"};
inline constexpr PictureName connect_support_icon{"connect_support_icon"};
inline constexpr PictureName IconStory{"IconStory"};

inline constexpr MovieName logo_animations{"logo_animations"};
inline constexpr MovieName santa_mm2022_main_menu{"santa_mm2022_main_menu"};
inline constexpr MovieName elf_mm2022_short_a1{"elf_mm2022_short_a1"};

}  // namespace game::mainMenu2022
