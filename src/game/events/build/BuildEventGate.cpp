#include "game/events/build/BuildEventGate.h"

#include "game/kit/resources/SpecialResourceManager.h"
#include "game/kit/screens/Screen.h"

namespace game {

namespace {

struct Resources {
    static Resources& get() { return *singleton<Resources>(); }

    LibraryFrondel* library() const {
        return loader ? loader->getFrondelLibraryByName(libraryName) : nullptr;
    }

    Ref<SpecialResourceManager> loader;
    std::string libraryName;
};

}  // namespace

Ref<Gate> BuildEventGate::createFor(const Screen* incoming) {
    const GameMode::Mode mode = incoming->gameMode();
    if ((mode == GameMode::BUILD_EVENT || mode == GameMode::CARD_EVENT) && areResourcesLoaded())
        return make<BuildEventGate>();
    disposeResources();
    return make<Gate>(incoming->name() == ScreenNames::LEVEL_PACK);  // a tip waits for the next level
}

void BuildEventGate::loadResources(const ResourceLoadLibrary& set) {
    disposeResources();
    Resources& resources = Resources::get();
    resources.libraryName = set.frondelLibraries.at(0).name;
    resources.loader = make<SpecialResourceManager>();
    resources.loader->resourceLibrary = {set};
    resources.loader->loadResources();
}

bool BuildEventGate::areResourcesLoaded() { return Resources::get().library(); }

void BuildEventGate::disposeResources() {
    if (const auto loader = std::exchange(Resources::get().loader, nullptr)) loader->destroy();
}

GateData BuildEventGate::createGateData() {
    return {.frondelLibrary = Resources::get().library(), .showTips = false};
}

}  // namespace game
