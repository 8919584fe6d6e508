#pragma once
#include <map>

#include "game/app/Framework.h"
#include "game/kit/resources/ResourceLoadLibrary.h"

namespace game {

class EventBundle;

/// The pictures of the albums. Each album has a bundle; its sets are empty until all of it lies on the
/// device.
class CollectionResourceManager : public Object {
public:
    static CollectionResourceManager* getInstance() { return singleton<CollectionResourceManager>(); }

    bool isResourcesReady() { return !uiSet().atlasPath.empty(); }
    EventBundle* bundleOf(const std::string& album);

    ResourceLoadLibrary uiSet();
    ResourceLoadLibrary uiSetOf(const std::string& album) { return bundledSet(album, "ui", "ui"); }
    /// A page's ground and its items.
    ResourceLoadLibrary pageSet(int order);
    /// All items, a little coarse.
    ResourceLoadLibrary itemsSet();
    /// What shows them over any screen.
    ResourceLoadLibrary giftsSet();
    ResourceLoadLibrary chestSet();
    static ResourceLoadLibrary marksSet();  // comes with the game

private:
    ResourceLoadLibrary bundledSet(const std::string& album, std::string_view folder, std::string_view part);
    void onBundleChanged(Object* bundle);

    std::map<std::string, Ref<EventBundle>> _bundles;
    std::vector<Object*> _complete;  // whose arrival the map knows of
};

}  // namespace game
