#pragma once
#include "game/kit/resources/downloads/ExternalLoaderFileData.h"
#include "platform/Files.h"

namespace game {

/// Takes out of a downloaded archive what is wanted of it.
class ExternalLoaderZipProcessor {
public:
    /// Whether all of it was there and is stored. Any thread may call it.
    static bool processZip(platform::Files& files, const ExternalLoaderFileData& archive, std::string bytes);
};

}  // namespace game
