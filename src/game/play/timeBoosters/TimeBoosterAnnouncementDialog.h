#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// On the map, once: from now on boosters can be taken into a level. It leads to the next one.
class TimeBoosterAnnouncementDialog : public FrondelDialog {
    DialogLook look() const override;
    void fill() override;
    void onClose() override;
};

}  // namespace game
