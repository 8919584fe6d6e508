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

    /// Tells the studio of something that the player needn't know. `method` says where.
    void saveWarning(std::string_view message, std::string_view method);

    void registerInstallation() {}
    /// Nothing to do as long as the server doesn't know the player.
    void updatePlayer(const Value& /*fields*/) {}
};

}  // namespace game
