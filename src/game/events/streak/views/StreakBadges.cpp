#include "game/events/streak/views/StreakBadges.h"

#include "game/app/Application.h"
#include "game/events/streak/StreakEventManager.h"
#include "game/events/streak/names/ui.h"
#include "game/kit/tools/Clocks.h"

namespace game {

StaticMovieName streakBadgeName() {
    static constexpr std::array BY_BOMBS{ui::badge_preLevel_musicBox1Mc, ui::badge_preLevel_musicBox2Mc,
                                         ui::badge_preLevel_musicBox3Mc};
    return BY_BOMBS.at(StreakEventManager::getInstance()->currentStreakBoosters().size() - 1);
}

void StreakPrelevelBadge::build() {
    QuickView::build();
    _window = StreakEventManager::getInstance()->window();
    drawGraphics(streakBadgeName());
    every(1, on<&StreakPrelevelBadge::check>(this));
    listen(app()->onActivatedEvent, on<&StreakPrelevelBadge::check>(this));
}

void StreakPrelevelBadge::check() {
    const StreakEventManager* streak = StreakEventManager::getInstance();
    const bool isSameWindow = _window && _window->contains(deviceTime());
    if (!isSameWindow || !streak->isRunning() || streak->victoriesCount() <= 0) destroy();
}

}  // namespace game
