#pragma once
#include "game/events/common/EventIcon.h"

namespace game {

/// The wheel at the edge of the map: it glows while it can be turned.
class FortuneWheelIcon : public EventIcon {
public:
    FortuneWheelIcon() : EventIcon("fortuneWheel") {}

private:
    void build() override;
    EventFace face() const override;
    void onTap() override;
    void onExpired() override;
    void showGlow();

    Ref<Movie> _glow;
    Ref<Node> _newSign;
};

}  // namespace game
