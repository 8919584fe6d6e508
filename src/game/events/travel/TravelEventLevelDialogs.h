#pragma once
#include "game/play/dialogs/LevelEndDialog.h"

namespace game {

/// Not built yet: a level of the journey is won. That doesn't count on the level map.
class TravelEventCompleteDialog : public CompleteDialog {
    void bookWin() override {}
};

/// Not built yet: a level of the journey is lost.
class TravelEventDefeatDialog : public DefeatDialog {};

}  // namespace game
