#include "game/map/dialogs/MapRules.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/cloud/player/AppleSignInManager.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/reminders/Reminders.h"
#include "game/shop/pot/GoldenPotManager.h"

namespace game {

bool MapRules::takePotNotice(const LevelPackInitData& visit) {
    AppData* data = appData();
    if (data->maxDoneLevel() < GoldenPotManager::POT_FROM_LEVEL || visit.moving) return false;
    if (!data->seenEmptyPot) {
        data->seenEmptyPot = true;
    } else if (!data->seenHalfFullPot && data->diamondsInPot >= GoldenPotManager::middleDiamonds) {
        data->seenHalfFullPot = true;
    } else if (data->diamondsInPot == GoldenPotManager::maxDiamonds &&
               !TimeUtils::isTheSameDays(data->seenFullPotDate, TimeUtils::now())) {
        data->seenFullPot = true;
        data->seenFullPotDate = TimeUtils::now();
    } else {
        return false;
    }
    data->write();
    return true;
}

bool MapRules::isPushPromptDue(const LevelPackInitData& visit) {
    return appData()->maxDoneLevel() >= GamePlayConfig::PUSH_NOTIF_FROM_LEVEL && !visit.moving &&
           !Reminders::isRegisteredForNotifications() &&
           appData()->nextPushNotShown() < TimeUtils::now().milliseconds;
}

bool MapRules::isSocialInvitationDue(const LevelPackInitData&) {
    return appData()->maxDoneLevel() == GamePlayConfig::EXIT_TO_LEVEL_MAP_AFTER_LEVEL &&
           !appData()->isFacebookConnected && !appData()->wasFBConnected && !app()->appleSignIn->isSignedIn();
}

}  // namespace game
