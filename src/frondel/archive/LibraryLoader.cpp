/*
 * Holds the settings of library loads and starts them. Each loadBytes or loadURL ends in load,
 * which wraps the source in a Loader of its own and submits that to an executor; the Loader then
 * reports back through this object's events. The static forms make a loader, set it up and call
 * the member of the same name.
 */
#include "frondel/archive/LibraryLoader.h"

#include "frondel/archive/Loader.h"

namespace frondel::archive {

using core::make;

Future* LibraryLoader::loadBytes(std::string bytes, engine::AssetManager* assets, const Value& libraryJson) {
    return load(sourceOfBytes(std::move(bytes)), assets, libraryJson);
}

Future* LibraryLoader::loadURL(std::string url) {
    const auto onArrived = core::on(this, [this](size_t bytes) { urlLoadProgressed.dispatch(bytes); });
    // Without a description Loader throws when it comes to library.json, which fails the future.
    return load(sourceOfUrl(std::move(url), onArrived), nullptr, std::nullopt);
}

Future* LibraryLoader::loadBytes(std::string bytes, Executor* executor, int scaleFactor,
                                 engine::AssetManager* assets, const Value& libraryJson) {
    LibraryLoader* loader = make<LibraryLoader>()->setExecutor(executor)->setScaleFactor(scaleFactor);
    return loader->loadBytes(std::move(bytes), assets, libraryJson);
}

Future* LibraryLoader::loadURL(std::string url, Executor* executor, int scaleFactor) {
    return make<LibraryLoader>()->setExecutor(executor)->setScaleFactor(scaleFactor)->loadURL(std::move(url));
}

Future* LibraryLoader::load(Source source, engine::AssetManager* assets, std::optional<Value> libraryJson) {
    // Loader fixes the scale factor in its constructor but asks for the mip map setting and the
    // creator factory as it goes, so changing those two during a load still has an effect.
    const auto worker = make<Loader>(this, std::move(source), assets, std::move(libraryJson));
    const Ref<Executor> executor = _executor ? _executor : make<Executor>(1);
    return executor->submit([worker](FutureTask* future) { worker->load(future); });
}

LibraryLoader* LibraryLoader::setExecutor(Executor* executor) {
    _executor = executor;
    return this;
}

LibraryLoader* LibraryLoader::setScaleFactor(int scaleFactor) {
    _scaleFactor = scaleFactor;
    return this;
}

LibraryLoader* LibraryLoader::setGenerateMipMaps(bool isGenerated) {
    _generateMipMaps = isGenerated;
    return this;
}

LibraryLoader* LibraryLoader::setCreatorFactory(CreatorFactory* factory) {
    _creatorFactory = factory;
    return this;
}

CreatorFactory* LibraryLoader::creatorFactory() {
    if (!_creatorFactory) _creatorFactory = make<CreatorFactory>();
    return _creatorFactory;
}

}  // namespace frondel::archive
