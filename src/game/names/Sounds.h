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
inline constexpr SoundClass SharePhotoS{"SharePhotoS"};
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
inline constexpr SoundClass ApplePieS{"ApplePieS"};
inline constexpr SoundClass BonusCreatingS{"BonusCreatingS"};
inline constexpr SoundClass CandleS{"CandleS"};
inline constexpr SoundClass ExtraMovesS{"ExtraMovesS"};
inline constexpr SoundClass FillBasket1_Snd{"FillBasket1_Snd"};
inline constexpr SoundClass FillBasket2_Snd{"FillBasket2_Snd"};
inline constexpr SoundClass FillBasket3_Snd{"FillBasket3_Snd"};
inline constexpr SoundClass FillBasket4_Snd{"FillBasket4_Snd"};
inline constexpr SoundClass FireworkExplS{"FireworkExplS"};
inline constexpr SoundClass FireworksActiveS{"FireworksActiveS"};
inline constexpr SoundClass FireworksLightS{"FireworksLightS"};
inline constexpr SoundClass GarlandRolloffS{"GarlandRolloffS"};
inline constexpr SoundClass GiftOpenS{"GiftOpenS"};
inline constexpr SoundClass HitSnowmachineS{"HitSnowmachineS"};
inline constexpr SoundClass HitSnowmanS{"HitSnowmanS"};
inline constexpr SoundClass InSock1S{"InSock1S"};
inline constexpr SoundClass InSock2S{"InSock2S"};
inline constexpr SoundClass InSock3S{"InSock3S"};
inline constexpr SoundClass InSock4S{"InSock4S"};
inline constexpr SoundClass InSock5S{"InSock5S"};
inline constexpr SoundClass LockBreakingS{"LockBreakingS"};
inline constexpr SoundClass Match_BearForm_Snd{"Match_BearForm_Snd"};
inline constexpr SoundClass Match_Bubbles_Snd{"Match_Bubbles_Snd"};
inline constexpr SoundClass MittenS{"MittenS"};
inline constexpr SoundClass PresentS{"PresentS"};
inline constexpr SoundClass PutBonusS{"PutBonusS"};
inline constexpr SoundClass ReplaceFiguresS{"ReplaceFiguresS"};
inline constexpr SoundClass SantaChimneyS{"SantaChimneyS"};
inline constexpr SoundClass SnowClearS{"SnowClearS"};
inline constexpr SoundClass SnowMachineS{"SnowMachineS"};
inline constexpr SoundClass SnowMachineWakeS{"SnowMachineWakeS"};
inline constexpr SoundClass SnowmanLandingS{"SnowmanLandingS"};
inline constexpr SoundClass SwampAppearS{"SwampAppearS"};
inline constexpr SoundClass TipSanta2S{"TipSanta2S"};
inline constexpr SoundClass TipSanta3S{"TipSanta3S"};

// The end of a level, and who helps on the way
inline constexpr SoundClass TaskS{"TaskS"};
inline constexpr SoundClass Star1S{"Star1S"};
inline constexpr SoundClass Star2S{"Star2S"};
inline constexpr SoundClass Star3S{"Star3S"};
inline constexpr SoundClass LevelCompletedS{"LevelCompletedS"};
inline constexpr SoundClass FailS{"FailS"};
inline constexpr SoundClass TipSanta1S{"TipSanta1S"};

// Boosters, prizes and heroes
inline constexpr SoundClass AddBoosterS{"AddBoosterS"};
inline constexpr SoundClass BuyS{"BuyS"};
inline constexpr SoundClass StorySalePieceS{"StorySalePieceS"};
inline constexpr SoundClass Candy_break_flyS{"Candy_break_flyS"};
inline constexpr SoundClass Candy_enrollmentS{"Candy_enrollmentS"};
inline constexpr SoundClass Complete_deer1S{"Complete_deer1S"};
inline constexpr SoundClass Complete_deer2S{"Complete_deer2S"};
inline constexpr SoundClass Complete_deer3S{"Complete_deer3S"};
inline constexpr SoundClass Complete_santa1S{"Complete_santa1S"};
inline constexpr SoundClass Complete_santa2S{"Complete_santa2S"};
inline constexpr SoundClass Complete_santa3S{"Complete_santa3S"};
inline constexpr SoundClass Fail_deer1S{"Fail_deer1S"};
inline constexpr SoundClass Fail_deer2S{"Fail_deer2S"};
inline constexpr SoundClass Fail_deer3S{"Fail_deer3S"};
inline constexpr SoundClass Fail_santa1S{"Fail_santa1S"};
inline constexpr SoundClass Fail_santa2S{"Fail_santa2S"};
inline constexpr SoundClass NewCompleteS{"NewCompleteS"};
inline constexpr SoundClass PotFill1S{"PotFill1S"};
inline constexpr SoundClass PotFill3S{"PotFill3S"};
inline constexpr SoundClass PotFill5S{"PotFill5S"};
inline constexpr SoundClass PotFullS{"PotFullS"};
inline constexpr SoundClass StarInLevelS{"StarInLevelS"};
inline constexpr SoundClass StreakAppearingS{"StreakAppearingS"};
inline constexpr SoundClass StreakClosingS{"StreakClosingS"};
inline constexpr SoundClass StreakOpeningS{"StreakOpeningS"};
inline constexpr SoundClass TakeGiftS{"TakeGiftS"};
inline constexpr SoundClass TipDeer1S{"TipDeer1S"};
inline constexpr SoundClass TipDeer2S{"TipDeer2S"};
inline constexpr SoundClass TipDeer3S{"TipDeer3S"};

// Music
inline constexpr MusicClass MenuS{"MenuS"};
inline constexpr MusicClass GamePlayS{"GamePlayS"};
inline constexpr MusicClass GrinchGamePlayS{"GrinchGamePlayS"};
inline constexpr MusicClass StreakPlayingS{"StreakPlayingS"};

}  // namespace game
