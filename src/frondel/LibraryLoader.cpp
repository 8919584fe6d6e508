/*
 * Turns the bytes of an archive into a library in two steps. The background job, readArchive,
 * opens and checks the archive, decodes the pictures and collects the other files; then `finish`
 * sends those files, cuts the textures out and settles the promise. The two steps share a Content,
 * whose `problem` carries a failure over, to become a failed future. A bad description never gets
 * that far: loadBytes throws it at the caller.
 */
#include "frondel/LibraryLoader.h"

#include <algorithm>

#include "core/Context.h"
#include "core/Text.h"
#include "engine/assets/AssetManager.h"
#include "platform/Time.h"
#include "platform/Zip.h"

namespace frondel {

using core::join;
using core::make;
using engine::Bitmap;

namespace {

// In bytes, 64 MiB: the limit handed to each read of a single member.
constexpr size_t LARGEST_FILE = 64 * 1024 * 1024;

/// What another thread finds in an archive.
struct Content {
    std::vector<Bitmap> pictures;  // one for each atlas, in their order
    std::vector<LibraryLoader::File> others;
    std::string problem;  // "" when all is well
};

// Pictures are left out by their suffix, also those that no atlas names.
bool isOther(std::string_view name) {
    return name != LibraryLoader::LIBRARY_LOCATION && name != LibraryLoader::MD5_LOCATION &&
           name != LibraryLoader::VERSION_LOCATION && !name.ends_with(".png") && !name.ends_with(".atf");
}

std::string problemWith(const platform::Zip& zip) {
    const auto version = zip.read(LibraryLoader::VERSION_LOCATION, LARGEST_FILE);
    // An archive without a version is accepted. One that has it must match to the letter, so even
    // a line break after the number is refused.
    if (version && *version != LibraryLoader::VERSION)
        return join("Zip is version ", *version, " but the code needs ", LibraryLoader::VERSION);
    if (!zip.read(LibraryLoader::LIBRARY_LOCATION, LARGEST_FILE)) return "library.json missing from zip 11";
    return "";
}

bool isInside(const engine::Rectangle& region, const Bitmap& picture) {
    const engine::Rectangle whole{0, 0, double(picture.width), double(picture.height)};
    // Clipping changes a region that sticks out: in a picture 100 wide, one at 90 with a width of
    // 20 shrinks to 10 and is no longer equal.
    return region.clippedTo(whole) == region;
}

// Returns what is wrong, or "". A picture is added only when all is well, which keeps `pictures`
// in step with the atlases; cutOut pairs them by index.
std::string readPicture(const platform::Zip& zip, const AtlasMold& atlas, std::vector<Bitmap>& pictures) {
    const auto bytes = zip.read(atlas.file, LARGEST_FILE);
    if (!bytes) return join("Expected an atlas '", atlas.file, "', but it wasn't in the zip");
    std::string problem;
    auto picture = engine::decodePicture(*bytes, &problem);
    if (!picture) return join(atlas.file, ": ", problem);
    for (const AtlasTextureMold& texture : atlas.textures)
        if (!isInside(texture.bounds, *picture)) return join(texture.symbol, " lies outside ", atlas.file);
    pictures.push_back(std::move(*picture));
    return "";
}

Content readArchive(const std::string& bytes, const std::vector<AtlasMold>& atlases) {
    Content content;
    const auto zip = platform::Zip::open(bytes, &content.problem);
    // The reason from open is used only if there is no zip; otherwise the checks of the contents
    // replace it.
    content.problem = zip ? problemWith(*zip) : "It can't be read as an archive: " + content.problem;
    for (const AtlasMold& atlas : atlases)
        if (content.problem.empty()) content.problem = readPicture(*zip, atlas, content.pictures);
    if (!content.problem.empty()) return content;
    for (const std::string& name : zip->names())
        if (isOther(name)) content.others.push_back({name, zip->read(name, LARGEST_FILE).value_or("")});
    return content;
}

using Textures = std::map<std::string, Ref<engine::Texture>, std::less<>>;

Textures cutOut(const std::vector<AtlasMold>& atlases, std::vector<Bitmap> pictures) {
    Textures textures;
    for (size_t i = 0; i < atlases.size(); ++i) {
        // The size is read before the picture is moved away into the page. All textures of an
        // atlas share that page.
        const auto page = make<engine::TexturePage>(pictures[i].width, pictures[i].height);
        page->write(std::move(pictures[i]));
        for (const AtlasTextureMold& texture : atlases[i].textures)
            textures[texture.symbol] = make<engine::Texture>(page, texture.bounds);
    }
    return textures;
}

}  // namespace

// To be called before loadBytes, which chooses the atlases by it.
LibraryLoader* LibraryLoader::setScaleFactor(int scaleFactor) {
    _scaleFactor = scaleFactor;
    return this;
}

platform::Future<Ref<LibraryFrondel>> LibraryLoader::loadBytes(std::string bytes,
                                                               engine::AssetManager* assets,
                                                               const Value& libraryJson) {
    LibraryMold mold = LibraryMold::fromJSON(libraryJson);
    // Nobody else's movies are changed, for these were read just now. The limits were checked with
    // the flags still as described.
    for (const auto& movie : mold.movies) movie->isStaticMovie = movie->isSampleMovie = false;
    const TextureGroupMold* group = mold.bestTextureGroupForScaleFactor(_scaleFactor);
    // A copy, because `group` points into the local mold, while both steps below run on after this
    // call.
    const auto atlases = group ? group->atlases : std::vector<AtlasMold>();

    const platform::Promise<Ref<LibraryFrondel>> library;
    const auto content = std::make_shared<Content>();
    // The loader and the asset manager are held by reference counts until the end, even if the
    // caller lets go of them.
    const auto finish = [=, self = Ref<LibraryLoader>(this), assets = Ref<engine::AssetManager>(assets)] {
        if (!content->problem.empty()) return library.fail(content->problem);
        // Sent before the library is ready, so whoever needs these files has them by then.
        for (const File& file : content->others) self->fileLoaded.dispatch(file);
        const Textures own = cutOut(atlases, std::move(content->pictures));
        const auto textureOf = [&](std::string_view symbol) {
            engine::Texture* texture = assets ? assets->texture(symbol) : nullptr;
            return texture ? texture : own.find(symbol)->second.get();
        };
        library.succeed(make<LibraryFrondel>(mold, textureOf, self->_scaleFactor));
    };
    core::global<platform::Time>()
        ->inBackground(
            [content, atlases, bytes = std::move(bytes)] { *content = readArchive(bytes, atlases); },
            core::always(finish))
        .detach();
    return library;
}

}  // namespace frondel
