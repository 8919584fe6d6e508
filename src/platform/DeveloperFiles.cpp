/*
 * Tries a developer tool's file name first as a checked path in the storage folder, and only when
 * that is refused as an absolute name.
 */
#include "platform/DeveloperFiles.h"

#include <filesystem>
#include <fstream>

#ifdef WINTERGLOW_DEVELOPER
namespace platform {

std::optional<Bytes> readDeveloperFile(const Files& files, const std::string& name) {
    if (const auto path = Path::from(name)) return files.read(Root::STORAGE, *path);
    std::error_code problem;
    if (!name.starts_with('/') || !std::filesystem::is_regular_file(name, problem)) return {};
    std::ifstream file(name, std::ios::binary);
    if (!file) return {};
    return Bytes(std::istreambuf_iterator<char>(file), {});
}

bool writeDeveloperFile(Files& files, const std::string& name, std::string_view bytes) {
    if (const auto path = Path::from(name)) return files.write(*path, bytes);
    // Without the flush, bytes that fail to reach the file would show only after the answer.
    return name.starts_with('/') && std::ofstream(name, std::ios::binary) << bytes << std::flush;
}

}  // namespace platform
#endif
