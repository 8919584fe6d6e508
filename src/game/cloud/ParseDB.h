#pragma once
#include "core/Value.h"
#include "game/app/Framework.h"
#include "platform/Reports.h"

namespace game {

/// Not built yet: what the game keeps on the server: the player, the device, errors.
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
    /// Writes the fields to the player's record, and with them the sessions and the play time that the server
    /// hasn't heard of. As long as it doesn't know the player nothing happens, and `done` never comes.
    void updatePlayer(Value fields = Value::record(), Callback<bool /*isUpdated*/> done = {});

private:
    // What updates that wait for their answer are telling: another one must not tell it again.
    int _sessionsUnderWay = 0;
    double _playTimeUnderWay = 0;
};

}  // namespace game
