#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Time.h"

namespace platform {

using Bytes = std::string;

enum class Root {
    INSTALL,  // what came with the game; read only
    STORAGE,  // the game's own folder on the device
};

/// A checked path below a root: names divided by "/", none of them "..", no drive, no start at the root.
/// Names from bundles, archives and replies become paths only here. Slashes too many, in between or at the
/// end, don't count.
class Path {
public:
    static std::optional<Path> from(std::string_view text);
    /// For paths that the code itself names; throws when they can't be one.
    Path(const char* text);

    Path operator/(const Path& inner) const;  // "levels" / "1.json" is "levels/1.json"
    const std::string& text() const { return _text; }
    bool operator==(const Path&) const = default;

private:
    Path() = default;
    std::string _text;
};

/// Files below the two roots. What has been written is there, whole, when the call returns: a new file takes
/// the old one's place only when all of it is on the disk.
class Files : public core::Object {
public:
    struct Stat {
        bool isFolder = false;
        double size = 0;
        double modified = 0;  // milliseconds since 1970
    };
    struct Entry {
        std::string name;
        Stat stat;
    };

    virtual std::optional<Bytes> read(Root root, const Path& path) const = 0;
    virtual bool write(const Path& path, std::string_view bytes) = 0;  // makes folders as needed
    /// At once, however large the file is; it takes the place of one that is there.
    virtual bool rename(const Path& from, const Path& to) = 0;
    /// With all that is inside; follows no links. False when something is still there.
    virtual bool remove(const Path& path) = 0;
    virtual std::optional<Stat> stat(Root root, const Path& path) const = 0;
    virtual std::vector<Entry> list(Root root, const Path& folder) const = 0;  // by name

    /// On another thread; the answer comes later on this one.
    [[nodiscard]] Job readLater(Root root, const Path& path, Callback<std::optional<Bytes>> done);
    [[nodiscard]] Job writeLater(const Path& path, Bytes bytes, Callback<bool> done);

    virtual double freeBytes() const = 0;
    /// When the storage folder was made, which is when the game was installed; 0 when unknown.
    virtual double storageCreated() const = 0;
    /// When the program was built, as its file tells.
    virtual double buildDate() const = 0;
    /// Marks an address as a file in the storage folder, wherever it stands in the address: what follows it
    /// is the path.
    std::string storageUrl() const { return "app-storage:/"; }

    struct Place {
        Root root;
        Path path;
    };
    /// Where an address leads: by the mark, or else below the install folder.
    std::optional<Place> placeOf(std::string_view address) const;
};

}  // namespace platform
