#pragma once
#include "game/cloud/logs/CloudLog.h"
#include "game/kit/views/Controller.h"

namespace game {

/// Not built yet: the player's identity on the server, and the sync of all that is saved.
class CloudManager : public Controller, public CloudLog {
public:
    /// Sends what is new here and takes what is new there. `shouldLogUserSession` counts a session.
    void sync(bool shouldLogUserSession = false);
    EventSender<> maxDoneLevelUpdatedEvent{this};  // the server's was taken
    EventSender<> onUserIDsGathered{this};
    /// Brings the wallet in line with the server's count. It answers also when that has failed.
    virtual void syncDiamonds(const Callback<>& done = {}) { done(); }
};

}  // namespace game
