#pragma once
#include <map>

#include "core/EventSender.h"
#include "engine/gfx/Texture.h"
#include "engine/scene/Mesh.h"
#include "frondel/Mold.h"

namespace frondel {

using core::Object;
using core::Ref;

class Movie;
class SampleMovie;
class StaticMovie;

/// A loaded animation library: makes movies and images by their symbols. Asking for what it lacks, or for the
/// wrong kind, is an error.
class LibraryFrondel : public Object {
public:
    LibraryFrondel(const LibraryMold& mold, const engine::Atlas* atlas, int scaleFactor);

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
    /// The atlas's own texture, not a copy.
    engine::Texture* getImageTexture(std::string_view symbol) const;

    /// Afterwards it makes nothing more; what it made stays. The atlas belongs to whoever loaded it.
    void dispose();

private:
    enum class Kind { IMAGE, MOVIE, STATIC_MOVIE, SAMPLE_MOVIE };

    struct Symbol {
        Kind kind;
        Ref<engine::Texture> texture;  // of an image, which turns about its origin
        engine::Point origin;
        std::shared_ptr<const MovieMold> movie;
    };

    void addImages(const TextureGroupMold& group, const engine::Atlas* atlas);
    void addMovie(const std::shared_ptr<MovieMold>& mold);
    const Symbol& find(std::string_view name) const;
    bool isOfKind(std::string_view name, Kind kind) const;
    std::vector<std::string> symbols(Kind kind) const;
    void requireAlive() const;

    std::map<std::string, Symbol, std::less<>> _symbols;
    double _frameRate;
    bool _isNamespaced, _isDisposed = false;
};

/// The handle of a load. `onSuccess` is sent with the finished library before `loadLibrary` returns; what is
/// wrong with the description is thrown out of it.
class LibraryLoaderSeparetly : public Object {
public:
    using Loaded = core::EventSender<Ref<LibraryFrondel>>;

    static LibraryLoaderSeparetly* loadLibrary(const Value* libraryJson, const engine::Atlas* atlas,
                                               double multiplier = 1, Loaded::Listener onSuccess = {});

    Loaded onSuccess{this};
};

}  // namespace frondel
