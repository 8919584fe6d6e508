#pragma once
#include "game/names/SoundClass.h"

/// All sounds and music that the code plays, by the names of their files. A class that has no source yet is
/// silent, and tools/content/missing lists it.
namespace game {

// Buttons, dialogs, the curtain
inline constexpr SoundClass ClickS{"ClickS"};
inline constexpr SoundClass PopupOpenS{"PopupOpenS"};
inline constexpr SoundClass PopupCloseS{"PopupCloseS"};
inline constexpr SoundClass Show_pop_upS{"Show_pop_upS"};
inline constexpr SoundClass GateBeginS{"GateBeginS"};
inline constexpr SoundClass GateEndS{"GateEndS"};

// The board
inline constexpr SoundClass SwapS{"SwapS"};
inline constexpr SoundClass BadMoveS{"BadMoveS"};
inline constexpr SoundClass TileOnPlace1S{"TileOnPlace1S"};
inline constexpr SoundClass TileOnPlace2S{"TileOnPlace2S"};
inline constexpr SoundClass TileOnPlace3S{"TileOnPlace3S"};
inline constexpr SoundClass TileOnPlace4S{"TileOnPlace4S"};
inline constexpr SoundClass TileOnPlace5S{"TileOnPlace5S"};
inline constexpr SoundClass Match1S{"Match1S"};
inline constexpr SoundClass Match2S{"Match2S"};
inline constexpr SoundClass Match3S{"Match3S"};
inline constexpr SoundClass Match4S{"Match4S"};
inline constexpr SoundClass Match5S{"Match5S"};
inline constexpr SoundClass BombS{"BombS"};
inline constexpr SoundClass CrossBombS{"CrossBombS"};
inline constexpr SoundClass ColorBombS{"ColorBombS"};
inline constexpr SoundClass WallBreakingS{"WallBreakingS"};
inline constexpr SoundClass BubbleS{"BubbleS"};
inline constexpr SoundClass Match_Choko_Snd{"Match_Choko_Snd"};

// The end of a level, and who helps on the way
inline constexpr SoundClass TaskS{"TaskS"};
inline constexpr SoundClass Star1S{"Star1S"};
inline constexpr SoundClass Star2S{"Star2S"};
inline constexpr SoundClass Star3S{"Star3S"};
inline constexpr SoundClass LevelCompletedS{"LevelCompletedS"};
inline constexpr SoundClass FailS{"FailS"};
inline constexpr SoundClass TipSanta1S{"TipSanta1S"};

// Music
inline constexpr MusicClass MenuS{"MenuS"};
inline constexpr MusicClass GamePlayS{"GamePlayS"};
inline constexpr MusicClass GrinchGamePlayS{"GrinchGamePlayS"};

}  // namespace game
