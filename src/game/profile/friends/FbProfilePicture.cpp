/*
 * Builds framed pictures of players, layer upon layer: a plain ground, the photo or animal, and
 * the frame on top. The size given is the outer one, frame included, and the rest is derived from
 * it.
 */
#include "game/profile/friends/FbProfilePicture.h"

#include "engine/scene/Group.h"
#include "game/cloud/friends/FriendData.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/views/ImageUtil.h"
#include "game/profile/avatars/AvatarFramesFactory.h"
#include "game/profile/avatars/AvatarsFactory.h"
#include "game/profile/avatars/AvatarsManager.h"

namespace game {

double FbProfilePicture::mapScale() { return DeviceInfo::isPhoneLong() ? 1.6 : 1; }

Group* FbProfilePicture::createPlayerPicture() { return AvatarsManager::createAvatar(SIZE, true); }

Group* FbProfilePicture::createFriendPicture(const FriendData& data, bool withTriangle, double size) {
    constexpr uint32_t BESIDE_NARROW_PHOTO = 0xD3E6FC;
    // The frame takes 12 on each side: the usual 124 leaves 100 for the face, and 160 leaves 136.
    const double inner = size - 2 * FRAME_SIZE;
    Group* picture = make<Group>();
    picture->setTouchable(false);
    picture->addChild(make<Quad>(inner, inner, BESIDE_NARROW_PHOTO))->setPosition(FRAME_SIZE, FRAME_SIZE);
    Node* face =
        picture->addChild(data.bitmap ? ImageUtil::createImageFromBitmap(&*data.bitmap)
                                      : AvatarsFactory::createNotMyAnimalAvatar(data.playerId, data.name));
    ImageUtil::scaleImage(face, inner);
    // With its pivot in its own middle, a face of any proportions is centred in the picture; the
    // ground shows where it doesn't reach.
    face->alignPivot();
    face->setPosition(size / 2, size / 2);
    picture->addChild(AvatarFramesFactory::createUserFrame(inner, AvatarFramesFactory::FRIEND, withTriangle))
        ->setPosition(FRAME_SIZE, FRAME_SIZE);
    return picture;
}

}  // namespace game
