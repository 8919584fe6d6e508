#pragma once
#include "game/mobile/reminders/INotificationManager.h"

namespace game {

/// Tells the player when the music box opens, or that it will soon close.
class StreakEventNotificationManager : public INotificationManager {
public:
    void refreshNotifications() override;

private:
    void build() override { refreshNotifications(); }
};

}  // namespace game
