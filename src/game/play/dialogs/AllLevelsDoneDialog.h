#pragma once
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/mobile/reminders/Reminders.h"
#include "game/play/dialogs/names/ui.h"

namespace game {

/// The last level is won. There is nothing left to remind the player of.
class AllLevelsDoneDialog : public FrondelDialog {
    DialogLook look() const override {
        return {.frame = {ui::ui_all_levdone_bgMc, 1010, 1322, -27, 520},
                .title = getText("congrats_all_levels"),
                .closedBy = ClosedBy::NOTHING};
    }
    void fill() override {
        drawGraphics(ui::new_santa_all_levels_done)->setPosition(505, 850);
        sizeRatio(0.82);
        addText(getText("all_done_levels_1"), {.y = 1060, .size = 60, .height = 220});
        addOkButton();
        Reminders::cancelAllNotifications();
    }
};

}  // namespace game
