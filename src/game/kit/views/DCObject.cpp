/*
 * Removes the call only while its clock still holds it; clearing both references makes a second
 * destroy() harmless.
 */
#include "game/kit/views/DCObject.h"

namespace game {

void DCObject::destroy() {
    if (delayedCall && currJuggler && currJuggler->contains(delayedCall)) currJuggler->remove(delayedCall);
    delayedCall = nullptr;
    currJuggler = nullptr;
}

}  // namespace game
