#pragma once
#include "core/Value.h"
#include "game/kit/views/Controller.h"

namespace game {

/// Not built yet: the player's identity on the server, and the sync of all that is saved.
class CloudManager : public Controller {
public:
    /// Sends what is new here and takes what is new there. `shouldLogUserSession` counts a session.
    void sync(bool shouldLogUserSession = false);
    EventSender<> maxDoneLevelUpdatedEvent{this};  // the server's was taken
    /// Brings the wallet in line with the server's count. It answers also when that has failed.
    virtual void syncDiamonds(const Callback<>& done = {}) { done(); }

    /// Error reports that have waited for the network. What fails again waits on.
    void sendLocalErrorsToParseServer();

    static void logFbConnect(std::string_view location);
    static void logGameEconomy(const Value& data);
    static void logCollectibles(int count, int levelNum);
    static void logFreeBonus(const Value& data);
    static void logDialogsShowing(std::string_view dialogName, std::string_view dialogType);
    static void logVictory(const Value& record);
    static void logFailure(const Value& record);
    static void logInitStep(int step);
};

}  // namespace game
