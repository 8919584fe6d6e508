/*
 * Unpacks the listed members of an archive held in memory and writes them below its local folder.
 */
#include "game/kit/resources/downloads/ExternalLoaderZipProcessor.h"

#include "platform/Zip.h"

namespace game {

namespace {

// In bytes, for one member, not for all together.
constexpr size_t LARGEST_MEMBER = 64 * 1024 * 1024;

}  // namespace

bool ExternalLoaderZipProcessor::processZip(platform::Files& files, const ExternalLoaderFileData& archive,
                                            std::string bytes) {
    const auto zip = platform::Zip::open(std::move(bytes));
    if (!zip) return false;
    bool isComplete = true;
    for (const std::string& member : archive.files) {
        const auto path = platform::Path::from(archive.localDataPath + member);
        const auto content = zip->read(member, LARGEST_MEMBER);
        // A member that fails is remembered, but those after it are still written.
        isComplete &= path && content && files.write(*path, *content);
    }
    return isComplete;
}

}  // namespace game
