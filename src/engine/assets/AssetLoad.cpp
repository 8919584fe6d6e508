/*
 * Brings a list of files to the manager: they are read or downloaded, decoded in the background
 * and handed over in their first order. startNext fills a short list of readings, and each of them
 * ends in onRead, which hands over what is finished at the front and starts more. Once no reading
 * is left, awaitPages waits for the GPU, and finish leaves the manager and calls done. The
 * background work writes into the shared Asset alone; abandon may cut in at any listener's call.
 */
#include "engine/assets/AssetLoad.h"

#include "core/Context.h"
#include "core/Text.h"
#include "engine/gfx/Renderer.h"

namespace engine {

namespace {

using platform::Files;

/// So many files at once keep the threads busy, and leave room for other work and for the pictures in memory.
constexpr size_t MOST_AT_ONCE = 4;

constexpr double LARGEST_FILE = 64 * 1024 * 1024;

// Runs on a background thread, and so works with its arguments alone. The size is checked before
// the read, so that a huge file never fills the memory.
Asset readFile(const Files& files, const AssetFile& file, Decoding decoding) {
    const auto stat = file.path ? files.stat(file.root, *file.path) : std::nullopt;
    if (!stat) return {{}, "There is no such file"};
    if (stat->size > LARGEST_FILE) return {{}, "It is too large"};
    auto bytes = files.read(file.root, *file.path);
    return bytes ? decodeAsset(file, std::move(*bytes), decoding) : Asset();
}

Decoding decodingFor(bool keepsRawBytes) {
    if (keepsRawBytes) return Decoding::NONE;
    return global<Renderer>() ? Decoding::FULL : Decoding::WITHOUT_PIXELS;
}

}  // namespace

// The decoding is settled here: a later setKeepsRawBytes doesn't touch a load under way.
AssetLoad::AssetLoad(AssetManager* manager, std::vector<AssetFile> files, Listeners listeners)
    : _manager(manager),
      _files(std::move(files)),
      _listeners(std::move(listeners)),
      _decoding(decodingFor(manager->_keepsRawBytes)) {}

void AssetLoad::build() {
    Object::build();
    // Posted, because done must not come inside load(), which also lists this object only after
    // making it.
    if (_files.empty())
        global<platform::Time>()->post(Callback<>(on<&AssetLoad::finish>(this)));
    else
        startNext();
}

void AssetLoad::abandon() {
    _manager = nullptr;
    _listeners = {};
    // Makes startNext find nothing more to do, should onRead still call it after a listener has
    // abandoned the load.
    _started = _files.size();
    _readings.clear();
    _pages.clear();
}

void AssetLoad::startNext() {
    // Finished readings that wait for an earlier one count too. If the first of ten is slow and
    // the next three are done, no fifth starts until the first is handed over.
    while (_started < _files.size() && _readings.size() < MOST_AT_ONCE) {
        // The callbacks keep this reference; a std::list leaves it valid while other readings come
        // and go.
        Reading& reading = _readings.emplace_back(Reading{_files[_started++]});
        if (reading.file.isAddress())
            download(reading);
        else
            read(reading, [files = Ref<Files>(global<Files>()), file = reading.file, decoding = _decoding] {
                return readFile(*files, file, decoding);
            });
    }
}

void AssetLoad::download(Reading& reading) {
    platform::Request request;
    request.url = reading.file.place;
    request.followsRedirects = true;
    reading.job = global<platform::Http>()->send(
        request, on(this, [this, &reading](const platform::Reply& reply) { onDownloaded(reading, reply); }));
}

// A download has two jobs in turn, the transfer and then the decoding; the second takes the first
// one's place in the reading.
void AssetLoad::onDownloaded(Reading& reading, const platform::Reply& reply) {
    if (reply.isOk())
        return read(reading, [file = reading.file, body = reply.takeBody(), decoding = _decoding]() mutable {
            return decodeAsset(file, std::move(body), decoding);
        });
    reading.asset->problem =
        reply.problem.empty() ? join("The server answers ", reply.status) : reply.problem;
    onRead(reading);
}

void AssetLoad::read(Reading& reading, std::function<Asset()> work) {
    // The work holds its own share of the asset, so it can still write there when the reading has
    // been dropped.
    reading.job = global<platform::Time>()->inBackground(
        [asset = reading.asset, work = std::move(work)] { *asset = work(); },
        on(this, [this, &reading] { onRead(reading); }));
}

void AssetLoad::onRead(Reading& reading) {
    reading.isDone = true;
    // If B is done before A, nothing happens yet; when A is done, both go, A first. The list is
    // checked anew each time, as a listener may have emptied it by abandoning the load.
    while (!_readings.empty() && _readings.front().isDone) {
        // Taken out of the list before the listeners are called, so that abandoning can't destroy
        // it under their hands. From here on `reading` may be gone.
        const Reading next = std::move(_readings.front());
        _readings.pop_front();
        guarded([&] { handOver(next); });  // what a listener throws must not stop the load
    }
    startNext();
    if (_readings.empty()) awaitPages();
}

void AssetLoad::handOver(const Reading& reading) {
    // Failed files count too: the third of four tells 0.75, and the last tells 1.
    const double progress = static_cast<double>(++_handedOver) / static_cast<double>(_files.size());
    if (!reading.asset->isRead())
        _listeners.failed({reading.asset->problem, reading.file.shownPlace()});
    else if (TexturePage* page = _manager->keep(reading.file, std::move(*reading.asset)))
        _pages.emplace_back(page);
    _listeners.progress(progress);
}

void AssetLoad::awaitPages() {
    std::erase_if(_pages, [](const TexturePage* page) { return page->isReady(); });
    if (_pages.empty()) return finish();
    global<Renderer>()->pageReady.listenOnce(on<&AssetLoad::onPageReady>(this));
}

void AssetLoad::onPageReady() {
    // The check runs later from the queue, so done is never called from within the renderer's
    // signal.
    global<platform::Time>()->post(Callback<>(on<&AssetLoad::awaitPages>(this)));
}

void AssetLoad::finish() {
    // Comes before done, so that isLoading() no longer counts this load when the listener asks.
    if (_manager) std::erase(_manager->_loads, this);
    const Callback<> done = std::exchange(_listeners, {}).done;
    done();
}

}  // namespace engine
