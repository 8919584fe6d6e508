/*
 * Clears the saved account id and its flag together and writes them out at once.
 */
#include "game/cloud/player/AppleSignInFacade.h"

#include "game/app/AppData.h"

namespace game {

void AppleSignInFacade::disconnect() {
    appData()->appleUserId.clear();
    appData()->appleActive = false;
    appData()->write();
}

}  // namespace game
