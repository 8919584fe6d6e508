#pragma once
#include "core/Value.h"
#include "game/app/Framework.h"
#include "game/names/TextKey.h"

namespace game {

/// The reminders of an event. It is asked whenever the player leaves, after all have been cancelled.
class INotificationManager : public Object {
public:
    virtual void refreshNotifications() = 0;
    /// For those that make no sense any more once the player is back.
    virtual void cancelOnActivate() {}

protected:
    /// Under the title that all have, in place of another with that id.
    static void schedule(int id, Date at, TextKey message);
};

}  // namespace game
