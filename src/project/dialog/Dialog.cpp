/*
 * Puts dialogs on the common dialog layer. Closing has no animation here, so both closing events
 * follow each other directly.
 */
#include "project/dialog/Dialog.h"

#include "project/app/AppLayers.h"

namespace game {

Group* Dialog::preferredLayer() const { return appLayers()->dialog; }

void Dialog::startDestroy() {
    startDestroyEvent.dispatch();
    removeEvent.dispatch();
}

void Dialog::destroy() {
    startDestroyEvent.destroy();
    removeEvent.destroy();
    View::destroy();
}

}  // namespace game
