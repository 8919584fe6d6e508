#include "game/events/expedition/ExpeditionBundles.h"

namespace game {

namespace {

constexpr const char *UI = "expedition_ui", *GATE = "expedition_gate";

std::string bundleOf(const std::string& house) { return "expedition_" + house; }
std::string setOf(const std::string& house) { return house + "_location"; }

}  // namespace

void ExpeditionBundles::build() {
    for (const char* name : {UI, GATE}) require(name, EventBundle::filesOf({name}));
}

void ExpeditionBundles::require(const std::string& name, EventBundle::Files files) {
    if (_all.contains(name)) return;
    const Ref bundle = _all[name] = make<EventBundle>(name, std::move(files));
    bundle->changed.addListener(on(this, [this] { changed.dispatch(); }));
}

void ExpeditionBundles::fetch(const std::string& house) {
    EventBundle::Files files = EventBundle::filesOf({setOf(house)});
    files.insert(files.end(), {"{0}x/bg_map.jpg", "{0}x/bg_level.png"});
    require(bundleOf(house), std::move(files));
    for (const auto& [name, bundle] : _all) bundle->fetch();
}

bool ExpeditionBundles::areThere() const {
    constexpr size_t WITH_A_HOUSE = 3;
    return _all.size() >= WITH_A_HOUSE &&
           std::ranges::all_of(_all, [](const auto& entry) { return entry.second->isThere(); });
}

int ExpeditionBundles::progress() const {
    int sum = 0;
    for (const auto& [name, bundle] : _all) sum += bundle->progress();
    return sum / static_cast<int>(_all.size());
}

const EventBundle* ExpeditionBundles::of(const std::string& house) const {
    const auto found = _all.find(bundleOf(house));
    if (found == _all.end()) throw Error(join("No such expedition location as ", house));
    return found->second;
}

ResourceLoadLibrary ExpeditionBundles::ui() const { return _all.at(UI)->set("", UI, UI); }

ResourceLoadLibrary ExpeditionBundles::location(const std::string& house) const {
    return of(house)->set("", setOf(house), setOf(house));
}

BackgroundData ExpeditionBundles::rooms(const std::string& house) const {
    return {"bg_map", of(house)->set("", "bg_map", "").atlasPath + ".jpg"};
}

BackgroundData ExpeditionBundles::levelBackground(const std::string& house) const {
    return {"bg_level", of(house)->set("", "bg_level", "").atlasPath + ".png"};
}

}  // namespace game
