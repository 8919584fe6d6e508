#pragma once
#include <string>
#include <vector>

#include "game/cloud/server/ParseDB.h"
#include "game/kit/views/Controller.h"

namespace game {

/// Takes every error that nobody caught, and reports each once. What can't be sent waits in the saved state.
class ErrorHandler : public Controller {
public:
    static constexpr int OFFLINE_ERRORS_MAX = 10;

    /// The crash that ended an earlier run is sent, unless that was long ago.
    static void tryToShowPendingNativeCrash();
    /// A record that has waited. When it fails again it waits on, like a new one.
    static void sendAgain(const Value& record);

    /// It wasn't reported before.
    EventSender<ParseDB::ErrorData> newError{this};

protected:
    void build() override;

private:
    void onUncaught(const std::exception& error);
    /// Waits until there is a saved state to look into.
    void handleWhenPossible(const ParseDB::ErrorData& error);
    void handle(const ParseDB::ErrorData& error);
    bool isReported(const ParseDB::ErrorData& error) const;

    static void send(const ParseDB::ErrorData& error);
    static void keepForLater(const Value& record);

    std::vector<ParseDB::ErrorData> _reported;
};

}  // namespace game
