#pragma once
#include <functional>

#include "core/Context.h"
#include "engine/scene/Group.h"
#include "game/app/Framework.h"

namespace game {

class Owner;
class QuickView;
class Screen;
struct Event;

/// What events ask of the map, which stands above their cards. The start fills it in; on other screens
/// nothing happens. `app()->goToMap()` leads there.
struct EventMap {
    static EventMap& get() { return *core::singleton<EventMap>(); }

    /// The map while the player is there, else nothing: for dialogs, delays and locks.
    std::function<Screen*()> screen = [] { return nullptr; };

    /// What stands in that place of MapDialogs has its turn next, after the open one.
    std::function<void(std::string_view place)> ask = [](std::string_view) {};
    /// The same for all that opens at the entrance.
    std::function<void()> askAll = [] {};

    /// All icons at its edges are asked for again.
    std::function<void()> updateIcons = [] {};
    /// What is to be seen on the levels has changed.
    std::function<void()> updateLevels = [] {};
    std::function<void()> updateAvatar = [] {};
    /// An event has begun, has ended or is another one: its icons change, and its dialog has its turn.
    void announce(std::string_view place) {
        updateIcons();
        ask(place);
    }

    /// The icon in a place of MapIcons, or nothing.
    std::function<Node*(std::string_view place)> icon = [](std::string_view) { return nullptr; };
    /// Another one like an event's first icon, to be shown elsewhere.
    std::function<Ref<QuickView>(const Event& event)> createIcon = [](const Event&) { return nullptr; };
    /// Holds it above the dialogs until the owner ends. Without one `onGone` is called.
    std::function<void(Owner& owner, std::string_view place, Group* layer, Callback<> onGone)> liftIcon =
        [](Owner&, std::string_view, Group*, const Callback<>& onGone) { onGone(); };
    /// On the whole strip: the button after so many levels.
    std::function<Point(int levelsDone)> placeOfLevel = [](int) { return Point{}; };
};

}  // namespace game
