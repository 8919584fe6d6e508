#pragma once
#include "core/Value.h"
#include "platform/Reports.h"
#include "teskFramework/Framework.h"

namespace game {

/// What the game keeps on the server: the player, the device, errors.
class ParseDB : public Object {
public:
    /// What went wrong, and where the player was.
    struct ErrorData {
        std::string message{}, description{}, name{}, stacktrace{};
        int id = platform::ErrorInfo::NO_ID;
    };
    static constexpr const char* NATIVE_CRASH = "NATIVE_CRASH";

    /// Sends an error, or the crash of an earlier run when that is the message. `onFail` is told the record.
    void saveErrorData(const ErrorData& error, Callback<> onSuccess = {}, Callback<Value> onFail = {});

    void registerInstallation() {}
    /// Nothing to do as long as the server doesn't know the player.
    void updatePlayer(const Value& /*fields*/) {}
};

}  // namespace game
