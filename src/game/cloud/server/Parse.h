#pragma once
#include <string>

#include "core/Callback.h"
#include "core/Value.h"

namespace game {

/// Talks to the server in JSON. A call is answered later, never inside it, and is never tried again; a
/// `success` that throws is followed by `error`. A request leaves after the save of the event that asked for
/// it: the server never knows more than the disk.
class Parse {
public:
    struct Error {
        std::string text{};
        bool isRefusal = false;  // the server has answered, and said no; otherwise nobody knows what it did
    };
    using Success = core::Callback<core::Value>;
    using Failure = core::Callback<Error>;

    struct Query {
        core::Value where{};
        int limit = 0;
        std::string include{}, order{};
    };

    static void Get(std::string_view className, const Query& query, Success success, Failure error = {});
    static void Post(std::string_view className, const core::Value& record, Success success = {},
                     Failure error = {});
    static void Put(std::string_view className, std::string_view objectId, const core::Value& fields,
                    Success success = {}, Failure error = {});
    /// A record that is JSON already, because it is too large for a value. Without an id it makes a new one.
    static void Write(std::string_view className, std::string json, std::string_view objectId,
                      Success success = {}, Failure error = {});
    static void Delete(std::string_view className, std::string_view objectId, Success success = {},
                       Failure error = {});
    /// A cloud function. Its value stands under "result".
    static void Code(std::string_view functionName, const core::Value& params = {}, Success success = {},
                     Failure error = {});
    static void Batch(const core::Value::List& requests, Success success = {}, Failure error = {});
    static void Call(const std::string& url, std::string_view method, const core::Value& params,
                     Success success, Failure error);

    /// Whether this build knows a server. Without one every call fails.
    static bool hasServer();
    /// For developers: every call fails, without a request.
    static void disableAllDevCalls(bool isDisabled);

    // The server's own kinds of values.
    static core::Value pointer(std::string_view className, std::string_view objectId);
    static core::Value increment(double amount);
    static core::Value removal();
    static core::Value date(std::string_view iso);
    /// An element of a batch: it changes the record of that id, or without one makes a new one.
    static core::Value batchWrite(std::string_view className, const core::Value& fields,
                                  std::string_view objectId = "");
    static core::Value batchDelete(std::string_view className, std::string_view objectId);
};

}  // namespace game
