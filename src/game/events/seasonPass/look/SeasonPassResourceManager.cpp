/*
 * Works out where a look's pictures lie. The dialogs' set comes from a bundle that is made at the
 * first request and then kept, and the small sets are named after the running season's look.
 */
#include "game/events/seasonPass/look/SeasonPassResourceManager.h"

#include "game/calendar/EventMap.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/kit/resources/ResourceMapper.h"

namespace game {

namespace {

std::string dialogSetOf(const PassLook& look) { return join(look.typeId, "_ui"); }

}  // namespace

EventBundle* SeasonPassResourceManager::bundleOf(const PassLook& look) {
    // The first request puts an empty entry here. The key only views the look's typeId, so that
    // text must outlive the map, as the constants in PASS_LOOKS do.
    Ref<EventBundle>& bundle = _bundles[look.typeId];
    if (!bundle) {
        const std::string name = dialogSetOf(look);
        // The 2x files are listed by name beside those with {0}, since artOf may ask for just that
        // size.
        bundle = make<EventBundle>(
            join("season_pass/", look.typeId),
            EventBundle::Files{join("{0}x/", name, ".png"), join("{0}x/", name, ".xml"),
                               join("2x/", name, ".png"), join("2x/", name, ".xml"), name + ".json"});
    }
    return bundle;
}

ResourceLoadLibrary SeasonPassResourceManager::artOf(const PassLook& look) {
    const std::string name = dialogSetOf(look);
    ResourceLoadLibrary art = bundleOf(look)->set("", name, name);
    // Without the map's screen, "{0}x" in the atlas path becomes "2x", whatever size {0} would
    // have stood for.
    if (!EventMap::get().screen()) art.atlasPath = replaceAll(art.atlasPath, "{0}x", "2x");
    return art;
}

ResourceLoadLibrary SeasonPassResourceManager::smallArt(std::string_view set) {
    const PassLook* look = theSeasonPass()->look();
    if (!look) return {};
    const std::string name = join(look->typeId, "_", set);
    return ResourceMapper::createInstalledLibrary(name);
}

}  // namespace game
