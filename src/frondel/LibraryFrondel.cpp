#include "frondel/LibraryFrondel.h"

#include "core/Error.h"
#include "core/Text.h"
#include "frondel/Movie.h"
#include "frondel/SampleMovie.h"
#include "frondel/StaticMovie.h"

namespace frondel {

using core::Error;
using core::join;
using core::make;

namespace {

/// The object as the asked kind. A wrong kind is noticed only after it was made.
template <typename T>
T* as(engine::Node* object, std::string_view symbol) {
    if (auto* found = dynamic_cast<T*>(object)) return found;
    throw Error(join(symbol, " is not a ", core::typeName<T>()));
}

}  // namespace

LibraryFrondel::LibraryFrondel(const LibraryMold& mold, const engine::Atlas* atlas, int scaleFactor)
    : _frameRate(mold.frameRate), _isNamespaced(mold.isNamespaced) {
    LibraryMold sorted = mold;
    if (const TextureGroupMold* group = sorted.bestTextureGroupForScaleFactor(scaleFactor))
        addImages(*group, atlas);
    for (const auto& movie : mold.movies) addMovie(movie);
}

void LibraryFrondel::addImages(const TextureGroupMold& group, const engine::Atlas* atlas) {
    for (const AtlasMold& file : group.atlases)
        for (const AtlasTextureMold& image : file.textures) {
            engine::Texture* texture = atlas ? atlas->texture(image.symbol) : nullptr;
            if (!texture) throw Error(join(image.symbol, " no have texture"));
            const double factor = file.scaleFactor();
            _symbols[image.symbol] = {Kind::IMAGE, texture, image.origin * (1 / factor), nullptr};
        }
}

void LibraryFrondel::addMovie(const std::shared_ptr<MovieMold>& mold) {
    mold->fillLabels();
    const Kind kind = mold->isStaticMovie   ? Kind::STATIC_MOVIE
                      : mold->isSampleMovie ? Kind::SAMPLE_MOVIE
                                            : Kind::MOVIE;
    _symbols[mold->id] = {kind, nullptr, {}, mold};
}

engine::Node* LibraryFrondel::createDisplayObject(std::string_view name) const {
    const Symbol& symbol = find(name);
    switch (symbol.kind) {
        case Kind::MOVIE:
            return make<Movie>(symbol.movie, _frameRate, this);
        case Kind::STATIC_MOVIE:
            return make<StaticMovie>(symbol.movie, this);
        case Kind::SAMPLE_MOVIE:
            return make<SampleMovie>(symbol.movie, _frameRate, this);
        case Kind::IMAGE:
            break;
    }
    engine::Image* image = make<engine::Image>(symbol.texture);
    image->setTouchable(false);
    image->setPivot(symbol.origin.x, symbol.origin.y);
    image->setName(name);
    return image;
}

Movie* LibraryFrondel::createMovie(std::string_view symbol) const {
    return as<Movie>(createDisplayObject(symbol), symbol);
}

StaticMovie* LibraryFrondel::createStaticMovie(std::string_view symbol) const {
    return as<StaticMovie>(createDisplayObject(symbol), symbol);
}

SampleMovie* LibraryFrondel::createSampleMovie(std::string_view symbol) const {
    return as<SampleMovie>(createDisplayObject(symbol), symbol);
}

engine::Image* LibraryFrondel::createImage(std::string_view symbol) const {
    if (find(symbol).kind != Kind::IMAGE) throw Error(join(symbol, " is not an Image"));
    return as<engine::Image>(createDisplayObject(symbol), symbol);
}

engine::Texture* LibraryFrondel::getImageTexture(std::string_view symbol) const {
    const Symbol& found = find(symbol);
    if (found.kind != Kind::IMAGE) throw Error(join(symbol, " is not an Image"));
    return found.texture;
}

std::vector<std::string> LibraryFrondel::movieSymbols() const { return symbols(Kind::MOVIE); }
std::vector<std::string> LibraryFrondel::staticMovieSymbols() const { return symbols(Kind::STATIC_MOVIE); }
std::vector<std::string> LibraryFrondel::imageSymbols() const { return symbols(Kind::IMAGE); }

bool LibraryFrondel::containsAnimation(std::string_view name) const { return isOfKind(name, Kind::MOVIE); }
bool LibraryFrondel::containsStaticMovie(std::string_view name) const {
    return isOfKind(name, Kind::STATIC_MOVIE);
}
bool LibraryFrondel::containsSampleMovie(std::string_view name) const {
    return isOfKind(name, Kind::SAMPLE_MOVIE);
}

const LibraryFrondel::Symbol& LibraryFrondel::find(std::string_view name) const {
    requireAlive();
    const auto found = _symbols.find(name);
    if (found == _symbols.end()) throw Error(join("No such id '", name, "'"));
    return found->second;
}

bool LibraryFrondel::isOfKind(std::string_view name, Kind kind) const {
    requireAlive();
    const auto found = _symbols.find(name);
    return found != _symbols.end() && found->second.kind == kind;
}

std::vector<std::string> LibraryFrondel::symbols(Kind kind) const {
    requireAlive();
    std::vector<std::string> names;
    for (const auto& [name, symbol] : _symbols)
        if (symbol.kind == kind) names.push_back(name);
    return names;
}

void LibraryFrondel::requireAlive() const {
    if (_isDisposed) throw Error("This LibraryFrondel has been disposed");
}

void LibraryFrondel::dispose() {
    requireAlive();
    _symbols.clear();
    _isDisposed = true;
}

LibraryLoaderSeparetly* LibraryLoaderSeparetly::loadLibrary(const Value* libraryJson,
                                                            const engine::Atlas* atlas, double multiplier,
                                                            Loaded::Listener onSuccess) {
    // The renderer draws one to one, so the textures of factor 1 are meant.
    constexpr int CONTENT_SCALE_FACTOR = 1;
    if (!libraryJson) throw Error("library.json no have library");
    const auto loader = make<LibraryLoaderSeparetly>();
    if (onSuccess) loader->onSuccess.addListener(std::move(onSuccess));
    const LibraryMold mold = LibraryMold::fromJSON(*libraryJson, multiplier);
    loader->onSuccess.dispatch(make<LibraryFrondel>(mold, atlas, CONTENT_SCALE_FACTOR));
    return loader;
}

}  // namespace frondel
