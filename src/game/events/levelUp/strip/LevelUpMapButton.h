#pragma once
#include "game/events/common/EventIcon.h"

namespace game {

class ExpeditionPrizePopup;

/// In the lower row of the map, while there is a key to be found: what waits in the chest.
class LevelUpMapButton : public EventIcon {
public:
    static constexpr const char* PLACE = "levelUp";
    LevelUpMapButton() : EventIcon(PLACE) {}
    static bool isDue();

private:
    EventFace face() const override;
    void onTap() override;

    Ref<ExpeditionPrizePopup> _bubble;
};

}  // namespace game
