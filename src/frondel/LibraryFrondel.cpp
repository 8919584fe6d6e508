/*
 * Makes display objects by looking up a symbol's creator in one map and letting it create. One
 * constructor takes that map ready, the other fills it from a description and an atlas. Lookups
 * come down to find, contains or symbols, each of which first calls requireAlive, so they throw
 * once dispose has emptied the map. LibraryLoaderSeparetly wraps the second constructor and hands
 * out the result before it returns.
 */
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

LibraryFrondel::LibraryFrondel(BaseTextures baseTextures, SymbolCreators creators, bool isNamespaced)
    : _baseTextures(std::move(baseTextures)), _creators(std::move(creators)), _isNamespaced(isNamespaced) {}

// The mold is taken by value because choosing a texture group sorts the groups in it.
LibraryFrondel::LibraryFrondel(LibraryMold mold, const engine::Atlas* atlas, int scaleFactor)
    : _isNamespaced(mold.isNamespaced) {
    const auto textureOf = [atlas](const AtlasTextureMold& image) {
        // A null atlas counts as one without textures, so it is an error as soon as a picture is
        // asked of it.
        engine::Texture* texture = atlas ? atlas->texture(image.symbol) : nullptr;
        if (!texture) throw Error(join(image.symbol, " no have texture"));
        return texture;
    };
    const auto factory = make<CreatorFactory>();
    // A description without texture groups adds no images, but its movies all the same.
    if (const TextureGroupMold* group = mold.bestTextureGroupForScaleFactor(scaleFactor))
        for (const AtlasMold& file : group->atlases) factory->addImages(_creators, file, textureOf);
    for (const auto& movie : mold.movies) factory->addMovie(_creators, movie, mold.frameRate);
}

engine::Node* LibraryFrondel::createDisplayObject(std::string_view name) const {
    return find(name)->create(this);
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

// Unlike the movies, an image has its kind checked on the creator, so a wrong symbol throws before
// anything is made.
engine::Image* LibraryFrondel::createImage(std::string_view symbol) const {
    return as<engine::Image>(findImage(symbol)->create(this), symbol);
}

engine::Texture* LibraryFrondel::getImageTexture(std::string_view symbol) const {
    return findImage(symbol)->texture;
}

// Throws for an unknown name instead of returning null. The creator still belongs to the map, so
// the pointer isn't to be kept past dispose.
const SymbolCreator* LibraryFrondel::find(std::string_view name) const {
    requireAlive();
    const auto found = _creators.find(name);
    if (found == _creators.end()) throw Error(join("No such id '", name, "'"));
    return found->second;
}

const ImageCreator* LibraryFrondel::findImage(std::string_view name) const {
    if (const auto* creator = dynamic_cast<const ImageCreator*>(find(name))) return creator;
    throw Error(join(name, " is not an Image"));
}

// An unknown name is simply false here, where find would throw.
template <typename Creator>
bool LibraryFrondel::contains(std::string_view name) const {
    requireAlive();
    const auto found = _creators.find(name);
    return found != _creators.end() && dynamic_cast<Creator*>(found->second.get());
}

// The names come in the order of the creators' map.
template <typename Creator>
std::vector<std::string> LibraryFrondel::symbols() const {
    requireAlive();
    std::vector<std::string> names;
    for (const auto& [name, creator] : _creators)
        if (dynamic_cast<Creator*>(creator.get())) names.push_back(name);
    return names;
}

std::vector<std::string> LibraryFrondel::movieSymbols() const { return symbols<MovieCreator>(); }
std::vector<std::string> LibraryFrondel::staticMovieSymbols() const { return symbols<StaticMovieCreator>(); }
std::vector<std::string> LibraryFrondel::imageSymbols() const { return symbols<ImageCreator>(); }

// A symbol of another kind gives 0, but one that the library lacks throws in find.
double LibraryFrondel::lengthOf(std::string_view name, std::string_view label) const {
    const auto* movie = dynamic_cast<const MovieCreator*>(find(name));
    if (!movie) return 0;
    const auto& labels = movie->mold->labels;
    const auto hasLabel = [&](const auto& names) { return std::ranges::count(names, label) > 0; };
    // The first frame with the label counts. No label, or one that isn't there, gives the end,
    // which the next line pulls back to the last frame: of 60 frames at 30 a second that is 59 /
    // 30, about 1.97 seconds, while a label at frame 15 gives 0.5.
    const auto frame = label.empty() ? labels.end() : std::ranges::find_if(labels, hasLabel);
    return static_cast<double>(std::min(frame - labels.begin(), std::ssize(labels) - 1)) / movie->frameRate;
}

bool LibraryFrondel::containsAnimation(std::string_view name) const { return contains<MovieCreator>(name); }
bool LibraryFrondel::containsStaticMovie(std::string_view name) const {
    return contains<StaticMovieCreator>(name);
}
bool LibraryFrondel::containsSampleMovie(std::string_view name) const {
    return contains<SampleMovieCreator>(name);
}

void LibraryFrondel::requireAlive() const {
    if (_isDisposed) throw Error("This LibraryFrondel has been disposed");
}

// To be called once: a second call throws from requireAlive.
void LibraryFrondel::dispose() {
    requireAlive();
    _baseTextures.clear();
    _creators.clear();
    _isDisposed = true;
}

LibraryLoaderSeparetly* LibraryLoaderSeparetly::loadLibrary(const Value* libraryJson,
                                                            const engine::Atlas* atlas,
                                                            Loaded::Listener onSuccess) {
    if (!libraryJson) throw Error("library.json no have library");
    const auto loader = make<LibraryLoaderSeparetly>();
    // The listener has to be added before the dispatch below. One that the caller adds to the
    // returned handle comes too late for it.
    if (onSuccess) loader->onSuccess.addListener(std::move(onSuccess));
    loader->onSuccess.dispatch(
        make<LibraryFrondel>(LibraryMold::fromJSON(*libraryJson), atlas, CONTENT_SCALE_FACTOR));
    return loader;
}

}  // namespace frondel
