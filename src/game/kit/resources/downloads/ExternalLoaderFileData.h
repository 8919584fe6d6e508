#pragma once
#include <string>
#include <vector>

#include "core/Value.h"

namespace game {

/// A file to download, and where it goes.
struct ExternalLoaderFileData {
    std::string url;
    std::string localDataPath;  // the folder, which ends in "/"
    std::string fileName;
    core::Date refreshDate;
    double fileSize = -1;
    std::vector<std::string> files;  // of an archive: what is taken out, in place of the archive itself

    /// Whether all that comes of it lies on the disk and isn't outdated.
    bool isStored() const;
};

}  // namespace game
