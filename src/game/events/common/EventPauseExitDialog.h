#pragma once
#include "game/play/dialogs/PauseExitDialog.h"

namespace game {

/// Whether to leave a level from its pause, when an event has something at stake there.
class EventPauseExitDialog : public PauseExitDialog {
    void ask() override { createText("competition_exit_title"_text, "competition_exit_descr"_text); }
};

}  // namespace game
