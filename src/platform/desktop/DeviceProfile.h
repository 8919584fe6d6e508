#pragma once
#include <optional>
#include <string>
#include <vector>

#include "core/Record.h"

namespace platform {

/// The phone or tablet that the desktop stands for. A file may change single facts of one:
///     {"device": "tablet", "languages": ["de-AT", "en"], "hasNetwork": false}
struct DeviceProfile {
    std::string device;
    int width = 0, height = 0;
    double dpi = 0;
    std::string osName = "Android", osVersion = "13";
    std::string osText = "Linux, with the keys of Windows";  // so the game listens to the keyboard
    std::string manufacturer = "Winterglow";
    std::vector<std::string> languages;   // without any, those of the desktop
    std::optional<bool> hasNetwork;       // when absent, as it is
    std::optional<std::string> uniqueId;  // when absent, made once and kept

    static constexpr auto fields =
        core::record<&DeviceProfile::device, &DeviceProfile::width, &DeviceProfile::height,
                     &DeviceProfile::dpi, &DeviceProfile::osName, &DeviceProfile::osVersion,
                     &DeviceProfile::osText, &DeviceProfile::manufacturer, &DeviceProfile::languages,
                     &DeviceProfile::hasNetwork, &DeviceProfile::uniqueId>();
};

/// "phone, small phone, …"
std::string deviceNames();

/// By the name of a device or of a file. Throws what is wrong, with the names that there are.
DeviceProfile findDevice(const std::string& nameOrFile);

}  // namespace platform
