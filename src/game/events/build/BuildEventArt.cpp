#include "game/events/build/BuildEventArt.h"

#include "engine/assets/AssetManager.h"
#include "game/app/Application.h"
#include "game/events/Events.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/names/Sounds.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

namespace {

LibraryFrondel* libraryOfScreen(const char* part) {
    return app()->resourceManager->getFrondelLibrary(
        join(BuildEventManager::getInstance()->config().name, part));
}

ResourceLoadLibrary interfaceSet() {
    const BuildEventBundle* bundle = BuildEventManager::getInstance()->bundle();
    return bundle ? bundle->ui() : ResourceLoadLibrary();
}

}  // namespace

Atlas* buildUIAtlas() {
    Atlas* own = app()->assets->atlas(BuildEventManager::getInstance()->config().name + "_ui");
    return own ? own : eventAtlas(interfaceSet());
}

LibraryFrondel* buildUIAnimLib() {
    LibraryFrondel* own = libraryOfScreen("_ui");
    return own ? own : eventLibrary(interfaceSet());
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
