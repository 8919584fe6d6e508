#include "game/map/hud/FacebookIcon.h"

#include "game/app/Config.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/levelMap.h"
#include "game/profile/connect/FacebookDialog.h"
#include "platform/Business.h"

namespace game {

void FacebookIcon::build() {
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
