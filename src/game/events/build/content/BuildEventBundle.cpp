/*
 * Keeps an event's files in three bundles, for the interface, for everything but the sounds, and
 * for the sounds, together with the content read from them. `build` sets them up and `fetch` loads
 * as much as is asked for. A change in either of the first two leads to `onChanged`, which reads
 * new content before it tells the listeners. The rest hands out pictures under names made from the
 * event's name.
 */
#include "game/events/build/content/BuildEventBundle.h"

#include <span>

#include "core/Text.h"

namespace game {

namespace {

/// "*" stands for the event's name.
constexpr const char* INTERFACE_FILES[] = {"{0}x/icon/*_icon.png", "{0}x/icon/*_icon.xml", "*_icon.json",
                                           "{0}x/ui/*_ui.png",     "{0}x/ui/*_ui.xml",     "*_ui.json",
                                           "*_ui_config.json"};
constexpr const char* OTHER_FILES[] = {"{0}x/gate/*_gate.png",
                                       "{0}x/gate/*_gate.xml",
                                       "{0}x/location/*_location.png",
                                       "{0}x/location/*_location.xml",
                                       "{0}x/*_location_bg.png",
                                       "*_gate.json",
                                       "*_location.json",
                                       "*_progress_bar_config.json",
                                       "*_states_config_ab_test.json",
                                       "*_upgrades_config_ab_test.json"};

EventBundle::Files filesOf(const std::string& event, std::span<const char* const> names) {
    EventBundle::Files files;
    for (const char* name : names) files.push_back(replaceAll(name, "*", event));
    return files;
}

EventBundle::Files soundFiles() {
    using Id = BuildEventSoundId;
    EventBundle::Files files;
    for (const std::string_view id :
         {Id::CHARACTER_HAPPY, Id::CHARACTER_AFRAID, Id::CHARACTER_CRYING, Id::CHARACTER_TUTORIAL,
          Id::CHARACTER_WELCOME, Id::LOCATION_MUSIC, Id::GAMEPLAY_MUSIC})
        files.push_back(join("sounds/", id, ".ogg"));
    return files;
}

}  // namespace

void BuildEventBundle::build() {
    const std::string name = "decor_event/" + _event;
    EventBundle::Files files = filesOf(_event, INTERFACE_FILES);
    _interface = make<EventBundle>(name, files);
    // The same list grows on, so `_all` includes the interface files as well.
    std::ranges::copy(filesOf(_event, OTHER_FILES), std::back_inserter(files));
    _all = make<EventBundle>(name, files);
    _sounds = make<EventBundle>(name, soundFiles());
    _wanted = _interface;
    for (EventBundle* part : {_interface.get(), _all.get()})
        part->changed.addListener(on<&BuildEventBundle::onChanged>(this));
    // The files may be there already; if not, this does nothing and `onChanged` reads them later.
    readContent();
}

void BuildEventBundle::fetch(Extent extent) {
    _wanted = extent == ALL ? _all : _interface;
    _wanted->fetch();
    // The sounds wait for the other files. When those are still on their way, `onChanged` starts
    // the sounds instead. Nobody listens to `_sounds` here, so its arrival isn't passed on through
    // `changed`.
    if (extent == ALL && _all->isThere()) _sounds->fetch();
}

void BuildEventBundle::onChanged() {
    // Reading throws when the content doesn't fit, and the sounds and listeners below should still
    // get their turn.
    guarded([this] { readContent(); });
    if (_all->isThere()) _sounds->fetch();
    changed.dispatch();
}

/// Each version is read once. When a newer one makes no sense, the last goes on.
void BuildEventBundle::readContent() {
    if (!_all->isThere()) return;
    const std::string place = _all->music("");
    // The place of the files serves as the mark of their version. It is noted before the reading,
    // so a version that throws isn't tried again at the next change.
    if (std::exchange(_contentPlace, place) == place) return;
    _contents.push_back(
        BuildContent::read(_event, [this](const std::string& file) { return _all->json(file); }));
}

BuildEventUISettingsData BuildEventBundle::settings() const {
    // Before the full content is there, the interface files are enough, as the settings' file is
    // among them.
    if (isThere()) return content().settings;
    return fromValue<BuildEventUISettingsData>(_interface->json(_event + "_ui_config.json"));
}

ResourceLoadLibrary BuildEventBundle::set(std::string_view part) const {
    const std::string name = join(_event, "_", part);
    return newest()->set(part, name, name);
}

ResourceLoadLibrary BuildEventBundle::thing(int id, int state) const {
    const std::string name = join(_event, "_location_", id, "_", state);
    // A state without files of its own gives an empty library instead of an error, so the caller
    // must be ready for one.
    return _all->has(name + ".json") ? _all->set("location", name, name) : ResourceLoadLibrary();
}

BackgroundData BuildEventBundle::background(const std::string& name) const {
    const std::string picture = replaceAll(name, "{0}", _event);
    // Only the path of this set is used, to find where the single picture lies.
    return {picture, newest()->set("", picture, "").atlasPath + ".png"};
}

}  // namespace game
