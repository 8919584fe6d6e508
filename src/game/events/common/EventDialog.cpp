/*
 * Loads a dialog's art before it is drawn, and closes the dialog undrawn if the loading fails or
 * it is no longer due.
 */
#include "game/events/common/EventDialog.h"

namespace game {

void EventDialog::prepare(Callback<> draw) {
    _art = own(make<DialogArt>(_sets));
    _art->load(tied([this, draw] { isStillDue() ? draw() : giveUp(); }), on<&EventDialog::giveUp>(this));
}

void EventDialog::giveUp() {
    if (beginToClose()) onRemove();
}

}  // namespace game
