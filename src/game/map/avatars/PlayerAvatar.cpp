#include "game/map/avatars/PlayerAvatar.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/buttons/DisplayContainerButton.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/views/IconRedNotificationCounter.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/Transform.h"
#include "game/map/names/levelMap.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "game/profile/friends/FbProfilePicture.h"

namespace game {

void PlayerAvatar::build() {
    QuickView::build();
    createButton();
    createAndUpdateUserProfilePicture();
    listen(app()->avatarsManager->onAvatarNeedsRedraw, on<&PlayerAvatar::changeAvatar>(this));
}

/// The corner towards the level's button is left to that.
void PlayerAvatar::createButton() {
    const Ref area = make<Group>();
    area->addChild(ImageUtil::createSquare(uiAtlas(), ui::blackBack, {54, 4, 70, 120, true}));
    area->addChild(ImageUtil::createSquare(uiAtlas(), ui::blackBack, {-6, 4, 70, 74, true}));
    area->setAlpha(0);
    addChild(make<DisplayContainerButton>(area, Point{}, on<&PlayerAvatar::onTap>(this)))->setName("avatar");
}

void PlayerAvatar::createAndUpdateUserProfilePicture() {
    free(_picture);
    _picture = FbProfilePicture::createPlayerPicture();
    content()->addChildAt(_picture, 0);
    Transform::centerPivotAndCompensatePos(_picture);
    _isChanging = false;
    createBadge();
}

void PlayerAvatar::createBadge() {
    _badge = free(_badge);
    AvatarsManager* avatars = app()->avatarsManager;
    if (avatars->unseenAchievedAvatars().empty()) return;
    if (avatars->areNewAvatarsAchieved()) {
        appData()->lastUnseenAvatarsList = avatars->unseenAchievedAvatars();
        appData()->write();
        avatars->log("newAvatar");
    }
    _badge = addChild(make<IconRedNotificationCounter>(levelMapAtlas(), Point{}));
    _badge->appear();
}

void PlayerAvatar::onTap() {
    if (_isChanging || app()->avatarsManager->isPanelOpened()) return;
    playSound(ClickS);
    tapped.dispatch();
    if (_badge) _badge->disappear();
    app()->avatarsManager->openSelectorPanel(content(), FbProfilePicture::SIZE);
}

void PlayerAvatar::changeAvatar() {
    free(_shine);
    _shine = drawAni(
        levelMap::change_player_icons_shine_a1, ONCE,
        {.onEnd = tied<Object*>([this] { _shine = free(_shine); }), .library = app()->levelMapAnimationLib});
    _shine->setPosition(FbProfilePicture::SIZE / 2, FbProfilePicture::SIZE / 2);
    _isChanging = true;
    tween(_picture, 0.1)
        .to(SCALE, 1.1)
        .onComplete(on<&PlayerAvatar::createAndUpdateUserProfilePicture>(this));
}

}  // namespace game
