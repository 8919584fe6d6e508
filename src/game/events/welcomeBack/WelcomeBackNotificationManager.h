#pragma once
#include "game/mobile/reminders/INotificationManager.h"

namespace game {

/// Invites the player back on each day on which a greater gift begins.
class WelcomeBackNotificationManager : public INotificationManager {
public:
    void refreshNotifications() override;
};

}  // namespace game
