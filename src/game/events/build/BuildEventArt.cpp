#include "game/events/build/BuildEventArt.h"

#include "engine/assets/AssetManager.h"
#include "game/app/Application.h"
#include "game/calendar/Events.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/names/Sounds.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

namespace {

LibraryFrondel* libraryOfScreen(const char* part) {
    return app()->resourceManager->getFrondelLibrary(join(theBuildEvent()->config().name, part));
}

}  // namespace

/// Empty as long as the bundle hasn't come.
ResourceLoadLibrary buildUISet() {
    const BuildEventBundle* bundle = theBuildEvent()->bundle();
    return bundle ? bundle->ui() : ResourceLoadLibrary();
}

ResourceLoadLibrary buildIconSet() {
    return theBuildEvent()->isBundleSmallResourcesReady() ? theBuildEvent()->bundle()->icon()
                                                          : ResourceLoadLibrary();
}

LibraryFrondel* buildIconLib() { return eventLibrary(buildIconSet()); }

Atlas* buildUIAtlas() {
    Atlas* own = app()->assets->atlas(theBuildEvent()->config().name + "_ui");
    return own ? own : eventAtlas(buildUISet());
}

LibraryFrondel* buildUIAnimLib() {
    LibraryFrondel* own = libraryOfScreen("_ui");
    return own ? own : eventLibrary(buildUISet());
}

LibraryFrondel* buildLocationAnimLib() { return libraryOfScreen("_location"); }

void playCurrencySound() {
    using namespace buildSounds;
    constexpr SoundClass SOUNDS[] = {BuildEventTileCollecting1S, BuildEventTileCollecting2S,
                                     BuildEventTileCollecting3S, BuildEventTileCollecting4S,
                                     BuildEventTileCollecting5S};
    playSound(SOUNDS[MathUtils::getRandomInt(0, std::size(SOUNDS) - 1)]);
}

}  // namespace game
