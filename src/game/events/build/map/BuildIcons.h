#pragma once
#include "game/events/common/EventIcon.h"

namespace game {

/// The event at the edge of the map.
class BuildEventIcon : public EventIcon {
public:
    BuildEventIcon() : EventIcon("buildEvent") {}

private:
    void build() override;
    EventFace face() const override;
    void onTap() override;
    void showBoughtDay();
};

/// The offer of more days, while it can be bought.
class BuildEventExtensionIcon : public EventIcon {
public:
    BuildEventExtensionIcon() : EventIcon("buildExtension") {}

private:
    EventFace face() const override;
    void onTap() override;
};

}  // namespace game
