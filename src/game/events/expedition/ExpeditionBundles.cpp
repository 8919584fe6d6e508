/*
 * Keeps the expedition's bundles by name: two that every house shares and one for each house that
 * was asked for. build() has to come first, because due() expects the shared two to be there.
 * fetch() then enters the house, makes it the due one and starts the loading; areThere() and
 * progress() speak of the shared bundles and that house only. The remaining methods hand out
 * libraries, backgrounds and music from the bundles.
 */
#include "game/events/expedition/ExpeditionBundles.h"

#include "game/events/expedition/names/Sounds.h"

namespace game {

namespace {

constexpr const char *UI = "expedition_ui", *GATE = "expedition_gate";

std::string bundleOf(const std::string& house) { return "expedition_" + house; }

EventBundle::Files filesOf(const std::string& house) {
    EventBundle::Files files =
        EventBundle::filesOf({house + "_welcome", house + "_location", house + "_level"});
    files.insert(files.end(), {"{0}x/bg_map.jpg", "{0}x/bg_level.png"});
    for (const std::string_view music :
         {expedition::ExpeditionLocationMusic, expedition::ExpeditionGamePlayMusic})
        files.push_back(join("sounds/", music, ".ogg"));
    return files;
}

}  // namespace

void ExpeditionBundles::build() {
    for (const char* name : {UI, GATE}) require(name, EventBundle::filesOf({name}));
}

void ExpeditionBundles::require(const std::string& name, EventBundle::Files files) {
    // A bundle stays as it is when asked for again, and its changes aren't passed on twice.
    if (_all.contains(name)) return;
    const Ref bundle = _all[name] = make<EventBundle>(name, std::move(files));
    bundle->changed.addListener(on(this, [this] { changed.dispatch(); }));
}

void ExpeditionBundles::fetch(const std::string& house) {
    require(bundleOf(house), filesOf(house));
    // Set after require(), since due() looks this house up and needs its entry. An earlier house
    // stays in _all and can still be used.
    _dueHouse = house;
    for (EventBundle* bundle : due()) bundle->fetch();
}

std::vector<EventBundle*> ExpeditionBundles::due() const {
    std::vector<EventBundle*> bundles{_all.at(UI), _all.at(GATE)};
    if (!_dueHouse.empty()) bundles.push_back(_all.at(bundleOf(_dueHouse)));
    return bundles;
}

bool ExpeditionBundles::areThere() const {
    // Without a due house the shared bundles alone don't count as enough.
    return !_dueHouse.empty() && std::ranges::all_of(due(), &EventBundle::isThere);
}

int ExpeditionBundles::progress() const {
    int sum = 0;
    for (const EventBundle* bundle : due()) sum += bundle->progress();
    // A plain average, rounded down: 100, 100 and 50 give 83. The shared two are always in the
    // list, so it never divides by 0.
    return sum / static_cast<int>(due().size());
}

const EventBundle* ExpeditionBundles::of(const std::string& house) const {
    const auto found = _all.find(bundleOf(house));
    // Reached for a house that fetch() was never called with.
    if (found == _all.end()) throw Error(join("No such expedition location as ", house));
    return found->second;
}

ResourceLoadLibrary ExpeditionBundles::ui() const { return _all.at(UI)->set("", UI, UI); }

ResourceLoadLibrary ExpeditionBundles::set(const std::string& house, const std::string& part) const {
    const std::string name = house + part;
    return of(house)->set("", name, name);
}

ResourceLoadLibrary ExpeditionBundles::welcome(const std::string& house) const {
    return set(house, "_welcome");
}
ResourceLoadLibrary ExpeditionBundles::location(const std::string& house) const {
    return set(house, "_location");
}
ResourceLoadLibrary ExpeditionBundles::level(const std::string& house) const { return set(house, "_level"); }

BackgroundData ExpeditionBundles::rooms(const std::string& house) const {
    // The ending is added by hand and must agree with filesOf(): jpg for the map, png for the
    // level.
    return {"bg_map", of(house)->set("", "bg_map", "").atlasPath + ".jpg"};
}

BackgroundData ExpeditionBundles::levelBackground(const std::string& house) const {
    return {"bg_level", of(house)->set("", "bg_level", "").atlasPath + ".png"};
}

std::string ExpeditionBundles::music(const std::string& house, std::string_view id) const {
    return of(house)->music(id);
}

}  // namespace game
