#pragma once
#include "frondel/LibraryFrondel.h"
#include "platform/Future.h"

namespace engine {
class AssetManager;
}

namespace frondel {

/// Makes a library of an archive that brings its own atlases. Reading and decoding go on beside the game.
class LibraryLoader : public Object {
public:
    // Members of the archive; a picture is called as the description says.
    static constexpr std::string_view LIBRARY_LOCATION = "library.json", MD5_LOCATION = "md5",
                                      VERSION_LOCATION = "version", VERSION = "2";

    struct File {
        std::string name, bytes;
    };

    /// For which the atlases are chosen.
    LibraryLoader* setScaleFactor(int scaleFactor);

    /// The description is the caller's; the archive's own only has to be there. A picture that the asset
    /// manager has under its symbol's name goes before the archive's. All movies become ordinary ones.
    platform::Future<Ref<LibraryFrondel>> loadBytes(std::string bytes, engine::AssetManager* assets,
                                                    const Value& libraryJson);

    core::EventSender<File> fileLoaded{this};  // whatever else is in the archive

private:
    int _scaleFactor = 1;
};

}  // namespace frondel
