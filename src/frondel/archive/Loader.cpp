/*
 * Turns the bytes of an archive into a LibraryFrondel. load asks the source for the bytes, unpack
 * opens them on another thread, and onFileLoaded sorts the files back in a monitored step.
 * onArchiveComplete then picks the texture group for the scale factor and gives its atlases to
 * _decoder; each decoded one becomes a page whose textures go into _creators. When _decoder
 * terminates, finish adds the movies and ends the future. Steps wrapped in later need _future, so
 * load has to come first.
 */
#include "frondel/archive/Loader.h"

#include "core/Context.h"
#include "core/Error.h"
#include "core/Text.h"
#include "platform/Time.h"
#include "platform/Zip.h"

namespace frondel::archive {

using core::Error;
using core::join;
using core::make;
using engine::Texture;
using engine::TexturePage;

namespace {

constexpr size_t LARGEST_FILE = 64 * 1024 * 1024;

/// What another thread finds in an archive.
struct Unpacked {
    std::vector<LibraryLoader::File> files;
    std::string problem;  // "" when all is well

    // Problems are returned as text, since this runs outside the monitored steps; the first file
    // that can't be read gives up the whole archive.
    static Unpacked of(std::string bytes) {
        std::string problem;
        const auto zip = platform::Zip::open(std::move(bytes), &problem);
        if (!zip) return {{}, "It can't be read as an archive: " + problem};
        Unpacked unpacked;
        for (const std::string& name : zip->names()) {
            auto content = zip->read(name, LARGEST_FILE);
            if (!content) return {{}, join("'", name, "' can't be read from the zip")};
            unpacked.files.push_back({name, std::move(*content)});
        }
        return unpacked;
    }
};

// At least 1, so that atScale and cutOut can divide by it.
int scaleOf(const AtlasMold& atlas) { return std::max(1, atlas.scaleFactor()); }

/// Pixels are drawn one to one, so an atlas that was drawn larger is made as small as it is meant.
engine::Bitmap atScale(const engine::Bitmap& pixels, int scale) {
    if (scale == 1) return pixels;
    // Rounded up: at scale 2 a width of 101 becomes (101 + 1) / 2 = 51, so a region that cutOut
    // ends at 50.5 still fits the page.
    return engine::scaled(pixels, (pixels.width + scale - 1) / scale, (pixels.height + scale - 1) / scale);
}

Texture* cutOut(TexturePage* page, const AtlasMold& atlas, const AtlasTextureMold& image) {
    const double scale = scaleOf(atlas);
    const auto [x, y, width, height] = image.bounds;
    const engine::Rectangle region{x / scale, y / scale, width / scale, height / scale};
    if (region.x < 0 || region.y < 0 || region.right() > page->width() || region.bottom() > page->height())
        throw Error(join(image.symbol, " lies outside ", atlas.file));
    return make<Texture>(page, region);
}

}  // namespace

Loader::Loader(LibraryLoader* settings, Source source, engine::AssetManager* assets,
               std::optional<Value> libraryJson)
    : _settings(settings),
      _source(std::move(source)),
      _assets(assets),
      _libraryJson(std::move(libraryJson)),
      _scaleFactor(settings->scaleFactor() > 0 ? settings->scaleFactor() : CONTENT_SCALE_FACTOR) {}

void Loader::load(FutureTask* future) {
    _future = future;
    // Cancels the atlases that still wait. If _decoder terminates through this, finish is skipped,
    // as the future is complete by then.
    future->failed.addListener(core::on<&Executor::shutdownNow>(_decoder.get()));
    _source(future, std::bind_front(&Loader::unpack, this));
}

void Loader::unpack(const std::string& bytes) {
    const auto unpacked = std::make_shared<Unpacked>();
    const auto work = [=] { *unpacked = Unpacked::of(bytes); };
    const auto done = later([this, unpacked] {
        if (!unpacked->problem.empty()) throw Error(unpacked->problem);
        for (File& file : unpacked->files) onFileLoaded(std::move(file));
        onArchiveComplete();
    });
    _unpacking = core::global<platform::Time>()->inBackground(work, done);
}

void Loader::onFileLoaded(File file) {
    if (file.name == LibraryLoader::LIBRARY_LOCATION) {
        if (!_libraryJson) throw Error("library.json no have library");
        _mold = LibraryMold::fromJSON(*_libraryJson);
        _settings->libraryMoldLoaded.dispatch(*_mold);
    } else if (file.name == LibraryLoader::VERSION_LOCATION) {
        if (file.bytes != LibraryLoader::VERSION)
            throw Error(join("Zip is version ", file.bytes, " but the code needs ", LibraryLoader::VERSION));
    } else if (file.name.ends_with(".png") || file.name.ends_with(".atf")) {
        if (file.name.ends_with(".atf")) _settings->atfAtlasLoaded.dispatch(file);
        // Kept until all files are sorted, for an atlas may come before the description that tells
        // whether it is needed.
        _atlasBytes[file.name] = std::move(file.bytes);
    } else if (file.name != LibraryLoader::MD5_LOCATION) {
        _settings->fileLoaded.dispatch(file);
    }
}

void Loader::onArchiveComplete() {
    if (!_mold) throw Error("library.json missing from zip 11");
    // Has to be in place before shutdown below, which terminates _decoder at once when no atlas
    // was submitted.
    _decoder->terminated.addListener(later([this] { finish(); }));
    if (const TextureGroupMold* group = _mold->bestTextureGroupForScaleFactor(_scaleFactor))
        for (const AtlasMold& atlas : group->atlases) loadAtlas(atlas);
    _atlasBytes.clear();
    _decoder->shutdown();
}

void Loader::loadAtlas(const AtlasMold& atlas) {
    // Taken out of the map, so a second atlas of the same file name in the group fails the load.
    auto held = _atlasBytes.extract(atlas.file);
    if (!held) throw Error(join("Expected an atlas '", atlas.file, "', but it wasn't in the zip"));
    // The renderer takes no compressed textures: such a library has only the asset manager's pictures.
    if (_mold->textureFormat == "atf") return addImages(atlas, nullptr);
    Future* decoding = ImageLoader::loadFromBytes(std::move(held.mapped()), _decoder);
    // Listeners run before the executor hears of the end, so the last atlas is added before
    // _decoder terminates and finish runs.
    decoding->succeeded.addListener(
        later([this, &atlas, decoding] { onAtlasDecoded(atlas, decoding->result<LoadedImage>()); }));
    decoding->failed.addListener(
        later([this, &atlas, decoding] { _future->fail(join(atlas.file, ": ", decoding->error())); }));
}

void Loader::onAtlasDecoded(const AtlasMold& atlas, LoadedImage* image) {
    // Made before the listeners get the image, as one of them may unload it and leave bitmap()
    // null.
    engine::Bitmap pixels = atScale(*image->bitmap(), scaleOf(atlas));
    _settings->pngAtlasLoaded.dispatch({atlas, image});
    TexturePage* page = _baseTextures.emplace_back(make<TexturePage>(pixels.width, pixels.height));
    if (_settings->generateMipMaps()) page->useMipMaps();
    page->write(std::move(pixels));
    addImages(atlas, page);
}

void Loader::addImages(const AtlasMold& atlas, TexturePage* page) {
    _settings->creatorFactory()->addImages(_creators, atlas, [&](const AtlasTextureMold& image) {
        Texture* texture = _assets ? _assets->texture(image.symbol) : nullptr;
        // With no page there is nothing to cut from, and the result may be null.
        return texture || !page ? texture : cutOut(page, atlas, image);
    });
}

void Loader::finish() {
    for (const auto& movie : _mold->movies) {
        movie->isStaticMovie = movie->isSampleMovie = false;
        _settings->creatorFactory()->addMovie(_creators, movie, _mold->frameRate);
    }
    _future->succeed(
        make<LibraryFrondel>(std::move(_baseTextures), std::move(_creators), _mold->isNamespaced));
}

}  // namespace frondel::archive
