#pragma once
#include "game/mobile/reminders/INotificationManager.h"

namespace game {

/// Reminds a player who leaves that his lives are back, and that somebody waits for him at the event.
class BuildEventNotificationManager : public INotificationManager {
public:
    void refreshNotifications() override;
};

}  // namespace game
