#pragma once
#include "game/names/ArtName.h"

/// The pictures that the game starts with, one for each shape of screen.
namespace game::start {

inline constexpr PictureName StartUp_2_3_HD{"StartUp_2_3_HD"};
inline constexpr PictureName StartUp_3_4{"StartUp_3_4"};
inline constexpr PictureName StartUp_3_4_HD{"StartUp_3_4_HD"};
inline constexpr PictureName StartUp_9_16{"StartUp_9_16"};
inline constexpr PictureName StartUp_9_16_HD{"StartUp_9_16_HD"};
inline constexpr PictureName StartUp_iPadPro{"StartUp_iPadPro"};
inline constexpr PictureName StartUp_iPhoneX{"StartUp_iPhoneX"};

}  // namespace game::start
