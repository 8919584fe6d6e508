#pragma once
#include "game/mobile/reminders/INotificationManager.h"

namespace game {

/// Calls the player back: before a place closes, when the next one opens, and when his lives are there again.
class TravelEventNotificationManager : public INotificationManager {
public:
    void refreshNotifications() override;
};

}  // namespace game
