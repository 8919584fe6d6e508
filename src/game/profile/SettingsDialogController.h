#pragma once
#include "game/kit/flows/BaseDialogViewController.h"

namespace game {

/// Not built yet: the settings. So far music and sound.
class SettingsDialogController : public BaseDialogViewController {
    void onStart() override;
};

}  // namespace game
