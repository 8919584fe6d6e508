#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: reminders that the device shows while the game is away.
class LocalNotificationManager : public Object {
public:
    /// From now on a tapped reminder is noticed, also the one that has started the game.
    static void registerForNotifications();
    /// Those that make no sense any more once the player is back.
    void cancelSomeNotificationsOnActivate() {}

protected:
    void build() override;
};

}  // namespace game
