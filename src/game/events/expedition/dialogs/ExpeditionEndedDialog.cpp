/*
 * Tells the player, through a talking squirrel, that the expedition's time is over. The dialog
 * settles nothing itself: OK leads to onClose, which leaves the house for the map.
 */
#include "game/events/expedition/dialogs/ExpeditionEndedDialog.h"

#include "game/app/Application.h"
#include "game/events/common/TalkingHero.h"
#include "game/events/expedition/dialogs/ExpeditionDialogs.h"
#include "game/events/expedition/house/HouseArt.h"
#include "game/events/expedition/names/Sounds.h"
#include "game/events/expedition/names/level.h"

namespace game {

DialogLook ExpeditionEndedDialog::look() const {
    DialogLook look =
        expeditionDialog(expedition::dialog_bg_end_event_mc1, 920, 1213, getText("expedition_end_title"));
    look.isLockedUntilItStands = true;
    return look;
}

void ExpeditionEndedDialog::fill() {
    auto* squirrel = addChild(make<TalkingHero>(expeditionLibrary(), expedition::squirrel_predefeat,
                                                expedition::ExpeditionPredefeatSnd));
    squirrel->setPosition({460, 650});
    squirrel->content()->setScale(0.9);
    addText(getText("expedition_end_desc"),
            {.y = 815, .size = 62, .width = 770, .height = 180, .color = ICE_BROWN});
    addButton(
        {.color = GREEN_ICE},
        {.y = 1034, .text = getText("BTN_OK"), .width = 484, .fontSize = 92, .atlas = expeditionAtlas()},
        on<&ExpeditionEndedDialog::onClose>(this));
}

void ExpeditionEndedDialog::onClose() {
    // A second tap, or one while the dialog is still locked, is ignored. The lock is taken before
    // leaving and kept in _decision, so goToMap isn't called twice.
    if (isLocked()) return;
    _decision = lock();
    app()->goToMap();
}

}  // namespace game
