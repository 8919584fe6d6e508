/*
 * Tells whether a download can be left out because its results are already in the cache.
 */
#include "game/kit/resources/downloads/ExternalLoaderFileData.h"

#include <algorithm>

#include "game/kit/resources/downloads/BundleFileUtil.h"

namespace game {

bool ExternalLoaderFileData::isStored() const {
    const auto isThere = [this](const std::string& file, double size) {
        return BundleFileUtil::isFileExistInTheCache(localDataPath + file, {refreshDate.milliseconds, size});
    };
    if (files.empty()) return isThere(fileName, fileSize);
    // The known size is the archive's, so members are asked for with -1. One missing member makes
    // the whole archive count as missing.
    return std::ranges::all_of(files, [&](const std::string& member) { return isThere(member, -1); });
}

}  // namespace game
