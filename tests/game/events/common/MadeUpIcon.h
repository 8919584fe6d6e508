#pragma once
#include "game/events/common/EventIcon.h"
#include "game/map/hud/MapIcons.h"
#include "tests/game/map/MapPlayer.h"

namespace game {

/// An event's icon with whatever face the test gives it.
struct MadeUpIcon : EventIcon {
    using Face = std::function<EventFace()>;

    MadeUpIcon(std::string_view name, Face look, Callback<MadeUpIcon*> tapped)
        : EventIcon(name), look(std::move(look)), tapped(std::move(tapped)) {}

    /// In place of what that row of the map has.
    static void putAt(std::string_view place, const Face& look, const Callback<MadeUpIcon*>& tapped = {}) {
        std::ranges::find(MapIcons::all(), place, &MapIcon::name)->create = [=](IconColumn&) -> QuickView* {
            return make<MadeUpIcon>(place, look, tapped);
        };
    }

    EventFace face() const override { return look(); }
    void onTap() override { tapped(this); }
    using EventIcon::hold;

    Face look;
    Callback<MadeUpIcon*> tapped;
};

}  // namespace game
