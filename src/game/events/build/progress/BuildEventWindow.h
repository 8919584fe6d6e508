#pragma once
#include "core/Time.h"
#include "game/events/build/progress/BuildEventData.h"

namespace game {

/// When a build event runs for its player: questions to the configuration, his record, and the moment by the
/// clock that he can't set. With the shortest time that everybody gets, and the days that were bought.
///     theBuildEvent()->window().end()
struct BuildEventWindow {
    const BuildEventConfig& config;
    const BuildEventData& data;
    Date now;

    Date end() const;
    /// Never again once it has said farewell, whatever the device's clock says: only an extension opens it
    /// anew, or the server's time when it was too early.
    bool isOpen() const;
    /// It was begun, and its time is over.
    bool hasEnded() const;
    /// An hour after the last thing was finished.
    bool isClosed() const;
    bool canBePlayed() const { return isOpen() && !isClosed(); }
    bool isOver() const { return hasEnded() || isClosed(); }
    /// For all others it is over. He has days left that he was promised as he came, or has paid for.
    bool isLonger() const { return canBePlayed() && now >= config.endTime; }
    bool isFarewellDue() const;
    /// What the studio publishes now isn't the event that the player has: it has another name, or comes
    /// again.
    bool isAnother(const BuildEventConfig& published) const;

private:
    bool isWithin(Date end) const { return config.startTime <= now && now < end; }
};

inline BuildEventWindow windowOf(const BuildEventSavedData& saved, Date now) {
    return {saved.config, saved.data, now};
}

}  // namespace game
