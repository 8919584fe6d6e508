#include "game/events/welcomeBack/WelcomeBackNotificationManager.h"

#include "game/app/NotificationsConfig.h"
#include "game/events/welcomeBack/WelcomeBackManager.h"
#include "game/kit/tools/Clocks.h"

namespace game {

void WelcomeBackNotificationManager::refreshNotifications() {
    const WelcomeBackConfig config = WelcomeBackManager::getInstance()->config();
    for (const WelcomeBackRangeData& range : config.ranges)
        schedule(NotificationsConfig::ID_WELCOME_BACK_BASE + range.giftNumber,
                 serverTime() + days(range.minDays), "wellcome_back_notif_msg1"_text);
}

}  // namespace game
