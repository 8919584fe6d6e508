#include "platform/SafeFile.h"

#include "core/Context.h"
#include "core/Error.h"
#include "core/Json.h"
#include "core/Text.h"

namespace platform {

namespace {

constexpr std::string_view DAMAGED = ".damaged-";

/// The studio should hear of it, and the game goes on.
void report(const std::string& problem) {
    core::guarded([&] { throw core::Error(problem); });
}

}  // namespace

SafeFile::SafeFile(Files* files, const Path& path)
    : _files(files), _path(path), _before((path.text() + ".before").c_str()) {}

std::optional<core::Value> SafeFile::read(
    const std::function<std::optional<core::Value>(std::string_view)>& decode) {
    for (const Path& path : {_path, _before}) {
        if (!_files->stat(Root::STORAGE, path)) continue;
        const auto bytes = _files->read(Root::STORAGE, path);
        if (auto value = bytes ? decode(*bytes) : std::nullopt) return value;
        if (bytes) {
            setAside(path);
        } else {
            // It may be whole, and readable again when the device is unlocked.
            _mayWrite = false;
            report(path.text() + " can't be read, so nothing is saved in its place");
        }
    }
    return {};
}

void SafeFile::setAside(const Path& path) {
    const double modified = _files->stat(Root::STORAGE, path)->modified;
    const std::string aside = core::join(path.text(), DAMAGED, modified);
    _mayWrite &= _files->rename(path, aside.c_str());
    removeOldOnes();
    report(core::join(path.text(), " is damaged and set aside as ", aside));
}

/// Each is as large as a save.
void SafeFile::removeOldOnes() {
    constexpr size_t KEPT = 3;
    const std::string& text = _path.text();
    const size_t slash = text.rfind('/');
    const std::string folder = text.substr(0, std::min(slash, text.size())), name = text.substr(slash + 1);
    std::vector<std::pair<double, std::string>> damaged;
    for (const auto& [file, stat] : _files->list(Root::STORAGE, folder.c_str()))
        if (file.starts_with(name) && file.find(DAMAGED) != file.npos)
            damaged.emplace_back(stat.modified, core::join(folder, '/', file));
    std::ranges::sort(damaged, std::greater());
    for (size_t old = KEPT; old < damaged.size(); ++old) _files->remove(damaged[old].second.c_str());
}

bool SafeFile::write(std::string_view bytes) {
    if (!_mayWrite) return false;
    // Cut off in between, the copy before is the newest.
    if (_files->stat(Root::STORAGE, _path)) _files->rename(_path, _before);
    return _files->write(_path, bytes);
}

bool SafeFile::replace(std::string_view bytes) {
    return _mayWrite && _files->write(_before, bytes) && _files->write(_path, bytes);
}

void requireStorable(std::string_view key, const core::Value& value) {
    constexpr int AROUND = 2;  // the file's record, and the one that a date is written as
    if (value.depth() + AROUND > core::deepestJson(core::JsonForm::EXACT))
        throw core::ArgumentError(core::join("\"", key, "\" is nested too deep to be saved"));
}

}  // namespace platform
