#include "game/map/hud/FacebookIcon.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/GamePlayConfig.h"
#include "game/cloud/friends/FacebookDialog.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/player/AppleSignInManager.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/views/ImageUtil.h"
#include "game/map/names/levelMap.h"
#include "platform/Business.h"

namespace game {

QuickView* FacebookIcon::createIfDue(IconColumn&) {
    const bool isConnected = appData()->isFacebookConnected;
    if (appData()->maxDoneLevel() < GamePlayConfig::FB_PANELS_FROM_LEVEL ||
        (appData()->wasFBConnected && !isConnected))
        return nullptr;

    const bool isMember = isConnected || app()->appleSignIn->isSignedIn();
    const Ref icon = make<FacebookIcon>(isMember ? TYPE_COMMUNITY : TYPE_CONNECT);
    if (!isConnected && app()->fbManager)
        icon->listen(app()->fbManager->facebookConnectedEvent, on<&View::destroy>(icon.get()));
    return icon;
}

void FacebookIcon::build() {
    constexpr double SIDE = 220;
    QuickView::build();
    _atlasDefault = levelMapAtlas();
    addChild(ImageUtil::createSquare(_atlasDefault, levelMap::blackBack, {.width = SIDE, .height = SIDE}))
        ->setAlpha(0);
    drawGraphics(_type == TYPE_CONNECT ? levelMap::facebookIcon : levelMap::facebook_community_icon_s1);
    align()->setPosition(SIDE / 2, SIDE / 2);

    addIconButton(this, "social", on<&FacebookIcon::onTap>(this));
}

void FacebookIcon::onTap() {
    if (_type == TYPE_CONNECT)
        showDialog<FacebookDialog>(this);
    else if (auto* links = global<platform::Links>())
        links->open(Config::CONFIG().communityPage);
}

}  // namespace game
