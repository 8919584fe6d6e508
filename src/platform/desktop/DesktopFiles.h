#pragma once
#include "platform/Files.h"

namespace platform {

/// Files of the disk. All of it may be called by any thread.
class DesktopFiles : public Files {
public:
    /// Both are folders of the disk; the storage is made when it isn't there.
    DesktopFiles(std::string installFolder, const std::string& storageFolder);

    std::optional<Bytes> read(Root root, const Path& path) const override;
    bool write(const Path& path, std::string_view bytes) override;
    bool rename(const Path& from, const Path& to) override;
    bool remove(const Path& path) override;
    std::optional<Stat> stat(Root root, const Path& path) const override;
    std::vector<Entry> list(Root root, const Path& folder) const override;
    double freeBytes() const override;
    double storageCreated() const override;
    double buildDate() const override;

    /// Whether another program had the storage first. It is that one's until it ends, in whatever way.
    bool isStorageTaken() const { return _isStorageTaken; }

    /// On the disk, for what has to write there in its own way.
    const std::string& storageFolder() const { return _storage; }

protected:
    ~DesktopFiles() override;

private:
    std::string place(Root root, const Path& path) const;

    std::string _install, _storage;
    std::string _unfinished;  // the folder of files that are being written
    int _lock = -1;           // the storage folder, held open
    bool _isStorageTaken = false;
};

}  // namespace platform
