/*
 * Turns a name or a JSON file into a checked description of a device. A built-in name is answered
 * straight from the table; a file starts from a table entry too and then overrides parts of it. A
 * name that fits nothing ends in an ArgumentError that lists the known devices.
 */
#include "platform/desktop/DeviceProfile.h"

#include <filesystem>

#include "core/Error.h"
#include "core/Text.h"
#include "platform/desktop/JsonFile.h"

namespace platform {

namespace {

struct Screen {
    const char* device;
    int width, height;
    double dpi;
};

/// The game knows notches and tablets by the exact size of their screens, and phones by their shape.
constexpr Screen SCREENS[] = {
    {"phone", 1080, 1920, 480},      {"small phone", 720, 1280, 320},  {"short phone", 640, 960, 320},
    {"wide phone", 1200, 1920, 320}, {"long phone", 1080, 2340, 480},  {"notched phone", 1125, 2436, 480},
    {"tablet", 1536, 2048, 320},     {"small tablet", 768, 1024, 160}, {"large tablet", 2048, 2732, 320},
};

std::optional<DeviceProfile> findByName(const std::string& name) {
    const auto screen = std::ranges::find(SCREENS, name, &Screen::device);
    if (screen == std::end(SCREENS)) return {};
    DeviceProfile profile;
    profile.device = name;
    profile.width = screen->width;
    profile.height = screen->height;
    profile.dpi = screen->dpi;
    return profile;
}

[[noreturn]] void refuse(const std::string& name) {
    throw core::ArgumentError(core::join("No device or file \"", name, "\". There are: ", deviceNames()));
}

}  // namespace

std::string deviceNames() {
    std::string names;
    for (const Screen& screen : SCREENS) names += core::join(names.empty() ? "" : ", ", screen.device);
    return names;
}

// Built-in names win over files, so a file called "phone" is not opened.
DeviceProfile findDevice(const std::string& nameOrFile) {
    if (const auto profile = findByName(nameOrFile)) return *profile;
    if (!std::filesystem::exists(nameOrFile)) refuse(nameOrFile);

    const core::Value changes = readJsonFile(nameOrFile);
    const std::string name = changes.find("device") ? changes["device"].text() : "phone";
    auto profile = findByName(name);
    if (!profile) refuse(name);
    // The file's fields go over those of the base: {"device": "tablet", "width": 1600} gives 1600
    // x 2048 at 320 dpi.
    core::readValue(changes, *profile);
    // Checked after the merge, since a file can spoil a good size; the negated form also turns
    // away a dpi that is NaN.
    if (profile->width < 1 || profile->height < 1 || !(profile->dpi > 0))
        throw core::ArgumentError(core::join(nameOrFile, ": a screen needs a width, a height and a dpi"));
    return *profile;
}

}  // namespace platform
