/*
 * Hands out the picture sets of an album, by default the present one. Apart from the marks, they
 * all come through bundledSet, which asks bundleOf for the album's bundle; that makes it on first
 * use and keeps it. When a bundle has arrived in full, the event map is told, once for each
 * bundle.
 */
#include "game/events/collection/album/CollectionResourceManager.h"

#include "game/calendar/EventBundle.h"
#include "game/calendar/EventMap.h"
#include "game/events/collection/CollectionFeatureManager.h"
#include "game/kit/resources/ResourceMapper.h"

namespace game {

namespace {

std::string presentAlbum() { return CollectionFeatureManager::getInstance()->eventName(); }

// Each part has a picture, its description and a json file. For album "a", page 3 gives
// "{0}x/pages/a_page_3.png", the same with ".xml", and "a_page_3.json". The 15 parts make 45
// files.
EventBundle::Files filesOfAlbum(const std::string& name) {
    constexpr int PAGES = 10;  // that have pictures of their own
    EventBundle::Files files;
    const auto add = [&](std::string_view folder, std::string_view part) {
        const std::string set = join(name, "_", part);
        for (const char* ending : {".png", ".xml"}) files.push_back(join("{0}x/", folder, "/", set, ending));
        files.push_back(set + ".json");
    };
    add("ui", "ui");
    add("sets", "sets");
    for (const char* part : {"gifts", "chest", "grand_chest"}) add("gifts", part);
    for (int page = 1; page <= PAGES; ++page) add("pages", join("page_", page));
    return files;
}

}  // namespace

EventBundle* CollectionResourceManager::bundleOf(const std::string& album) {
    // A reference into the map: an unknown name gets an empty entry, which is filled below. So an
    // album has one bundle and one listener, however often it is asked for.
    Ref<EventBundle>& bundle = _bundles[album];
    if (bundle) return bundle;
    bundle = make<EventBundle>(join("collections/", album), filesOfAlbum(album));
    bundle->changed.addListener(on<&CollectionResourceManager::onBundleChanged>(this));
    return bundle;
}

// A bundle may report a change before it is complete, or again afterwards; neither is announced.
// The bare pointers in the list stay valid because the map holds the bundles.
void CollectionResourceManager::onBundleChanged(Object* bundle) {
    const bool isKnown = std::ranges::find(_complete, bundle) != _complete.end();
    if (isKnown || !static_cast<EventBundle*>(bundle)->isThere()) return;
    _complete.push_back(bundle);
    EventMap::get().announce("collection");
}

ResourceLoadLibrary CollectionResourceManager::bundledSet(const std::string& album, std::string_view folder,
                                                          std::string_view part) {
    // Without a name no bundle is made, as it would ask for files of no album.
    if (album.empty()) return {};
    const std::string set = join(album, "_", part);
    return bundleOf(album)->set(folder, set, set);
}

ResourceLoadLibrary CollectionResourceManager::uiSet() { return uiSetOf(presentAlbum()); }

ResourceLoadLibrary CollectionResourceManager::pageSet(int order) {
    return bundledSet(presentAlbum(), "pages", join("page_", order));
}

ResourceLoadLibrary CollectionResourceManager::itemsSet() {
    return bundledSet(presentAlbum(), "sets", "sets");
}

ResourceLoadLibrary CollectionResourceManager::giftsSet() {
    return bundledSet(presentAlbum(), "gifts", "gifts");
}

ResourceLoadLibrary CollectionResourceManager::chestSet() {
    // The kind is read on each call, so a set fetched before the album turned golden still shows
    // the simple chest.
    const bool isSimple = CollectionFeatureManager::getInstance()->album().isSimple();
    return bundledSet(presentAlbum(), "gifts", isSimple ? "chest" : "grand_chest");
}

ResourceLoadLibrary CollectionResourceManager::marksSet() {
    return ResourceMapper::createInstalledLibrary("collection_marks");
}

}  // namespace game
