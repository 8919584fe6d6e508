#pragma once
#include "game/mobile/INotificationManager.h"

namespace game {

/// Reminders that the device shows while the game is away. Not built yet: all but those of events.
class LocalNotificationManager : public Object {
public:
    /// From now on a tapped reminder is noticed, also the one that has started the game.
    static void registerForNotifications();
    /// Those that make no sense any more once the player is back.
    void cancelSomeNotificationsOnActivate() {}

protected:
    void build() override;

private:
    void planAll();

    std::vector<Ref<INotificationManager>> _events;
};

}  // namespace game
