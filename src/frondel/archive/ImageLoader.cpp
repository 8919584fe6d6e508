/*
 * Turns bytes from memory or from a URL into a LoadedImage. load submits a task in which the
 * source passes its bytes to decode; that decodes them in the background and ends the future in a
 * monitored callback.
 */
#include "frondel/archive/ImageLoader.h"

#include "core/Context.h"
#include "platform/Time.h"

namespace frondel::archive {

namespace {

void decode(FutureTask* future, const std::string& bytes) {
    struct Decoded {
        std::optional<engine::Bitmap> bitmap;
        std::string problem;
    };
    // Shared by both lambdas: work fills it on another thread, and done takes the bitmap out, or
    // the problem as the error text.
    const auto decoded = std::make_shared<Decoded>();
    const auto work = [=] { decoded->bitmap = engine::decodePicture(bytes, &decoded->problem); };
    const auto done = future->monitoredCallback([=] {
        if (!decoded->bitmap) return future->fail(decoded->problem);
        future->succeed(core::make<LoadedImage>(std::move(*decoded->bitmap)));
    });
    core::global<platform::Time>()->inBackground(work, core::always(done)).detach();
}

}  // namespace

Future* ImageLoader::loadFromBytes(std::string bytes, Executor* executor) {
    return load(sourceOfBytes(std::move(bytes)), executor);
}

Future* ImageLoader::loadFromUrl(std::string url, Executor* executor) {
    return load(sourceOfUrl(std::move(url)), executor);
}

Future* ImageLoader::load(Source source, Executor* executor) {
    if (!executor) executor = core::make<Executor>();
    return executor->submit(
        [source](FutureTask* future) { source(future, std::bind_front(decode, future)); });
}

}  // namespace frondel::archive
