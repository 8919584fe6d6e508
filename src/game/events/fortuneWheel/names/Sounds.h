/*
 * Gives the sounds of the wheel and its penguin typed constants, each with the same spelling as
 * the string inside it.
 */
#pragma once
#include "game/names/SoundClass.h"

/// What one hears of the wheel and its penguin.
namespace game::fortuneWheel {

inline constexpr SoundClass FortuneWinS{"FortuneWinS"};
inline constexpr SoundClass FortuneRotateS{"FortuneRotateS"};
inline constexpr SoundClass FortuneArrowS{"FortuneArrowS"};
inline constexpr SoundClass FortuneSpinTapS{"FortuneSpinTapS"};
// The spelling belongs to the string, too; changing it there would ask for another sound.
inline constexpr SoundClass FortunePenguinWateS{"FortunePenguinWateS"};
inline constexpr SoundClass Fortune_sound1{"Fortune_sound1"};
inline constexpr SoundClass Fortune_change_wheel_1{"Fortune_change_wheel_1"};
inline constexpr SoundClass Fortune_change_wheel_2{"Fortune_change_wheel_2"};
inline constexpr SoundClass Fortune_round{"Fortune_round"};
inline constexpr SoundClass FortunePenguinDialogTipS{"FortunePenguinDialogTipS"};
inline constexpr SoundClass FortunePenguinClapS{"FortunePenguinClapS"};
inline constexpr SoundClass FortuneHappyPenguinS{"FortuneHappyPenguinS"};
inline constexpr SoundClass Fortune_win_ticket{"Fortune_win_ticket"};
inline constexpr SoundClass FortuneTipS{"FortuneTipS"};
// A type of its own: the dialog hands this one to the music manager's playLoop, not to playSound.
inline constexpr MusicClass FortuneDialogMusic{"FortuneDialogMusic"};

}  // namespace game::fortuneWheel
