#pragma once
#include "game/kit/dialogs/Dialog.h"

namespace game {

/// Not built yet: tells the developer for a second that the edited level was saved. Until then no other is
/// saved.
class SavedLevelDialog : public Dialog {
public:
    void destroy() override;

protected:
    void onOpened() override;
};

}  // namespace game
