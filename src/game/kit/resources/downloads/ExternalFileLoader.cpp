/*
 * Fetches files by address in small parts into an asset manager, and later writes the fetched
 * bytes to the disk one file at a time in the background. Addresses wait in `_bigQueue`; each
 * finished part plans the next one, until the queue is empty and the caller is told. Saving is a
 * pass of its own that looks the bytes up by the same address, so it has to come after loading.
 * Both passes move on through callbacks, and `destroy` cuts those off.
 */
#include "game/kit/resources/downloads/ExternalFileLoader.h"

#include <algorithm>

#include "game/kit/device/FreeSpaceManager.h"
#include "game/kit/resources/downloads/ExternalLoaderZipProcessor.h"
#include "game/kit/tools/Log.h"
#include "platform/Files.h"

namespace game {

namespace {

using platform::Files;

constexpr size_t FILES_AT_ONCE = 2;
constexpr double PAUSE = 1;  // seconds between two parts

/// Otherwise it was cut off on the way, or is a page that speaks of a log-in.
bool isWhole(const ExternalLoaderFileData& file, const std::string& bytes) {
    // A size of 0 or less is an unknown one, and then whatever came is accepted. With a size of
    // 1000, 998 bytes are refused.
    return file.fileSize <= 0 || file.fileSize == static_cast<double>(bytes.size());
}

/// On any thread.
bool saveFile(Files& files, const ExternalLoaderFileData& file, const std::string& bytes) {
    // A list of members marks an archive: only the members are written, not the archive itself.
    if (!file.files.empty()) return ExternalLoaderZipProcessor::processZip(files, file, bytes);
    const auto path = platform::Path::from(file.localDataPath + file.fileName);
    return path && files.write(*path, bytes);
}

}  // namespace

void ExternalFileLoader::build() {
    _assets = make<AssetManager>();
    _assets->setKeepsRawBytes(true);
}

void ExternalFileLoader::addFilesToQueue(const FileList& list) {
    for (const auto& file : list)
        if (!file.isStored()) addFileToQueue(file);
}

void ExternalFileLoader::addFileToQueue(const ExternalLoaderFileData& file) {
    // The queue is compared by address alone, so two entries that share one are fetched once.
    const bool isWaiting = std::ranges::find(_bigQueue, file.url) != _bigQueue.end();
    if (!isWaiting && !_assets->bytes(file.url)) _bigQueue.push_back(file.url);
}

void ExternalFileLoader::loadFiles(Callback<bool> onComplete, Callback<double> onProgress) {
    _completeCallback = std::move(onComplete);
    _progressCallback = std::move(onProgress);
    _isLoadingErrors = false;
    // With nothing to load this runs straight through to `onPartLoaded`, so `onComplete` may be
    // called before this method returns.
    loadNextPart();
}

void ExternalFileLoader::loadNextPart() {
    // The smaller number keeps `end` inside the queue: five addresses go as 2, 2 and 1.
    const auto end = _bigQueue.begin() + static_cast<int>(std::min(FILES_AT_ONCE, _bigQueue.size()));
    // The address serves as the name too, which is how `bytes(file.url)` finds the file later.
    for (auto url = _bigQueue.begin(); url != end; ++url) _assets->enqueue(*url, *url);
    // Erasing makes the iterators invalid, so it has to follow the loop.
    _bigQueue.erase(_bigQueue.begin(), end);
    if (_assets->queued() == 0) return onPartLoaded();
    _assets->load(on<&ExternalFileLoader::onPartLoaded>(this), on<&ExternalFileLoader::onError>(this),
                  on<&ExternalFileLoader::onPartProgress>(this));
}

void ExternalFileLoader::onPartLoaded() {
    if (!_bigQueue.empty()) {
        _loadDC = globalClock()->delayCall(on<&ExternalFileLoader::loadNextPart>(this), PAUSE);
        return;
    }
    // Taken out of the member before the call, so that a callback which starts a new loading
    // doesn't lose the one it has just set.
    const auto onComplete = std::exchange(_completeCallback, {});
    // True means that something failed, the opposite of what `saveFiles` reports.
    onComplete(_isLoadingErrors);
}

void ExternalFileLoader::onError(const AssetManager::Problem& problem) {
    _isLoadingErrors = true;
    Log::dev(join("Resources loading Error: ", problem.file, ": ", problem.text));
}

void ExternalFileLoader::onPartProgress(double fraction) {
    if (!_isLoadingErrors) _progressCallback(fraction);
}

void ExternalFileLoader::saveFiles(FileList list, Callback<bool> onComplete) {
    // Turned round so that `pop_back` hands the files out in the caller's order: a, b, c is kept
    // as c, b, a.
    std::ranges::reverse(list);
    _filesToSave = std::move(list);
    _savedCallback = std::move(onComplete);
    // Only a write that was tried and failed turns this false; files that are passed over leave it
    // as it is.
    _isAllSaved = true;
    saveNext();
}

/// One after the other beside the game: a frame has no time to wait for a disk.
void ExternalFileLoader::saveNext() {
    // The loop only passes over files with nothing to write. The first real one starts the work
    // and leaves; its callback comes back here for the next.
    while (!_filesToSave.empty()) {
        const ExternalLoaderFileData file = std::move(_filesToSave.back());
        _filesToSave.pop_back();
        const std::string* bytes = _assets->bytes(file.url);
        if (!bytes || !isWhole(file, *bytes)) continue;  // it was stored before, or has to come anew

        FreeSpaceManager::checkAvailableSpaceForSaveObject(static_cast<double>(bytes->size()));
        // Kept outside the loader, because the work must not touch its members from another
        // thread: the work sets it, and the callback reads it afterwards.
        const auto isSaved = std::make_shared<bool>(false);
        // The work keeps the loaded files, also when this loader has ended.
        _saving = global<platform::Time>()->inBackground(
            [files = Ref<Files>(global<Files>()), assets = _assets, file, bytes, isSaved] {
                *isSaved = saveFile(*files, file, *bytes);
            },
            on(this, [this, isSaved] {
                _isAllSaved &= *isSaved;
                saveNext();
            }));
        return;
    }
    const auto onComplete = std::exchange(_savedCallback, {});
    onComplete(_isAllSaved);
}

void ExternalFileLoader::destroy() {
    // Otherwise the pause would end later and start another part.
    if (_loadDC) _loadDC->leaveClock();
    if (_assets->isLoading()) _assets->dispose();
    _completeCallback = {};
    _progressCallback = {};
    _savedCallback = {};
    _bigQueue.clear();
    _filesToSave.clear();
    _saving.cancel();
}

}  // namespace game
