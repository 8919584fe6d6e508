/*
 * Gives each distinct set one loader, however many ask for it. The list of sets is weak, so only
 * the Refs of the holders keep art alive. New art begins as FAILED, so the same line in `of`
 * starts a first load and a retry. Both answers of the loader lead to onLoaded, which judges by
 * what has really arrived.
 */
#include "game/kit/resources/SharedArt.h"

#include "game/kit/resources/SpecialResourceManager.h"

namespace game {

namespace {

struct HeldArt {
    std::vector<Weak<SharedArt>> sets;
};

std::vector<Weak<SharedArt>>& heldArt() {
    auto& sets = singleton<HeldArt>()->sets;
    // Art that has gone is dropped at each access, so the loops below meet no null.
    std::erase_if(sets, [](const auto& art) { return !art; });
    return sets;
}

}  // namespace

SharedArt* SharedArt::of(const ResourceLoadLibrary& set) {
    SharedArt* art = find(set);
    if (!art) heldArt().emplace_back(art = make<SharedArt>(set));
    if (art->_state == FAILED) art->load();
    return art;
}

SharedArt* SharedArt::find(const ResourceLoadLibrary& set) {
    for (SharedArt* art : heldArt())
        if (SpecialResourceManager::isSame(art->_set, set)) return art;
    return nullptr;
}

SharedArt* SharedArt::findLoading() {
    for (SharedArt* art : heldArt())
        if (art->_state == LOADING) return art;
    return nullptr;
}

void SharedArt::load() {
    // Destroys the events of the failed loader too, so it can't answer into the new try.
    freeLoader();
    _state = LOADING;
    _loader = make<SpecialResourceManager>();
    _loader->resourceLibrary = {_set};
    _loader->completeResourcesLoadEvent.addListener(on<&SharedArt::onLoaded>(this));
    _loader->failedEvent.addListener(on<&SharedArt::onLoaded>(this));
    _loader->loadResources();
}

void SharedArt::onLoaded() {
    // Set first, because atlas() and library() give nothing in any other state; it is taken back
    // if the atlas or a wanted library is missing.
    _state = READY;
    if (!atlas() || (!_set.frondelLibraries.empty() && !library())) _state = FAILED;
    changed.dispatch();
}

Atlas* SharedArt::atlas() const {
    return _state == READY ? _loader->assetManager()->atlas(_set.objectName) : nullptr;
}

LibraryFrondel* SharedArt::library() const {
    const bool hasOne = _state == READY && !_set.frondelLibraries.empty();
    return hasOne ? _loader->getFrondelLibraryByName(_set.frondelLibraries[0].name) : nullptr;
}

void SharedArt::freeLoader() {
    if (const auto loader = std::exchange(_loader, nullptr)) loader->destroy();
}

SharedArt::~SharedArt() { freeLoader(); }

}  // namespace game
