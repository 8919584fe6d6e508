/*
 * Describes the atlases and libraries of the journey for the loader, and gives access to what was
 * loaded. A screen lists these sets among its downloads first; `atlas` and `library` then look the
 * interface up under the same names. Postcards go another way, one by one through
 * `ParseStaticsLoader`, and are dropped under the name they were loaded by.
 */
#include "game/events/travel/place/TravelArt.h"

#include "engine/assets/AssetManager.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/events/travel/place/Places.h"
#include "game/kit/resources/ParseStaticsLoader.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/kit/views/ImageUtil.h"

namespace game::travelArt {

namespace {

// Used both to load and to look up, so the two can't drift apart.
const std::string INTERFACE = "locations_ui", INTERFACE_LIBRARY = "ui_lib";

/// An atlas and its library, which lie in two folders.
ResourceLoadLibrary setOf(const std::string& folder, const std::string& atlas, const std::string& library) {
    // For GBR's location the atlas is "travel/locations/GBR/location" after the prefix, and the
    // library is "assets/travel/GBR_lib.json".
    return {.atlasPath = ResourceMapper::atlasPrefix + "travel/" + folder + atlas,
            .objectName = atlas,
            .frondelLibraries = {{library, "assets/travel/" + library + ".json", atlas}}};
}

/// "travel_card_gbr"
std::string postcardName(const Place& place) {
    std::string name = join("travel_card_", place.code);
    // `std::tolower` is undefined for negative values, hence the unsigned char.
    std::ranges::transform(name, name.begin(), [](unsigned char sign) { return std::tolower(sign); });
    return name;
}

}  // namespace

ResourceLoadLibrary onMap() { return ResourceMapper::createInstalledLibrary("travel_icon"); }
ResourceLoadLibrary invitation() { return setOf("Welcome/", "travelWelcome", "welcomeDialog_lib"); }
ResourceLoadLibrary interface() { return setOf("locations/ui/", INTERFACE, INTERFACE_LIBRARY); }

ResourceLoadLibrary location(const Place& place) {
    // The atlas has the same object name for every place, so a screen can ask for it without
    // knowing the code. The library's name does carry the code.
    return setOf(join("locations/", place.code, "/"), std::string(LOCATION), join(place.code, "_lib"));
}

ResourceLoadLibrary hillBack(const Place& place) {
    // A single picture with no library, so the path names the file itself.
    return {.atlasPath = join(ResourceMapper::atlasPrefix, "travel/locations/", place.code, "/bg.png"),
            .objectName = std::string(BACK)};
}

Atlas* atlas() { return app()->assets ? app()->assets->atlas(INTERFACE) : nullptr; }
LibraryFrondel* library() { return app()->resourceManager->getFrondelLibrary(INTERFACE_LIBRARY); }

void loadPostcard(const Place& place, Callback<Texture*> done) {
    ParseStaticsLoader::init(Config::CONFIG().staticFilesUrl);
    // A failure also ends in `done`, with null, so the caller needs no second callback.
    ParseStaticsLoader::loadImage(ResourceManager::atScale("travel/{0}x/"), postcardName(place), ".jpg", done,
                                  on(app(), [done] { done(nullptr); }));
}

void dropPostcard(const Place& place) { ParseStaticsLoader::eraseTexture(postcardName(place)); }

Movie* stillMovie(MovieName name, const LibraryFrondel* library, int frame) {
    Movie* movie = ImageUtil::createPsevStaticMovie(name, library);
    movie->stop();
    movie->goTo(frame);
    return movie;
}

}  // namespace game::travelArt
