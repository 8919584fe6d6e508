#pragma once
#include <fstream>

#include "platform/RecordedTelemetry.h"

namespace platform {

/// What the game would send, a line for each message, for whoever develops it. The older half makes room when
/// the file has grown too long.
class DesktopTelemetry : public RecordedTelemetry {
public:
    static constexpr int MOST_BYTES = 1'000'000;  // of each half

    /// A file of the disk; the older half lies beside it.
    DesktopTelemetry(Time* time, std::string file);

protected:
    void keep(Value record) override;

private:
    const std::string _name;
    std::ofstream _file;
};

}  // namespace platform
