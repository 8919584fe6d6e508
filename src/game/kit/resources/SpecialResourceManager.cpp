/*
 * Reads the files of a list of sets, then builds their animation libraries one by one. Each set is
 * taken from a finished manager if one has it, and enqueued otherwise; both ways add to
 * `_libraries`, which buildNextLibrary walks by `_next`. At its end answer checks that each
 * library was built. Managers that succeed enter a weak list, from which later ones can share.
 */
#include "game/kit/resources/SpecialResourceManager.h"

#include "frondel/LibraryFrondel.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/resources/downloads/BundleFileUtil.h"
#include "game/kit/tools/Log.h"
#include "game/kit/tools/LogRules.h"
#include "platform/Time.h"

namespace game {

namespace {

struct CompleteManagers {
    std::vector<Weak<SpecialResourceManager>> all;
};

std::vector<Weak<SpecialResourceManager>>& completeManagers() {
    auto& managers = singleton<CompleteManagers>()->all;
    std::erase_if(managers, [](const auto& manager) { return !manager; });
    return managers;
}

}  // namespace

bool SpecialResourceManager::isSame(const ResourceLoadLibrary& one, const ResourceLoadLibrary& other) {
    constexpr auto PATH = &FrondelLibraryLoaderData::path;
    // Of the libraries only the paths are compared, and in order, so the same two the other way
    // round make another set. Other and server resources don't count, which is why
    // shareWithAnother asks canBeShared first.
    return one.atlasPath == other.atlasPath && one.objectName == other.objectName &&
           std::ranges::equal(one.frondelLibraries, other.frondelLibraries, {}, PATH, PATH);
}

bool SpecialResourceManager::canBeShared(const ResourceLoadLibrary& set) {
    return set.otherResources.empty() && set.serverResources.empty();
}

void SpecialResourceManager::loadResources() {
    // Made even for an empty list, so assetManager() isn't null after the call.
    _assets = make<AssetManager>();
    if (resourceLibrary.empty())
        return errorLoadingEvent.dispatch({"_resourceLibrary, must contain some values", ""});
    for (const ResourceLoadLibrary& set : resourceLibrary)
        if (!shareWithAnother(set)) enqueue(set);
    // A file that can't be read doesn't end the load. If an atlas or library is missing because of
    // it, buildNextLibrary comes upon the gap later and the answer is `failedEvent`.
    _assets->load(on<&SpecialResourceManager::onAssetsLoaded>(this),
                  on(this, [this](const AssetManager::Problem& problem) {
                      BundleFileUtil::deleteDamaged(problem.file);
                      errorLoadingEvent.dispatch(problem);
                  }));
}

/// So a dialog may bring a set that its screen has, too.
bool SpecialResourceManager::shareWithAnother(const ResourceLoadLibrary& set) {
    if (!canBeShared(set)) return false;
    for (const SpecialResourceManager* other : completeManagers()) {
        const bool hasIt = std::ranges::any_of(
            other->resourceLibrary, [&set](const ResourceLoadLibrary& its) { return isSame(its, set); });
        // When sharing is refused the search goes on with the next manager. Libraries are added
        // only after it has succeeded, so a refusal leaves nothing behind in `_libraries`.
        if (!hasIt || !_assets->share(*other->_assets, set.objectName)) continue;
        for (const FrondelLibraryLoaderData& data : set.frondelLibraries)
            _libraries.push_back({data, other->getFrondelLibraryByName(data.name)});
        return true;
    }
    return false;
}

void SpecialResourceManager::enqueue(const ResourceLoadLibrary& set) {
    if (LogRules::get().debugAssetManagers) Log::dev(join("Loads ", set.atlasPath));
    if (!set.atlasPath.empty()) _assets->enqueue(ResourceManager::atScale(set.atlasPath));
    for (const std::string& path : set.otherResources) _assets->enqueue(ResourceManager::atScale(path));
    for (const FrondelLibraryLoaderData& library : set.frondelLibraries) {
        _assets->enqueue(ResourceManager::atScale(library.path));
        // Without `built`, which marks it as work for buildNextLibrary.
        _libraries.push_back({library});
    }
    // Addresses go in as they are; a "{0}" in them isn't replaced.
    for (const auto& file : set.serverResources) _assets->enqueue(file.url);
}

void SpecialResourceManager::onAssetsLoaded() {
    completeAssetsLoadEvent.dispatch();
    buildNextLibrary();
}

/// One in a turn, so that no picture has to wait for all.
void SpecialResourceManager::buildNextLibrary() {
    while (_next < _libraries.size() && _libraries[_next].built) ++_next;
    // With one shared library and two to build, the first turn builds index 1, the second index 2,
    // and the third finds `_next` at 3 and answers.
    if (_next == _libraries.size()) return answer();
    // Moves on before the build, so a library that throws isn't taken up again. It stays without
    // `built`, which makes the answer `failedEvent` once the others have had their turn.
    Library& library = _libraries[_next++];
    // First, because what is wrong with one is thrown, and the others follow all the same.
    _nextBuild = global<platform::Time>()->after(0, on<&SpecialResourceManager::buildNextLibrary>(this));
    if (library.data.atlasName.empty() || library.data.name.empty())
        throw Error(join("RM: Resource manager action is without required names: ", library.data.atlasName));
    const Atlas* atlas = _assets->atlas(library.data.atlasName);
    if (!atlas) throw Error(join("RM: No atlas with name ", library.data.atlasName));
    LibraryLoaderSeparetly::loadLibrary(
        _assets->object(library.data.name), atlas,
        always([&](Object*, const Ref<LibraryFrondel>& built) { library.built = built; }));
}

void SpecialResourceManager::answer() {
    // Also true when no library was asked for, as with createBigBoosterLibrary. A missing atlas
    // isn't noticed then, so SharedArt looks for its own.
    const bool isComplete =
        std::ranges::all_of(_libraries, [](const Library& library) { return library.built; });
    // Before the event, so that a listener who loads the same set at once can already share it.
    if (isComplete) completeManagers().emplace_back(this);
    (isComplete ? completeResourcesLoadEvent : failedEvent).dispatch();
}

LibraryFrondel* SpecialResourceManager::getFrondelLibraryByName(std::string_view name) const {
    const auto found = std::find_if(_libraries.rbegin(), _libraries.rend(),
                                    [&](const Library& library) { return library.data.name == name; });
    return found == _libraries.rend() ? nullptr : found->built.get();
}

void SpecialResourceManager::destroy() {
    // The events go first, so that nothing below can still reach a listener.
    for (auto* signal : {&completeAssetsLoadEvent, &completeResourcesLoadEvent, &failedEvent})
        signal->destroy();
    errorLoadingEvent.destroy();
    if (_assets) _assets->dispose();
    _nextBuild = {};
    // Until the last Ref is gone this manager may still be in the list of complete ones; with no
    // sets left, shareWithAnother passes it by.
    resourceLibrary.clear();
    _libraries.clear();
}

}  // namespace game
