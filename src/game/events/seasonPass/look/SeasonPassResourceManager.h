#pragma once
#include <map>

#include "game/calendar/EventBundle.h"
#include "game/events/seasonPass/look/PassLook.h"

namespace game {

/// Where the pictures of the pass come from: those of its dialogs from a bundle for each look, the small sets
/// for the map and the levels with the game.
class SeasonPassResourceManager : public Object {
public:
    static SeasonPassResourceManager* getInstance() { return singleton<SeasonPassResourceManager>(); }

    EventBundle* bundleOf(const PassLook& look);
    bool isThere(const PassLook& look) { return bundleOf(look)->isThere(); }
    /// All that is in the bundle. Over a level there is room for half its size only.
    ResourceLoadLibrary artOf(const PassLook& look);

    /// "map" or "level", in the running season's look. Nothing while nobody has drawn that.
    static ResourceLoadLibrary smallArt(std::string_view set);

private:
    std::map<std::string_view, Ref<EventBundle>> _bundles;
};

}  // namespace game
