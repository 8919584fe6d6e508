#pragma once
#include "game/play/dialogs/CompleteDialog.h"
#include "game/play/dialogs/DefeatDialog.h"

namespace game {

/// Not built yet: a level of the journey is won. That doesn't count on the level map.
class TravelEventCompleteDialog : public CompleteDialog {
    void bookWin() override {}
};

/// Not built yet: a level of the journey is lost.
class TravelEventDefeatDialog : public DefeatDialog {};

}  // namespace game
