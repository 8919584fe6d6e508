/*
 * Appends each record as a JSON line with its time, and starts a new file once the old one is too
 * long.
 */
#include "platform/desktop/DesktopTelemetry.h"

#include <filesystem>

#include "core/DateText.h"
#include "core/Json.h"

namespace platform {

// With `ate` the position starts at the end, so that tellp() in keep() counts what earlier runs
// wrote.
DesktopTelemetry::DesktopTelemetry(Time* time, std::string file)
    : RecordedTelemetry(time), _name(std::move(file)), _file(_name, std::ios::app | std::ios::ate) {}

void DesktopTelemetry::keep(Value record) {
    if (_file.tellp() > MOST_BYTES) {
        std::error_code problem;
        std::filesystem::rename(_name, _name + ".before", problem);
        _file = std::ofstream(_name);
    }
    record["at"] = core::toDateText({_time->now()});
    _file << core::toJson(record) << std::endl;
}

}  // namespace platform
