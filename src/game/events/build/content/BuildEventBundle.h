#pragma once
#include <list>

#include "game/calendar/EventBundle.h"
#include "game/events/build/content/BuildContent.h"
#include "game/kit/resources/ResourceMapper.h"

namespace game {

/// The bundle of one event: first what the map shows of it, then all of it. Its sounds come by themselves,
/// and nobody waits for them.
class BuildEventBundle : public Object {
public:
    explicit BuildEventBundle(std::string event) : _event(std::move(event)) {}
    const std::string& event() const { return _event; }

    enum Extent { INTERFACE, ALL };
    void fetch(Extent extent);
    bool isPublished() const { return _interface->isPublished(); }
    bool hasInterface() const { return newest()->isThere(); }
    /// All is there, and its content makes sense.
    bool isThere() const { return !_contents.empty(); }
    int progress() const { return _wanted->progress(); }
    EventSender<> changed{this};

    /// While `isThere`.
    const BuildContent& content() const { return _contents.back(); }
    /// A part of it, which comes with the interface.
    BuildEventUISettingsData settings() const;

    // Its sets, for screens, dialogs and `SharedArt`.
    ResourceLoadLibrary ui() const { return set("ui"); }
    ResourceLoadLibrary icon() const { return set("icon"); }
    ResourceLoadLibrary gate() const { return set("gate"); }
    ResourceLoadLibrary location() const { return set("location"); }
    /// What a thing shows in one of its states alone. Nothing where the location's set has all of it.
    ResourceLoadLibrary thing(int id, int state) const;
    /// By a name from the settings.
    BackgroundData background(const std::string& name) const;

    // Their ids stand in BuildEventSoundId. Nothing, or "", for what hasn't come.
    platform::Sound* sound(std::string_view id) const { return _sounds->sound(std::string(id)); }
    std::string music(std::string_view id) const { return _sounds->music(id); }

protected:
    void build() override;

private:
    EventBundle* newest() const { return _all->isThere() ? _all : _interface; }
    ResourceLoadLibrary set(std::string_view part) const;
    void onChanged();
    void readContent();

    std::string _event, _contentPlace;
    Ref<EventBundle> _interface, _all, _sounds;
    Weak<EventBundle> _wanted;
    std::list<BuildContent> _contents;  // the newest last; an open place still shows an older one
};

/// The sounds that each event brings.
struct BuildEventSoundId {
    static constexpr std::string_view CHARACTER_HAPPY = "complete_sound_decor",
                                      CHARACTER_AFRAID = "predefeat_sound_decor",
                                      CHARACTER_CRYING = "defeat_sound_decor",
                                      CHARACTER_TUTORIAL = "tutorial_sound_decor",
                                      CHARACTER_WELCOME = "welcome_sound_decor";
    static constexpr std::string_view LOCATION_MUSIC = "decor_location_music",
                                      GAMEPLAY_MUSIC = "decor_gameplay_music";
};

}  // namespace game
