#pragma once
#include "game/names/ArtName.h"

/// The curtain with its tips, and the snow. Loaded first, and kept.
namespace game::gate {

inline constexpr PictureName snowflake{"snowflake"};
inline constexpr PictureName blackBackGate{"blackBackGate"};

inline constexpr MovieName gateMc{"gateMc"};
inline constexpr MovieName gate_exitMc{"gate_exitMc"};
inline constexpr MovieName gateTips1Mc{"gateTips1Mc"};
inline constexpr MovieName gateTips2Mc{"gateTips2Mc"};
inline constexpr MovieName gateTips3Mc{"gateTips3Mc"};
inline constexpr MovieName gateTips4Mc{"gateTips4Mc"};
inline constexpr MovieName gateTips5Mc{"gateTips5Mc"};
inline constexpr MovieName gateTips6Mc{"gateTips6Mc"};
inline constexpr MovieName gateTips7Mc{"gateTips7Mc"};
inline constexpr MovieName gateTips9Mc{"gateTips9Mc"};
inline constexpr MovieName gateTips10Mc{"gateTips10Mc"};
inline constexpr MovieName gateTips11Mc{"gateTips11Mc"};
inline constexpr MovieName gateTips12Mc{"gateTips12Mc"};
inline constexpr MovieName gateTips13Mc{"gateTips13Mc"};
inline constexpr MovieName gateTips14Mc{"gateTips14Mc"};
inline constexpr MovieName gateTips15Mc{"gateTips15Mc"};
inline constexpr MovieName gateTips16Mc{"gateTips16Mc"};
inline constexpr MovieName gateTips17Mc{"gateTips17Mc"};
inline constexpr MovieName gateTips18Mc{"gateTips18Mc"};
inline constexpr MovieName gateTips19Mc{"gateTips19Mc"};

}  // namespace game::gate
