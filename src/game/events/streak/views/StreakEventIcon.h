#pragma once
#include "game/events/common/EventIcon.h"
#include "game/events/streak/views/StreakEventWelcomeDialog.h"
#include "game/names/levelMap.h"

namespace game {

/// The music box at the edge of the map.
class StreakEventIcon : public EventIcon {
public:
    explicit StreakEventIcon(Date end) : EventIcon("streak", levelMap::music_box_icon, end) {}

private:
    void onTap() override { showDialog<StreakEventWelcomeDialog>(this); }
};

}  // namespace game
