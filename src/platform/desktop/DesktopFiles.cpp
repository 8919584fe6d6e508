/*
 * Keeps the game's files below two folders of the disk, one for what was installed and one for
 * storage, which alone is written to. A write goes to a fresh file in the unfinished folder, is
 * synced and then renamed over its target, so that a reader finds either the old bytes or the new
 * ones. The constructor locks the storage folder and holds it open until the destructor; a program
 * that finds it taken leaves the unfinished files alone.
 */
#include "platform/desktop/DesktopFiles.h"

#include <algorithm>
#include <cstdio>
#include <fcntl.h>
#include <filesystem>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace platform {

namespace disk = std::filesystem;

namespace {

/// An open file or folder of the disk.
class Handle {
public:
    // Takes over the descriptor and closes it at the end. A negative number, from a failed open,
    // is allowed: the methods then report failure, so callers needn't check first.
    explicit Handle(int number) : _number(number) {}
    // A copy would close the same number twice, by then perhaps another's file.
    Handle(const Handle&) = delete;
    Handle& operator=(const Handle&) = delete;
    ~Handle() {
        if (isOpen()) ::close(_number);
    }

    bool isOpen() const { return _number >= 0; }

    std::optional<Bytes> readAll() const {
        struct ::stat facts {};
        // Opening a folder for reading succeeds, so folders are turned away here.
        if (!isOpen() || ::fstat(_number, &facts) != 0 || !S_ISREG(facts.st_mode)) return {};
        Bytes bytes(static_cast<size_t>(facts.st_size), '\0');
        size_t done = 0;
        while (done < bytes.size()) {
            const ssize_t part = ::read(_number, bytes.data() + done, bytes.size() - done);
            if (part < 0) return {};
            if (part == 0) break;
            done += static_cast<size_t>(part);
        }
        // The file may have shrunk since its size was asked: of 100 bytes expected and 60 read, 60
        // stay.
        bytes.resize(done);
        return bytes;
    }

    bool write(std::string_view bytes) const {
        // The system may take only a part, so the rest is offered again. No bytes at all succeed
        // if the file is open.
        while (isOpen() && !bytes.empty()) {
            const ssize_t part = ::write(_number, bytes.data(), bytes.size());
            if (part <= 0) return false;
            bytes.remove_prefix(static_cast<size_t>(part));
        }
        return isOpen();
    }

    /// Returns when it is on the disk and survives a loss of power.
    bool sync() const { return isOpen() && ::fsync(_number) == 0; }

private:
    int _number;
};

bool syncFolder(const disk::path& folder) {
    return Handle(::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)).sync();
}

/// A new folder is there for good when the one around it is on the disk.
bool makeFolder(const disk::path& folder) {
    std::error_code problem;
    if (disk::is_directory(folder, problem)) return true;
    // Outer folders come first: for "/a/b" with only "/" there, "/a" is made and "/" synced, then
    // "/a/b" is made and "/a" synced. The root has no relative path, which ends the recursion.
    if (!folder.has_relative_path() || !makeFolder(folder.parent_path())) return false;
    // Another thread may have made it since the check above.
    const bool isThere = ::mkdir(folder.c_str(), 0700) == 0 || errno == EEXIST;
    return isThere && syncFolder(folder.parent_path());
}

/// Since 1970.
double milliseconds(const auto& time) {
    // The whole-number division drops what is below a millisecond: 1 s and 2,500,000 ns give 1002.
    return static_cast<double>(time.tv_sec) * 1000 + static_cast<double>(time.tv_nsec / 1'000'000);
}

std::optional<Files::Stat> statOf(const std::string& place) {
    struct ::stat facts {};
    // What can't be looked for just now may well be there: a save must not pass for a new one.
    if (::stat(place.c_str(), &facts) != 0 && errno != EACCES && errno != EIO) return {};
    return Files::Stat{S_ISDIR(facts.st_mode), static_cast<double>(facts.st_size),
                       milliseconds(facts.st_mtim)};
}

}  // namespace

// The storage path is made absolute, so a later change of the working folder doesn't move it.
// _unfinished is built from _storage and must stay declared after it.
DesktopFiles::DesktopFiles(std::string installFolder, const std::string& storageFolder)
    : _install(std::move(installFolder)),
      _storage(disk::absolute(storageFolder)),
      _unfinished(_storage + "/.unfinished") {
    makeFolder(_storage);
    // The lock lasts as long as this descriptor. O_CLOEXEC keeps it from programs started from
    // here, which could otherwise hold the lock beyond our end.
    _lock = ::open(_storage.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // A disk that knows no locks keeps nobody from playing.
    _isStorageTaken = ::flock(_lock, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
    if (_isStorageTaken) return;
    std::error_code problem;
    disk::remove_all(_unfinished, problem);  // what a program left that was killed
}

DesktopFiles::~DesktopFiles() {
    if (_lock >= 0) ::close(_lock);
}

std::string DesktopFiles::place(Root root, const Path& path) const {
    return (root == Root::INSTALL ? _install : _storage) + '/' + path.text();
}

std::optional<Bytes> DesktopFiles::read(Root root, const Path& path) const {
    return Handle(::open(place(root, path).c_str(), O_RDONLY | O_CLOEXEC)).readAll();
}

bool DesktopFiles::write(const Path& path, std::string_view bytes) {
    const disk::path target = place(Root::STORAGE, path);
    const disk::path folder = target.parent_path();
    if (!makeFolder(folder) || !makeFolder(_unfinished)) return false;

    // mkostemp puts the real name in place of the X's. Being unique, it lets several threads write
    // at once.
    std::string fresh = _unfinished + "/XXXXXX";
    const Handle file(::mkostemp(fresh.data(), O_CLOEXEC));
    // The bytes must be on the disk before the rename: otherwise a loss of power could leave the
    // target's name on an incomplete file.
    if (file.write(bytes) && file.sync() && ::rename(fresh.c_str(), target.c_str()) == 0)
        return syncFolder(folder);
    if (file.isOpen()) ::unlink(fresh.c_str());
    return false;
}

bool DesktopFiles::rename(const Path& from, const Path& to) {
    return ::rename(place(Root::STORAGE, from).c_str(), place(Root::STORAGE, to).c_str()) == 0;
}

bool DesktopFiles::remove(const Path& path) {
    std::error_code problem;
    // For "a/b/c" this looks at "a/b" and then "a". Through a linked folder the removal would
    // reach files outside the storage.
    for (auto folder = disk::path(path.text()).parent_path(); !folder.empty(); folder = folder.parent_path())
        if (disk::is_symlink(_storage / folder, problem)) return false;
    // Takes a folder with all it holds. What isn't there is no problem, so that returns true.
    disk::remove_all(place(Root::STORAGE, path), problem);
    return !problem;
}

std::optional<Files::Stat> DesktopFiles::stat(Root root, const Path& path) const {
    return statOf(place(root, path));
}

std::vector<Files::Entry> DesktopFiles::list(Root root, const Path& folder) const {
    std::vector<Entry> entries;
    std::error_code problem;
    for (disk::directory_iterator next(place(root, folder), problem), end; !problem && next != end;
         next.increment(problem))
        if (const auto stat = statOf(next->path())) entries.push_back({next->path().filename(), *stat});
    // The disk lists in no certain order.
    std::ranges::sort(entries, {}, &Entry::name);
    return entries;
}

double DesktopFiles::freeBytes() const {
    std::error_code problem;
    return static_cast<double>(disk::space(_storage, problem).available);
}

double DesktopFiles::storageCreated() const {
    struct ::statx facts {};
    // The call can succeed on a file system that keeps no time of creation; only the mask tells
    // whether it was filled in.
    const bool isKnown = ::statx(AT_FDCWD, _storage.c_str(), 0, STATX_BTIME, &facts) == 0 &&
                         (facts.stx_mask & STATX_BTIME) != 0;
    return isKnown ? milliseconds(facts.stx_btime) : 0;
}

double DesktopFiles::buildDate() const {
    // This link leads to the running program, and stat follows it.
    const auto program = statOf("/proc/self/exe");
    return program ? program->modified : 0;
}

}  // namespace platform
