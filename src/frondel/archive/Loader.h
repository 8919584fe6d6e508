#pragma once
// Nothing calls it yet: it is for libraries that bring atlases of their own, in one archive.
#include "engine/assets/AssetManager.h"
#include "frondel/archive/LibraryLoader.h"

namespace frondel::archive {

/// One load of a `LibraryLoader`: from the archive over its atlases, decoded one at a time, to the library.
/// All steps are monitored, so what one throws is how the load fails.
class Loader : public Object {
public:
    Loader(LibraryLoader* settings, Source source, engine::AssetManager* assets,
           std::optional<Value> libraryJson);

    void load(FutureTask* future);

private:
    using File = LibraryLoader::File;

    void unpack(const std::string& bytes);
    void onFileLoaded(File file);
    void onArchiveComplete();
    void loadAtlas(const AtlasMold& atlas);
    void onAtlasDecoded(const AtlasMold& atlas, LoadedImage* image);
    void addImages(const AtlasMold& atlas, engine::TexturePage* page);
    void finish();

    /// For signals and replies: it does nothing once the load has ended.
    template <typename Step>
    auto later(Step step) {
        return core::on(this, _future->monitoredCallback(std::move(step)));
    }

    Ref<LibraryLoader> _settings;
    Source _source;
    Ref<engine::AssetManager> _assets;
    std::optional<Value> _libraryJson;
    int _scaleFactor;

    Ref<FutureTask> _future;
    platform::Job _unpacking;
    std::optional<LibraryMold> _mold;
    std::map<std::string, std::string> _atlasBytes;  // by the names of their files
    Ref<Executor> _decoder = core::make<Executor>(1);
    LibraryFrondel::BaseTextures _baseTextures;
    SymbolCreators _creators;
};

}  // namespace frondel::archive
