#pragma once
#include "game/kit/dialogs/Dialog.h"

namespace game {

/// Not built yet: lets the events' badges fly off a won board. So far it has nothing to show, and goes at
/// once.
class PreCompleteBadgesDialog : public Dialog {
protected:
    void onOpened() override;
};

}  // namespace game
