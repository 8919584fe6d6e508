#pragma once
// Nothing calls it yet: it is for libraries that bring atlases of their own, in one archive.
#include "frondel/LibraryFrondel.h"
#include "frondel/archive/ImageLoader.h"

namespace engine {
class AssetManager;
}

namespace frondel::archive {

/// Makes libraries of archives that bring their own atlases. Unpacking and decoding go on beside the game:
///     loader->setScaleFactor(2)->loadBytes(bytes, assets, description)->succeeded.addListener(…);
/// The futures succeed with a `LibraryFrondel`, all of whose movies are ordinary ones.
class LibraryLoader : public Object {
public:
    // Members of the archive; an atlas is called as the description says.
    static constexpr std::string_view LIBRARY_LOCATION = "library.json", MD5_LOCATION = "md5",
                                      VERSION_LOCATION = "version", VERSION = "2";

    /// The description is the caller's; the archive's own only has to be there. A picture that the asset
    /// manager has under its symbol's name goes before the archive's.
    Future* loadBytes(std::string bytes, engine::AssetManager* assets, const Value& libraryJson);
    /// There is no description here: the archive's members are told, but no library comes of it.
    Future* loadURL(std::string url);

    // The same by a loader of their own.
    static Future* loadBytes(std::string bytes, Executor* executor, int scaleFactor,
                             engine::AssetManager* assets, const Value& libraryJson);
    static Future* loadURL(std::string url, Executor* executor, int scaleFactor);

    /// Loads that share one keep to its limit; without one, none waits for another.
    LibraryLoader* setExecutor(Executor* executor);
    /// For which the atlases are chosen; unless it is above 0, the renderer's.
    LibraryLoader* setScaleFactor(int scaleFactor);
    LibraryLoader* setGenerateMipMaps(bool isGenerated);
    LibraryLoader* setCreatorFactory(CreatorFactory* factory);

    int scaleFactor() const { return _scaleFactor; }
    bool generateMipMaps() const { return _generateMipMaps; }
    CreatorFactory* creatorFactory();

    struct File {
        std::string name, bytes;
    };
    struct PngAtlas {
        AtlasMold atlas;
        Ref<LoadedImage> image;
    };

    EventSender<size_t> urlLoadProgressed{this};  // the bytes that have come
    EventSender<LibraryMold> libraryMoldLoaded{this};
    EventSender<PngAtlas> pngAtlasLoaded{this};
    EventSender<File> atfAtlasLoaded{this};
    EventSender<File> fileLoaded{this};  // whatever else is in the archive

private:
    Future* load(Source source, engine::AssetManager* assets, std::optional<Value> libraryJson);

    Ref<Executor> _executor;
    int _scaleFactor = -1;
    bool _generateMipMaps = false;
    Ref<CreatorFactory> _creatorFactory;
};

}  // namespace frondel::archive
