#include "game/events/streak/views/StreakBadges.h"

#include "game/app/Application.h"
#include "game/events/streak/StreakEventManager.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/names/ui.h"

namespace game {

namespace {

struct BadgeArt {
    StaticMovieName promised, atStake;
};

const BadgeArt& badgeArt() {
    static constexpr std::array<BadgeArt, 3> BY_BOMBS{{
        {ui::badge_preLevel_musicBox1Mc, ui::badge_new_predialog1},
        {ui::badge_preLevel_musicBox2Mc, ui::badge_new_predialog2},
        {ui::badge_preLevel_musicBox3Mc, ui::badge_new_predialog3},
    }};
    return BY_BOMBS.at(StreakEventManager::getInstance()->currentStreakBoosters().size() - 1);
}

}  // namespace

StaticMovieName streakBadgeName() { return badgeArt().promised; }

void StreakPrelevelBadge::build() {
    QuickView::build();
    _window = StreakEventManager::getInstance()->window();
    drawGraphics(streakBadgeName());
    every(1, on<&StreakPrelevelBadge::check>(this));
    listen(app()->onActivatedEvent, on<&StreakPrelevelBadge::check>(this));
}

void StreakPrelevelBadge::check() {
    const StreakEventManager* streak = StreakEventManager::getInstance();
    const bool isSameWindow = _window && _window->contains(TimeUtils::now());
    if (!isSameWindow || !streak->isRunning() || streak->victoriesCount() <= 0) destroy();
}

void StreakExitLevelBadge::build() {
    QuickView::build();
    drawAni(ui::red_pulsating_bg1, LOOP);
    drawGraphics(badgeArt().atStake);
}

}  // namespace game
