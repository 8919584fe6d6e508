#include "game/events/fortuneWheel/FortuneNotificationManager.h"

#include "game/app/NotificationsConfig.h"
#include "game/events/fortuneWheel/FortuneWheelManager.h"
#include "game/kit/tools/Clocks.h"

namespace game {

void FortuneNotificationManager::refreshNotifications() {
    constexpr int RESTED = NotificationsConfig::ID_FORTUNE_MESSAGE_1;
    constexpr int NEXT_DAY = NotificationsConfig::ID_FORTUNE_MESSAGE_2;
    const FortuneWheelManager* wheel = FortuneWheelManager::getInstance();
    if (!wheel->IsEventReady()) return;
    const Span wait = wheel->rules().getTimeForNewSpin();
    if (wheel->rules().isAdAllowedByAttempts() && wait > 0ms)
        schedule(RESTED, deviceTime() + wait, "fortune_notif_msg1"_text);
    schedule(NEXT_DAY, deviceTime() + 23h, "fortune_notif_msg2"_text);
}

}  // namespace game
