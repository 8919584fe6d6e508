#pragma once
#include <vector>

#include "engine/assets/AssetManager.h"
#include "game/app/Framework.h"
#include "game/kit/resources/ResourceLoadLibrary.h"
#include "platform/Job.h"

namespace game {

/// Loads a list of sets into assets of its own, and builds their animation libraries. Each screen has one,
/// and so has a feature that needs more than the screen. What another one has loaded is shared with it.
class SpecialResourceManager : public Object {
public:
    /// What to load; set it first.
    std::vector<ResourceLoadLibrary> resourceLibrary;

    /// Once. Of its answers one comes at last: `completeResourcesLoadEvent` or `failedEvent`, and with an
    /// empty list only `errorLoadingEvent`, before this returns.
    void loadResources();

    EventSender<> completeAssetsLoadEvent{this};  // every file was read or reported; no library is built yet
    EventSender<> completeResourcesLoadEvent{this};  // every library is built
    EventSender<> failedEvent{this};                 // one can't be built, because it or its atlas is missing
    EventSender<AssetManager::Problem> errorLoadingEvent{this};  // a file can't be read; the others are

    /// Nothing before the load. What lies in it belongs to this manager.
    AssetManager* assetManager() const { return _assets; }
    /// Of two with one name the later of the list; nothing before it is built.
    LibraryFrondel* getFrondelLibraryByName(std::string_view name) const;

    /// Abandons a load, and frees all that was loaded.
    void destroy();

    /// Two sets that name the same files are one.
    static bool isSame(const ResourceLoadLibrary& one, const ResourceLoadLibrary& other);
    /// Single files and downloads belong to whoever has asked for them.
    static bool canBeShared(const ResourceLoadLibrary& set);

private:
    struct Library {
        FrondelLibraryLoaderData data;
        Ref<LibraryFrondel> built = {};
    };

    bool shareWithAnother(const ResourceLoadLibrary& set);
    void enqueue(const ResourceLoadLibrary& set);
    void onAssetsLoaded();
    void buildNextLibrary();
    void answer();

    Ref<AssetManager> _assets;
    std::vector<Library> _libraries;
    size_t _next = 0;  // to be built
    platform::Job _nextBuild;
};

}  // namespace game
