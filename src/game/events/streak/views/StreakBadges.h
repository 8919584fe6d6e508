#pragma once
#include "game/events/streak/StreakEventData.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// The music box with the bombs of the running streak, which has some.
StaticMovieName streakBadgeName();

/// Before a level: these bombs come along. It goes as soon as that isn't true any more.
class StreakPrelevelBadge : public QuickView {
    void build() override;
    void check();

    std::optional<StreakWindow> _window;
};

}  // namespace game
