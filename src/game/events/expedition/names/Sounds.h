#pragma once
#include "game/names/SoundClass.h"

/// What one hears of the expedition.
namespace game::expedition {

inline constexpr SoundClass ExpeditionMoreLivesSnd{"ExpeditionMoreLivesSnd"};
inline constexpr SoundClass ExpeditionTalkingSnd{"ExpeditionTalkingSnd"};
inline constexpr SoundClass ExpeditionPredefeatSnd{"ExpeditionPredefeatSnd"};
inline constexpr SoundClass ExpeditionPrelevelSnd{"ExpeditionPrelevelSnd"};
inline constexpr SoundClass ExpeditionHappySnd{"ExpeditionHappySnd"};
inline constexpr SoundClass ExpeditionSadSnd{"ExpeditionSadSnd"};
inline constexpr SoundClass ExpeditionPickaxeSnd{"ExpeditionPickaxeSnd"};
inline constexpr SoundClass ExpeditionRunningSnd{"ExpeditionRunningSnd"};
inline constexpr SoundClass ExpeditionSquirrelIdle1Snd{"ExpeditionSquirrelIdle1Snd"};
inline constexpr SoundClass ExpeditionSquirrelIdle2Snd{"ExpeditionSquirrelIdle2Snd"};
inline constexpr SoundClass ExpeditionSquirrelIdle3Snd{"ExpeditionSquirrelIdle3Snd"};
inline constexpr SoundClass Complete_event_levelS{"Complete_event_levelS"};

// Each house brings its own.
inline constexpr std::string_view ExpeditionLocationMusic = "ExpeditionLocationMusic";
inline constexpr std::string_view ExpeditionGamePlayMusic = "ExpeditionGamePlayMusic";

}  // namespace game::expedition
