/*
 * Shows the avatar that the album promises, once large on a magic ball with the explaining text
 * below, and once small upon a moving picture further down. fill lays everything out from one
 * middle height, which it derives from the title and the banner. Both avatars come from addAvatar,
 * which makes a new one each time.
 */
#include "game/events/collection/dialogs/CollectionAvatarDialog.h"

#include "game/events/collection/CollectionAvatarDataProvider.h"
#include "game/events/collection/names/ui.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

using namespace collection;

void CollectionAvatarDialog::fill() {
    constexpr double BELOW = 480, HOPPING = 760;
    closeWithAlbum();
    const double title = DeviceInfo::isPhoneLong() ? DeviceInfo::safeZoneTop() + 220 : 440;
    addChild(makeTextAround({0, title}, getText("collection_avatar_title"), 110,
                            {.maxWidth = 800, .shadow = TextShadow{}}));
    addCloseButton();
    // Halfway between title and banner, then 200 higher. With the banner at 2000, top() at 0 and
    // the title at 440 it is 1220 - 200 = 1020.
    const double middle = (bannerTop() - top() + title) / 2 - 200;
    addStill(reward_magic_ball_mc, {0, middle});
    addAvatar({0, middle}, 2);
    addChild(makeTextAround({0, middle + BELOW}, texts().avatar(), 66, {.box = {780, 250}}));
    Movie* hopping = addMoving(album().isSimple() ? how_to_play_item_4_mc : how_to_play_item_4_mc_2,
                               {0, middle + HOPPING});
    hopping->setScale(1.2);
    addAvatar({0, middle + HOPPING - 60}, 1.1);
}

void CollectionAvatarDialog::addAvatar(Point middle, double scale) {
    Node* avatar = make<CollectionAvatarDataProvider>()->createAvatar();
    // Without an avatar the rest of the dialog still stands.
    if (!avatar) return;
    avatar->alignPivot();
    avatar->setScale(scale);
    addChild(avatar, ANIMATED)->setPosition(middle);
}

}  // namespace game
