#pragma once
#include "game/map/dialogs/BaseDialogHandler.h"

namespace game {

/// A new player of the experiment sees the map for the first time before level 8, and is shown once how a
/// level is begun there. No other dialog follows.
class LevelTutorialDialogHandler : public BaseDialogHandler {
public:
    bool handle() override;
};

}  // namespace game
