#pragma once
#include "core/Record.h"

namespace game {

/// A row for the server's logs that waits to be sent.
struct ParsePostTask {
    std::string className;
    core::Value data = core::Value::record();
    int id = 0, errorCount = 0;
    int status = 0;  // 0 new, 2 on its way, 3 sent, 4 failed, 5 waits for the network

    static constexpr auto fields =
        core::record<&ParsePostTask::className, &ParsePostTask::data, &ParsePostTask::id,
                     &ParsePostTask::errorCount, &ParsePostTask::status>();
};

}  // namespace game
