#pragma once
#include <functional>

#include "core/Context.h"
#include "engine/scene/Group.h"
#include "game/app/Framework.h"

namespace game {

class Owner;

/// What events ask of the map, which stands above them. The start fills it in; on other screens nothing
/// happens.
struct EventMap {
    static EventMap& get() { return *core::singleton<EventMap>(); }

    /// All icons at its edges are asked for again.
    std::function<void()> updateIcons = [] {};
    /// The icon in a place of MapIcons, or nothing.
    std::function<Node*(std::string_view place)> icon = [](std::string_view) { return nullptr; };
    /// Holds it above the dialogs until the owner ends. Without one `onGone` is called.
    std::function<void(Owner& owner, std::string_view place, Group* layer, Callback<> onGone)> liftIcon =
        [](Owner&, std::string_view, Group*, const Callback<>& onGone) { onGone(); };
    /// On the whole strip: the button after so many levels.
    std::function<Point(int levelsDone)> placeOfLevel = [](int) { return Point{}; };
};

}  // namespace game
