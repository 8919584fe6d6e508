/*
 * Closes the notice unless it is locked, then replaces a current map with a new one if
 * REBUILDS_MAP asks for it.
 */
#include "game/profile/connect/ConnectNotices.h"

#include "game/app/Application.h"
#include "game/map/LevelPack.h"

namespace game {

void ConnectNotice::onClose() {
    if (isLocked()) return;
    InfoWithIconDialog::onClose();
    if (_afterOk == REBUILDS_MAP && LevelPack::current()) app()->changeScreen(make<LevelPack>());
}

}  // namespace game
