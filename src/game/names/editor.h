#pragma once
#include "game/names/ArtName.h"

/// What only the level editor shows.
namespace game::editorArt {

inline constexpr PictureName babble_place{"babble_place"};
inline constexpr PictureName btn_arrow{"btn_arrow"};
inline constexpr PictureName bubble_place_2{"bubble_place_2"};
inline constexpr PictureName checkFrame1{"checkFrame1"};
inline constexpr PictureName checkFrame2{"checkFrame2"};
inline constexpr PictureName editorBtn{"editorBtn"};
inline constexpr PictureName editorBtn2{"editorBtn2"};
inline constexpr PictureName editor_btn{"editor_btn"};
inline constexpr PictureName editor_elem1{"editor_elem1"};
inline constexpr PictureName editor_elem2{"editor_elem2"};
inline constexpr PictureName emptyChocolate{"emptyChocolate"};
inline constexpr PictureName emptyElem{"emptyElem"};
inline constexpr PictureName frameElement{"frameElement"};
inline constexpr PictureName selector{"selector"};

}  // namespace game::editorArt
