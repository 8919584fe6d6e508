/*
 * Fills a map from symbol names to creators, which later make the display objects on demand.
 * CreatorFactory picks the kind of creator, and its virtual steps let a subclass supply others.
 */
#include "frondel/SymbolCreator.h"

#include "frondel/Movie.h"
#include "frondel/SampleMovie.h"
#include "frondel/StaticMovie.h"

namespace frondel {

using core::make;

engine::Node* ImageCreator::create(const LibraryFrondel*) const {
    engine::Image* image = make<engine::Image>(texture);
    image->setTouchable(false);
    image->setPivot(origin.x, origin.y);
    image->setName(symbol);
    return image;
}

template <typename Kind>
engine::Node* MoldCreator<Kind>::create(const LibraryFrondel* library) const {
    // A static movie has no frame rate to take, so its constructor differs from the other two.
    if constexpr (std::is_same_v<Kind, StaticMovie>)
        return make<Kind>(mold, library);
    else
        return make<Kind>(mold, frameRate, library);
}

// The body of create is visible only in this file, so each kind that is used needs its
// instantiation here.
template class MoldCreator<Movie>;
template class MoldCreator<StaticMovie>;
template class MoldCreator<SampleMovie>;

void CreatorFactory::addImages(SymbolCreators& creators, const AtlasMold& atlas,
                               const TextureFinder& textureOf) {
    consumingAtlasMold(atlas);
    // Brings origins from texture pixels to the units of the scene: at a scale factor of 2, an
    // origin of 30, 10 becomes 15, 5.
    const double unit = 1.0 / atlas.scaleFactor();
    for (const AtlasTextureMold& image : atlas.textures)
        creators[image.symbol] =
            createImageCreator(image, textureOf(image), image.origin * unit, image.symbol);
}

void CreatorFactory::addMovie(SymbolCreators& creators, const std::shared_ptr<MovieMold>& mold,
                              double frameRate) {
    // Done while the mold can still be changed, as the creators hold it as const. If both flags
    // are set, static wins over sample.
    mold->fillLabels();
    if (mold->isStaticMovie)
        creators[mold->id] = createStaticMovieCreator(mold, frameRate);
    else if (mold->isSampleMovie)
        creators[mold->id] = createSampleMovieCreator(mold, frameRate);
    else
        creators[mold->id] = createMovieCreator(mold, frameRate);
}

ImageCreator* CreatorFactory::createImageCreator(const AtlasTextureMold&, engine::Texture* texture,
                                                 engine::Point origin, std::string_view symbol) {
    return make<ImageCreator>(texture, origin, symbol);
}

MovieCreator* CreatorFactory::createMovieCreator(const Mold& mold, double frameRate) {
    return make<MovieCreator>(mold, frameRate);
}

StaticMovieCreator* CreatorFactory::createStaticMovieCreator(const Mold& mold, double frameRate) {
    return make<StaticMovieCreator>(mold, frameRate);
}

SampleMovieCreator* CreatorFactory::createSampleMovieCreator(const Mold& mold, double frameRate) {
    return make<SampleMovieCreator>(mold, frameRate);
}

}  // namespace frondel
