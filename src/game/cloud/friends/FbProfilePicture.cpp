/*
 * Puts together a framed face for the level map. Each of the two builders picks a face and its
 * frame and pointer, and one shared helper stacks them around fixed positions. A friend whose
 * photo hasn't been downloaded gets an animal avatar instead.
 */
#include "game/cloud/friends/FbProfilePicture.h"

#include "game/app/Application.h"
#include "game/cloud/friends/FriendsManager.h"
#include "game/kit/views/Controller.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/levelMap.h"
#include "game/profile/AvatarsManager.h"

namespace game {

namespace {

Group* inFrame(Node* face, PictureName frame, PictureName pointer) {
    constexpr double PICTURE_SIZE = 100, MIDDLE = 62;
    const Atlas* atlas = Controller::levelMapAtlas();
    const Ref picture = make<Group>();
    picture->setTouchable(false);
    // The order of adding is the order of stacking: the pointer lies lowest, then the backing and
    // the face, and the frame comes last to cover the face's edges.
    if (!pointer.empty()) picture->addChild(ImageUtil::createNewImage(atlas, pointer, {.x = -14, .y = 84}));
    picture->addChild(ImageUtil::createNewImage(atlas, levelMap::avatar_back, {.x = 10, .y = 10}));
    ImageUtil::scaleImage(picture->addChild(face), PICTURE_SIZE);
    face->alignPivot();
    // With its pivot in the middle, a face 100 wide spans 12 to 112 here.
    face->setPosition(MIDDLE, MIDDLE);
    picture->addChild(ImageUtil::createNewImage(atlas, frame, {.x = -4, .y = -4}));
    return picture;
}

}  // namespace

Group* FbProfilePicture::createPlayerPicture() {
    return inFrame(app()->avatarsManager->createAvatar(), levelMap::avatar_frame, levelMap::avatar_pointer);
}

Group* FbProfilePicture::createFriendPicture(const FriendData& data, bool withTriangle) {
    Node* face = data.bitmap ? ImageUtil::createImageFromBitmap(&*data.bitmap)
                             : app()->avatarsManager->createNotMyAnimalAvatar(data.playerId, data.name);
    return inFrame(face, levelMap::friend_frame, withTriangle ? levelMap::friend_pointer : PictureName{});
}

}  // namespace game
