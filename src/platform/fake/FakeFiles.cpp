/*
 * Keeps two tables of files in memory, one for the installed folder and one for storage, each
 * sorted by whole path. Folders are not stored: they follow from the paths that `filesIn` finds.
 * Writing and renaming both pass `canTakeWrite`, which plays the faults a test has set, while
 * `put` goes past it. What the install table lacks is sought in `_installed`, if that is set.
 */
#include "platform/fake/FakeFiles.h"

#include <ranges>

namespace platform {

namespace {

/// The files inside a folder stand side by side: from the first path that begins with its name and a slash.
auto filesIn(auto& files, const Path& folder) {
    // With the slash, folder "a/b" takes in "a/b/c" but not "a/bc".
    const std::string prefix = folder.text() + '/';
    const auto first = files.lower_bound(prefix);
    auto end = first;
    while (end != files.end() && end->first.starts_with(prefix)) ++end;
    return std::ranges::subrange(first, end);
}

}  // namespace

Files::Stat FakeFiles::statOf(const File& file) {
    return {false, static_cast<double>(file.bytes.size()), file.modified};
}

void FakeFiles::put(Root root, const Path& path, Bytes bytes) {
    // A program's last work is done while its time ends.
    files(root)[path.text()] = {std::move(bytes), _time ? _time->now() : 0};
}

void FakeFiles::setModified(Root root, const Path& path, double milliseconds) {
    // Throws std::out_of_range when the table has no such file.
    files(root).at(path.text()).modified = milliseconds;
}

std::optional<Bytes> FakeFiles::read(Root root, const Path& path) const {
    const auto found = files(root).find(path.text());
    if (found != files(root).end()) return found->second.bytes;
    if (root == Root::INSTALL && _installed) return _installed->read(root, path);
    return {};
}

bool FakeFiles::write(const Path& path, std::string_view bytes) {
    if (!canTakeWrite(path, bytes.size())) return false;
    put(Root::STORAGE, path, Bytes(bytes));
    if (written) written(path);
    return true;
}

bool FakeFiles::rename(const Path& from, const Path& to) {
    if (!_storage.contains(from.text()) || !canTakeWrite(to, 0)) return false;
    // The right side is evaluated first, so the old entry is out before the new one is made, and
    // renaming a file to itself keeps it. The time of change moves along.
    _storage[to.text()] = std::move(_storage.extract(from.text()).mapped());
    if (written) written(to);
    return true;
}

bool FakeFiles::canTakeWrite(const Path& path, size_t size) {
    // Bytes of a file about to be replaced still count as used, so the new content needs its full
    // size free.
    if (isReadOnly || static_cast<double>(size) > freeBytes()) return false;
    if (writesLeft == 0) return false;
    // Unset means no limit. With 2, two calls get past this point and the third is refused;
    // renames count as well.
    if (writesLeft) --*writesLeft;
    // For "a/b/c" this looks at "a" and "a/b": nothing can lie below a path that is itself a file.
    for (size_t end = path.text().find('/'); end != std::string::npos; end = path.text().find('/', end + 1))
        if (_storage.contains(path.text().substr(0, end))) return false;
    // Nor may a file take the path of a folder that has files in it.
    return filesIn(_storage, path).empty();
}

bool FakeFiles::remove(const Path& path) {
    // Where nothing can be removed, it is a success only if nothing was there.
    if (isReadOnly) return !stat(Root::STORAGE, path);
    const auto inside = filesIn(_storage, path);
    _storage.erase(inside.begin(), inside.end());
    _storage.erase(path.text());
    return true;
}

std::optional<Files::Stat> FakeFiles::stat(Root root, const Path& path) const {
    const auto found = files(root).find(path.text());
    if (found != files(root).end()) return statOf(found->second);
    const auto inside = filesIn(files(root), path);
    if (!inside.empty()) return Stat{true, 0, inside.begin()->second.modified};
    if (root == Root::INSTALL && _installed) return _installed->stat(root, path);
    return {};
}

std::vector<Files::Entry> FakeFiles::list(Root root, const Path& folder) const {
    std::map<std::string, Stat> entries;
    // These go in first, so that an entry of the same name from our own table replaces them.
    if (root == Root::INSTALL && _installed)
        for (const Entry& entry : _installed->list(root, folder)) entries[entry.name] = entry.stat;
    for (const auto& [path, file] : filesIn(files(root), folder)) {
        // In folder "a", the path "a/b/c.txt" leaves "b/c.txt" and gives the folder "b"; "a/d.txt"
        // has no further slash and gives the file "d.txt". Several files in "b" still make one
        // entry, as the map is keyed by name.
        const std::string inside = path.substr(folder.text().size() + 1);
        const size_t slash = inside.find('/');
        const bool isFolder = slash != std::string::npos;
        entries[inside.substr(0, slash)] = isFolder ? Stat{true, 0, file.modified} : statOf(file);
    }
    std::vector<Entry> list;
    for (const auto& [name, stat] : entries) list.push_back({name, stat});
    return list;
}

double FakeFiles::freeBytes() const {
    double free = capacity;
    for (const auto& [path, file] : _storage) free -= static_cast<double>(file.bytes.size());
    return free;
}

}  // namespace platform
