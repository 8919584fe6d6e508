#pragma once
#include <mutex>

#include "platform/SafeFile.h"
#include "platform/Stores.h"

namespace platform {

/// A store in a file of readable text, a line for each key. The first line holds a sum of the rest, so that
/// flipped and missing bytes are noticed.
class FileStore : public Store {
public:
    FileStore(Files* files, Time* time, const Path& path);

    bool wasReadable() const override { return _disk->file.mayWrite(); }
    const Value* find(std::string_view key) const override;
    void set(std::string_view key, Value value) override;
    void erase(std::string_view key) override;
    void clear() override;
    bool flush() override;
    void flushLater(Callback<bool> done) override;
    void whenFlushed(Callback<> call) override;
    size_t bytes() const override;

protected:
    void build() override;

private:
    struct Entry {
        Value value;
        std::string line;  // in the file; empty until somebody needs it
    };
    using Entries = std::map<std::string, Entry, std::less<>>;
    /// The state at one moment on its way to the disk, and who waits for it.
    struct Snapshot {
        int version = 0;
        std::string text;
        std::vector<Callback<bool>> askers;
        bool isWritten = false;
    };
    /// The file, as the game and a worker share it.
    struct Disk {
        Disk(Files* files, const Path& path) : file(files, path) {}
        bool write(int newVersion, const std::string& text);

        SafeFile file;
        std::mutex mutex;
        int version = 0;
    };

    static const std::string& line(Entries::value_type& entry);
    std::string text() const;
    void startWriting();
    void onWritten(const Snapshot& snapshot);

    const core::Ref<Time> _time;
    const std::shared_ptr<Disk> _disk;
    mutable Entries _entries;
    int _version = 0;  // counts changes
    Snapshot _next;
    std::shared_ptr<Snapshot> _writing;
};

}  // namespace platform
