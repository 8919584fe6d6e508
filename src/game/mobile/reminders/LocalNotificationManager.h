#pragma once
#include "game/mobile/reminders/INotificationManager.h"

namespace game {

/// Plans all reminders anew whenever the player leaves, so that who comes every day never gets one. It logs
/// those that were shown, and the one that was tapped.
class LocalNotificationManager : public Object {
public:
    /// From now on a tapped reminder is noticed, also the one that has started the game.
    static void registerForNotifications();

    void refreshNotifications();
    void cancelSomeNotificationsOnActivate();

protected:
    void build() override;

private:
    static void scheduleBaseReminders();

    std::vector<Ref<INotificationManager>> _events;
};

}  // namespace game
