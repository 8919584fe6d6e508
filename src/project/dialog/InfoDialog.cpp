/*
 * Lifts notices from the common dialog layer to the super dialog layer.
 */
#include "project/dialog/InfoDialog.h"

#include "project/app/AppLayers.h"

namespace game {

Group* InfoDialog::preferredLayer() const { return appLayers()->superDialog; }

}  // namespace game
