#pragma once
#include "core/EventSender.h"
#include "core/Value.h"
#include "game/app/Framework.h"
#include "platform/Time.h"

namespace game {

/// Not built yet: a clock that the player can't set: the device's, corrected by the server's.
class OnlineTimeManager : public Object {
public:
    void tryToGetTimeAfterPPAccepted() {}
    /// Milliseconds since 1970.
    double getTimeNow() const { return global<platform::Time>()->now(); }
    Date getDateNow() const { return {getTimeNow()}; }
    EventSender<> onTimeReceivedEvent{this};
};

}  // namespace game
