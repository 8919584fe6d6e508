/*
 * Hands the bytes to the platform's `Files` to be written later, and passes the file to
 * `onFileClosed` once that has succeeded.
 */
#include "game/kit/resources/BaseFilesSaver.h"

#include "game/kit/tools/Log.h"

namespace game {

void BaseFilesSaver::saveFile(const platform::Path& file, std::string bytes) {
    const auto onWritten = [this, file](bool isWritten) {
        // A failure is only logged, so `successFileSaved` stays silent.
        if (!isWritten) return Log::dev(join("Could not save file: ", file.text()));
        if (!isDisposed()) onFileClosed(file);
    };
    global<platform::Files>()->writeLater(file, std::move(bytes), on(this, onWritten)).detach();
}

void BaseFilesSaver::destroy() {
    successFileSaved.destroy();
    Controller::destroy();
}

}  // namespace game
