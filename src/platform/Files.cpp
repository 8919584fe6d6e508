/*
 * Checks texts as paths below a root, tells which root an address means, and moves reads and
 * writes to a worker. `Path::from` holds the rules; the constructor and `placeOf` go through it,
 * and `operator/` needs no new check because both halves have passed. The later calls share a
 * result holder between the worker, which fills it, and the callback, which hands it on.
 */
#include "platform/Files.h"

#include "core/Context.h"
#include "core/Error.h"
#include "core/Text.h"

namespace platform {

std::optional<Path> Path::from(std::string_view text) {
    // The length is given because the view would otherwise end before the zero byte.
    constexpr std::string_view FORBIDDEN{"\\\0", 2};
    if (text.starts_with('/') || text.find_first_of(FORBIDDEN) != std::string_view::npos) return {};

    Path path;
    // "a//./b/" becomes "a/b", while "a/../b" and "a/c:" are refused.
    for (const std::string_view name : core::split(text, "/")) {
        const bool isDrive = name.size() > 1 && name[1] == ':';
        if (name == ".." || isDrive) return {};
        if (name.empty() || name == ".") continue;
        if (!path._text.empty()) path._text += '/';
        path._text += name;
    }
    if (path._text.empty()) return {};
    return path;
}

Path::Path(const char* text) {
    auto path = from(text);
    if (!path) throw core::ArgumentError(core::join("No path below a folder: \"", text, "\""));
    _text = std::move(path->_text);
}

Path Path::operator/(const Path& inner) const {
    Path path = *this;
    path._text += '/';
    path._text += inner._text;
    return path;
}

std::optional<Files::Place> Files::placeOf(std::string_view address) const {
    const std::string mark = storageUrl();
    const size_t start = address.find(mark);
    const bool isStored = start != address.npos;
    // "app-storage:/levels/1.json" leaves "levels/1.json"; a second slash after the mark would
    // stay in front, and `from` refuses that.
    const auto path = Path::from(isStored ? address.substr(start + mark.size()) : address);
    if (!path) return {};
    return Place{isStored ? Root::STORAGE : Root::INSTALL, *path};
}

// The files are kept by the work, which only the main thread lets go.

Job Files::readLater(Root root, const Path& path, Callback<std::optional<Bytes>> done) {
    const auto bytes = std::make_shared<std::optional<Bytes>>();
    return core::global<Time>()->inBackground(
        [files = core::Ref<Files>(this), root, path, bytes] { *bytes = files->read(root, path); },
        core::always([done = std::move(done), bytes] { done(*bytes); }));
}

Job Files::writeLater(const Path& path, Bytes bytes, Callback<bool> done) {
    const auto isWritten = std::make_shared<bool>(false);
    return core::global<Time>()->inBackground(
        [files = core::Ref<Files>(this), path, bytes = std::move(bytes), isWritten] {
            *isWritten = files->write(path, bytes);
        },
        core::always([done = std::move(done), isWritten] { done(*isWritten); }));
}

}  // namespace platform
