#pragma once
#include "core/EventSender.h"
#include "engine/scene/Mesh.h"
#include "frondel/SymbolCreator.h"

namespace frondel {

/// The renderer draws one to one, so the textures of this factor are meant unless somebody asks for others.
inline constexpr int CONTENT_SCALE_FACTOR = 1;

/// A loaded animation library: makes movies and images by their symbols. Asking for what it lacks, or for the
/// wrong kind, is an error.
class LibraryFrondel : public Object {
public:
    using BaseTextures = std::vector<Ref<engine::TexturePage>>;

    /// Of an archive, whose pages it owns.
    LibraryFrondel(BaseTextures baseTextures, SymbolCreators creators, bool isNamespaced);
    /// Its images are the atlas's of their names.
    LibraryFrondel(LibraryMold mold, const engine::Atlas* atlas, int scaleFactor);

    std::vector<std::string> movieSymbols() const;  // neither static nor sample ones
    std::vector<std::string> staticMovieSymbols() const;
    std::vector<std::string> imageSymbols() const;
    bool isNamespaced() const { return _isNamespaced; }

    Movie* createMovie(std::string_view symbol) const;
    StaticMovie* createStaticMovie(std::string_view symbol) const;
    SampleMovie* createSampleMovie(std::string_view symbol) const;
    engine::Image* createImage(std::string_view symbol) const;
    /// Whatever kind the symbol is.
    engine::Node* createDisplayObject(std::string_view name) const;

    bool containsAnimation(std::string_view name) const;
    bool containsStaticMovie(std::string_view name) const;
    bool containsSampleMovie(std::string_view name) const;
    /// The seconds that a movie takes to its last frame; 0 when there is no such movie.
    double lengthOf(std::string_view name, std::string_view label = {}) const;
    /// The atlas's own texture, not a copy.
    engine::Texture* getImageTexture(std::string_view symbol) const;

    /// Afterwards it makes nothing more; what it made stays. It lets go of its own pages only.
    void dispose();

private:
    const SymbolCreator* find(std::string_view name) const;
    const ImageCreator* findImage(std::string_view name) const;
    template <typename Creator>
    bool contains(std::string_view name) const;
    template <typename Creator>
    std::vector<std::string> symbols() const;
    void requireAlive() const;

    BaseTextures _baseTextures;
    SymbolCreators _creators;
    bool _isNamespaced, _isDisposed = false;
};

/// The handle of a load. `onSuccess` is sent with the finished library before `loadLibrary` returns; what is
/// wrong with the description is thrown out of it.
class LibraryLoaderSeparetly : public Object {
public:
    using Loaded = core::EventSender<Ref<LibraryFrondel>>;

    static LibraryLoaderSeparetly* loadLibrary(const Value* libraryJson, const engine::Atlas* atlas,
                                               Loaded::Listener onSuccess = {});

    Loaded onSuccess{this};
};

}  // namespace frondel
