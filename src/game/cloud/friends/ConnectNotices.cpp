/*
 * Closes a notice unless it is locked, then rebuilds the map if that was asked for and it shows.
 */
#include "game/cloud/friends/ConnectNotices.h"

#include "game/app/Application.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

void ConnectNotice::onClose() {
    if (isLocked()) return;
    InfoWithIconDialog::onClose();
    if (_afterOk == REBUILDS_MAP && app()->screenManager->isOn(ScreenNames::LEVEL_PACK)) app()->goToMap();
}

}  // namespace game
