#pragma once
#include <functional>
#include <map>

#include "platform/Files.h"

namespace platform {

/// Files in memory. The storage folder can fail, be full or be read-only.
class FakeFiles : public Files {
public:
    explicit FakeFiles(Time* time) : _time(time) {}

    /// Puts a file there as if it had always been there.
    void put(Root root, const Path& path, Bytes bytes);
    void setModified(Root root, const Path& path, double milliseconds);
    /// The same device, started anew: what another one has stored.
    void takeStorageOf(const FakeFiles& other) { _storage = other._storage; }
    /// Another folder that the game came with, where the test has put nothing: the real one.
    void setInstalled(Files* installed) { _installed = installed; }

    bool isReadOnly = false;
    double capacity = 1e10;  // bytes of the whole storage
    /// After so many nothing more is written, as if the program had been ended there.
    std::optional<int> writesLeft;
    /// Called after each write, as by a test that wants to know what lies there then.
    std::function<void(const Path&)> written;
    double created = 0, built = 0;  // what `storageCreated` and `buildDate` tell

    std::optional<Bytes> read(Root root, const Path& path) const override;
    bool write(const Path& path, std::string_view bytes) override;
    bool rename(const Path& from, const Path& to) override;
    bool remove(const Path& path) override;
    std::optional<Stat> stat(Root root, const Path& path) const override;
    std::vector<Entry> list(Root root, const Path& folder) const override;
    double freeBytes() const override;
    double storageCreated() const override { return created; }
    double buildDate() const override { return built; }

private:
    struct File {
        Bytes bytes;
        double modified;
    };
    /// By their whole paths; a folder is there as long as a file is in it.
    using FileTable = std::map<std::string, File>;

    static Stat statOf(const File& file);
    const FileTable& files(Root root) const { return root == Root::INSTALL ? _install : _storage; }
    FileTable& files(Root root) { return root == Root::INSTALL ? _install : _storage; }
    bool canTakeWrite(const Path& path, size_t size);

    core::Weak<Time> _time;  // which keeps the work that writes here
    core::Ref<Files> _installed;
    FileTable _install, _storage;
};

}  // namespace platform
