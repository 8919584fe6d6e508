#include "game/map/hud/LevelPackBottomRightIconsController.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/friends/FbManager.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/map/hud/FacebookIcon.h"
#include "game/profile/appeal/HelpUkraineDialogManager.h"
#include "game/profile/appeal/HelpUkraineIcon.h"
#include "game/profile/connect/AppleSignInManager.h"

namespace game {

namespace {

constexpr double ROW_END = 1242, ROW_MARGIN = 12, ROW_ICON_SCALE = 1.2;
constexpr double ROW_ICON_SIDE = FacebookIcon::SIDE * ROW_ICON_SCALE;

}  // namespace

void LevelPackBottomRightIconsController::build() {
    QuickView::build();
    if (!addSocialIcon()) addAppealIcon();
}

bool LevelPackBottomRightIconsController::addSocialIcon() {
    constexpr int FROM_LEVEL = 5;
    const bool isConnected = appData()->isFacebookConnected;
    if (appData()->maxDoneLevel() < FROM_LEVEL || (appData()->wasFBConnected && !isConnected)) return false;

    const bool isMember = isConnected || app()->appleSignIn->isSignedIn();
    auto* icon =
        addChild(make<FacebookIcon>(isMember ? FacebookIcon::TYPE_COMMUNITY : FacebookIcon::TYPE_CONNECT));
    icon->content()->setScale(ROW_ICON_SCALE);
    icon->setPosition({ROW_END, -ROW_MARGIN - ROW_ICON_SIDE});
    if (!isConnected && app()->fbManager)
        icon->listen(app()->fbManager->facebookConnectedEvent, on<&View::destroy>(icon));
    return true;
}

void LevelPackBottomRightIconsController::addAppealIcon() {
    if (!app()->eventsManager->helpUkraineManager->isIconEnabled()) return;
    addChild(make<HelpUkraineIcon>())
        ->setPosition({ROW_END + ROW_ICON_SIDE / 2, -ROW_MARGIN - ROW_ICON_SIDE / 2});
}

}  // namespace game
