#pragma once
#include <string>

#include "core/Callback.h"
#include "core/Value.h"

namespace game {

/// Talks to the server in JSON.
class Parse {
public:
    using Success = core::Callback<core::Value>;
    /// Told what went wrong, or "" when the server said nothing.
    using Failure = core::Callback<std::string>;

    /// Puts a new record into a class of the server.
    static void Post(std::string_view className, const core::Value& record, Success success, Failure error);

    /// One request, with a body unless `params` is none. The answer never comes inside the call.
    static void Call(const std::string& url, std::string_view method, const core::Value& params,
                     Success success, Failure error);
};

}  // namespace game
