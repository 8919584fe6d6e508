#pragma once
#include "game/events/common/EventIcon.h"
#include "game/events/streak/views/StreakEventWelcomeDialog.h"
#include "game/names/levelMap.h"

namespace game {

/// The music box at the edge of the map.
class StreakEventIcon : public EventIcon {
public:
    explicit StreakEventIcon(Date end) : EventIcon("streak"), _end(end) {}

private:
    EventFace face() const override { return {.picture = levelMap::music_box_icon, .end = _end}; }
    void onTap() override { showDialog<StreakEventWelcomeDialog>(this); }

    Date _end;
};

}  // namespace game
