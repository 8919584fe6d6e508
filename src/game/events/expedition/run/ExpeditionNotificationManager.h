#pragma once
#include "game/mobile/reminders/INotificationManager.h"

namespace game {

/// Reminds a player who leaves that his lives are back, that a house waits for him, or that its time runs
/// out.
class ExpeditionNotificationManager : public INotificationManager {
public:
    void refreshNotifications() override;
};

}  // namespace game
