#pragma once
#include "game/mobile/reminders/INotificationManager.h"

namespace game {

/// Tells of the next race, and of the last two hours of one.
class CompetitionNotificationManager : public INotificationManager {
public:
    void refreshNotifications() override;

private:
    void build() override { refreshNotifications(); }
};

}  // namespace game
