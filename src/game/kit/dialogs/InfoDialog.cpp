/*
 * Puts the notice on the application's superDialog layer, whatever the base prefers.
 */
#include "game/kit/dialogs/InfoDialog.h"

#include "game/app/AppLayers.h"

namespace game {

Group* InfoDialog::preferredLayer() const { return appLayers()->superDialog; }

}  // namespace game
