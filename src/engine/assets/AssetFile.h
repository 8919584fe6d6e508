#pragma once
#include <variant>

#include "core/Value.h"
#include "core/Xml.h"
#include "engine/Engine.h"
#include "engine/gfx/Bitmap.h"
#include "platform/Files.h"

namespace engine {

/// Where something that is to be loaded lies.
struct AssetFile {
    std::string name;   // under which it will be found
    std::string place;  // its path or address
    platform::Root root = platform::Root::INSTALL;
    std::optional<platform::Path> path = {};  // nothing for an address, or where there is no file

    bool isAddress() const;
    std::string shownPlace() const;  // without what a query may tell of the player
    double density() const;          // of a picture: 0.5 in a folder "2x", otherwise 1
    bool operator==(const AssetFile&) const = default;
};

/// What was made of a file: something, or a problem.
struct Asset {
    std::variant<std::monostate, Bitmap, Value, XmlElement, std::string> content = {};
    std::string problem = "It can't be read";

    bool isRead() const { return content.index() != 0; }
};

/// The files behind a path or an address; none when there is nothing.
std::vector<AssetFile> findAssets(std::string_view place, std::string_view name = "");

enum class Decoding {
    NONE,            // all stays as it is
    WITHOUT_PIXELS,  // of pictures only the size: nobody will see them
    FULL,
};

/// Reads a picture, JSON or XML by the ending of its file, and leaves all else as it is. Any thread may call
/// it.
Asset decodeAsset(const AssetFile& file, std::string bytes, Decoding decoding);

}  // namespace engine
