#pragma once
#include <cstdlib>
#include <filesystem>
#include <string>

#include "core/Error.h"

namespace platform {

/// An empty folder that goes with this object: the save of a player who is new, and soon forgotten.
class ScratchFolder {
public:
    ScratchFolder() {
        if (!::mkdtemp(_path.data())) throw core::Error("Can't make the folder " + _path);
    }
    ScratchFolder(const ScratchFolder&) = delete;
    ScratchFolder& operator=(const ScratchFolder&) = delete;
    ~ScratchFolder() { std::filesystem::remove_all(_path); }

    const std::string& path() const { return _path; }

private:
    std::string _path = std::filesystem::temp_directory_path() / "winterglow-XXXXXX";
};

}  // namespace platform
