#pragma once
#include "core/Value.h"
#include "game/cloud/server/Lookup.h"
#include "game/kit/views/Controller.h"

namespace game {

/// A clock that the player can't set: the device's, corrected by the server's. From a departure, or after
/// somebody has set the device's, until the server has answered again it is that alone, so it may jump.
class OnlineTimeManager : public Controller {
public:
    /// Milliseconds since 1970.
    double getTimeNow() const;
    Date getDateNow() const { return {getTimeNow()}; }
    /// The same, but a trip to the background doesn't move it: the server's last answer counts until the next
    /// one. For what comes back with time, and must neither come early nor be taken away again.
    double getLastKnownTime() const;

    bool isOnlineTimeReceived() const { return _onlineTimeReceived; }
    EventSender<> onTimeReceivedEvent{this};
    EventSender<> serverIsBackEvent{this};  // after a question that it has left open

    void tryToGetTimeAfterPPAccepted() { request(); }

    // For developers. The game then does as after a trip to the background.
    void cheatsAddDay(int count);
    void cheatsAddHour(int count);
    void cheatsAddMinute(int count);
    void cheatsReset() { shiftTo(0); }

protected:
    void build() override;

private:
    void request();
    void onAnswer(const Lookup<double>& serverTime);
    void onActivated();
    void watchDevice();
    void shiftTo(double milliseconds);

    Weak<DelayedCall> _retry;
    bool _onlineTimeReceived = false, _isServerAway = false;
    std::optional<double> _timeDifference;        // milliseconds, by the last answer
    double _cheatTimeShift = 0, _deviceLead = 0;  // milliseconds
};

}  // namespace game
