#pragma once
#include <cstdlib>
#include <filesystem>
#include <string>

namespace platform {

/// A folder of the disk that goes with the test.
class TemporaryFolder {
public:
    TemporaryFolder() { ::mkdtemp(_path.data()); }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;
    ~TemporaryFolder() { std::filesystem::remove_all(_path); }

    const std::string& path() const { return _path; }
    std::string operator/(const std::string& name) const { return _path + '/' + name; }

private:
    std::string _path = std::filesystem::temp_directory_path() / "winterglow-XXXXXX";
};

}  // namespace platform
