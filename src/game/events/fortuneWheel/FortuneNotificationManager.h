#pragma once
#include "game/mobile/reminders/INotificationManager.h"

namespace game {

/// Tells when the wheel has rested, and calls the player back after a day.
class FortuneNotificationManager : public INotificationManager {
public:
    void refreshNotifications() override;

private:
    void build() override { refreshNotifications(); }
};

}  // namespace game
