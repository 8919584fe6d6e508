#pragma once
#include <functional>
#include <map>

#include "engine/gfx/Texture.h"
#include "engine/scene/Node.h"
#include "frondel/Mold.h"

namespace frondel {

using core::Object;
using core::Ref;

class LibraryFrondel;
class Movie;
class SampleMovie;
class StaticMovie;

/// Makes the display objects of one symbol of a library.
class SymbolCreator : public Object {
public:
    virtual engine::Node* create(const LibraryFrondel* library) const = 0;
};

using SymbolCreators = std::map<std::string, Ref<SymbolCreator>, std::less<>>;

/// Its images turn about the origin.
class ImageCreator : public SymbolCreator {
public:
    ImageCreator(engine::Texture* texture, engine::Point origin, std::string_view symbol)
        : texture(texture), origin(origin), symbol(symbol) {}

    engine::Node* create(const LibraryFrondel* library) const override;

    const Ref<engine::Texture> texture;
    const engine::Point origin;
    const std::string symbol;
};

template <typename Kind>
class MoldCreator : public SymbolCreator {
public:
    MoldCreator(std::shared_ptr<const MovieMold> mold, double frameRate)
        : mold(std::move(mold)), frameRate(frameRate) {}

    engine::Node* create(const LibraryFrondel* library) const override;

    const std::shared_ptr<const MovieMold> mold;
    const double frameRate;
};

using MovieCreator = MoldCreator<Movie>;
using StaticMovieCreator = MoldCreator<StaticMovie>;
using SampleMovieCreator = MoldCreator<SampleMovie>;

/// Makes the creators of a library that is being loaded. Who wants other display objects overrides its steps.
class CreatorFactory : public Object {
public:
    using TextureFinder = std::function<engine::Texture*(const AtlasTextureMold&)>;

    void addImages(SymbolCreators& creators, const AtlasMold& atlas, const TextureFinder& textureOf);
    /// Of the kind that its flags say. It replaces an image of its name.
    void addMovie(SymbolCreators& creators, const std::shared_ptr<MovieMold>& mold, double frameRate);

protected:
    using Mold = std::shared_ptr<const MovieMold>;

    virtual ImageCreator* createImageCreator(const AtlasTextureMold& mold, engine::Texture* texture,
                                             engine::Point origin, std::string_view symbol);
    virtual MovieCreator* createMovieCreator(const Mold& mold, double frameRate);
    virtual StaticMovieCreator* createStaticMovieCreator(const Mold& mold, double frameRate);
    virtual SampleMovieCreator* createSampleMovieCreator(const Mold& mold, double frameRate);
    /// Before the images of each atlas.
    virtual void consumingAtlasMold(const AtlasMold&) {}
};

}  // namespace frondel
