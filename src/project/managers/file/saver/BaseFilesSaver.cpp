/*
 * Writes a file in the background. Success ends in onFileClosed(), while a failure is only logged,
 * so listeners of successFileSaved hear nothing of it.
 */
#include "project/managers/file/saver/BaseFilesSaver.h"

#include "project/util/Log.h"

namespace game {

void BaseFilesSaver::saveFile(const platform::Path& file, std::string bytes) {
    const auto onWritten = [this, file](bool isWritten) {
        if (isWritten)
            onFileClosed();
        else
            Log::dev(join("Could not save file: ", file.text()));
    };
    _fileStream = global<platform::Files>()->writeLater(file, std::move(bytes), on(this, onWritten));
}

void BaseFilesSaver::destroy() {
    successFileSaved.destroy();
    // A write that is still going on is given up, since its callback uses this object.
    _fileStream.cancel();
    Controller::destroy();
}

}  // namespace game
