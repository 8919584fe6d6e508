#include "game/map/hud/LevelPackBottomRightIconsController.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/friends/AppleSignInManager.h"
#include "game/cloud/friends/FbManager.h"
#include "game/map/hud/FacebookIcon.h"

namespace game {

void LevelPackBottomRightIconsController::build() {
    constexpr int FROM_LEVEL = 5;
    constexpr double ICON_SCALE = 1.2;
    QuickView::build();
    const bool isConnected = appData()->isFacebookConnected;
    if (appData()->maxDoneLevel() < FROM_LEVEL || (appData()->wasFBConnected && !isConnected)) return;

    const bool isMember = isConnected || app()->appleSignIn->isSignedIn;
    auto* icon =
        addChild(make<FacebookIcon>(isMember ? FacebookIcon::TYPE_COMMUNITY : FacebookIcon::TYPE_CONNECT));
    icon->content()->setScale(ICON_SCALE);
    icon->setPosition({1242, -12 - FacebookIcon::SIDE * ICON_SCALE});
    if (!isConnected && app()->fbManager)
        icon->listen(app()->fbManager->facebookConnectedEvent, on<&View::destroy>(icon));
}

}  // namespace game
