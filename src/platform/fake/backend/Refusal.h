#pragma once
#include <string>

namespace platform {

/// Why the stand-in backend says no. The codes are those of the real server.
struct Refusal {
    enum Code {
        NOT_FOUND = 101,
        BAD_COLUMN_NAME = 105,
        BAD_JSON = 107,
        WRONG_TYPE = 111,
        FUNCTION_FAILED = 141,
    };

    Code code;
    std::string text;
};

}  // namespace platform
