#include "game/events/streak/StreakInLevelDialogs.h"

#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/calendar/LossBadge.h"
#include "game/events/streak/StreakEventManager.h"
#include "game/events/streak/StreakPromise.h"
#include "game/events/streak/views/StreakBadges.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

void StreakInLevelDialogs::decorate(LevelDialogEvents::Occasion occasion, int levelNum, View* dialog, Node*) {
    if (occasion != LevelDialogEvents::BEFORE_LEVEL) return;
    _badge = nullptr;
    if (!GameMode::isNormal() || !StreakEventManager::getInstance()->isLevelAllowed(levelNum)) return;
    _badge = dialog->addChild(make<StreakPrelevelBadge>());
    _badge->setPosition({892, 808});
}

/// The player gets what was shown.
void StreakInLevelDialogs::onPlay(int) {
    if (_badge && !_badge->isDisposed())
        StreakPromise::getInstance()->userStartedLevelWithBoosters();
    else
        StreakPromise::getInstance()->resetUserStartLevelBoosters();
}

Ref<View> StreakInLevelDialogs::createLossBadge() {
    if (!StreakEventManager::getInstance()->isAtStake()) return nullptr;
    return make<LossBadge>(ImageUtil::createStaticMovie(streakBadgeName(), app()->uiLib));
}

}  // namespace game
