#pragma once
#include "core/Record.h"

namespace game {

/// Where a row stands on its way. Saves hold these numbers.
struct LogStatus {
    enum { NONE, PREPARE, SENT, SUCCESS, ERROR, NO_INTERNET };
};

/// A row for the server's logs that waits to be sent.
struct ParsePostTask {
    std::string className;
    core::Value data = core::Value::record();
    int id = 0;
    int errorCount = 0;  // how often the server has refused it
    int status = LogStatus::NONE;

    static constexpr auto fields =
        core::record<&ParsePostTask::className, &ParsePostTask::data, &ParsePostTask::id,
                     &ParsePostTask::errorCount, &ParsePostTask::status>();
};

}  // namespace game
