#include "game/profile/avatars/AvatarFramesFactory.h"

#include "engine/scene/Group.h"
#include "game/app/Application.h"
#include "game/app/saves/AvatarType.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/avatars.h"
#include "game/profile/avatars/AvatarsFactory.h"
#include "game/profile/names/ui.h"

namespace game {

namespace {

struct FrameLook {
    const char* name;
    PictureName corner, edge, pointer;
};

constexpr FrameLook FRAME_LOOKS[] = {
    {"avatar_frame", ui::friends_frame_green_part1, ui::friends_frame_green_part2, ui::fb_ui_e5_2},
    {"friend_frame", ui::friends_frame_blue_part1, ui::friends_frame_blue_part2, ui::fb_ui_e5_2Blue}};

/// Around the middle of its base.
Node* aimAtLevel(Node* pointer) {
    if (!pointer) return nullptr;
    pointer->alignPivot(Align::CENTER, Align::START);
    pointer->setScale(1.15);
    pointer->setRotation(toRadians(36));
    return pointer;
}

}  // namespace

double AvatarFramesFactory::getAvatarFrameThickness(int avatarType) {
    return AvatarType::isDefault(avatarType) ? BASIC_FRAME_THICKNESS_RAW : 0;
}

/// Four times a corner and the edge that follows it.
Node* AvatarFramesFactory::createUserFrame(double pictureSize, Whose whose, bool withPointer) {
    const FrameLook& look = FRAME_LOOKS[whose];
    const Atlas* atlas = app()->uiAtlas;
    const double size = pictureSize + 2 * BASIC_FRAME_THICKNESS_RAW;
    Group* frame = make<Group>();
    frame->setName(look.name);
    frame->setTouchable(false);
    if (withPointer)
        frame->addChild(aimAtLevel(ImageUtil::createNewImage(atlas, look.pointer)))
            ->setPosition(4, pictureSize + 1);
    for (const double degrees : {0, 90, 180, 270}) {
        Group* side = frame->addChild(make<Group>());
        const double corner = side->addChild(ImageUtil::createNewImage(atlas, look.corner))->width();
        side->addChild(ImageUtil::createNewImage(atlas, look.edge, {.x = corner}))
            ->setWidth(size - 2 * corner);
        side->setPivot(size / 2, size / 2);
        side->setPosition(pictureSize / 2, pictureSize / 2);
        side->setRotation(toRadians(degrees));
    }
    return frame;
}

Node* AvatarFramesFactory::createAvatarFrame(int avatarType, double avatarSize, bool withPointer) {
    return AvatarType::isDefault(avatarType) ? createUserFrame(avatarSize, PLAYER, withPointer) : nullptr;
}

Node* AvatarFramesFactory::createPointerWithoutFrame(int avatarType) {
    switch (avatarType) {
        case AvatarType::HUSKY:
        case AvatarType::SLIME:
        case AvatarType::EXPEDITION:
        case AvatarType::COLLECTION_CLAIMED:
            return aimAtLevel(AvatarsFactory::createPicture(avatars::fb_ui_e5_2y));
        case AvatarType::SEASON_PASS:
        case AvatarType::CHINESE_SEASON_PASS:
            return aimAtLevel(AvatarsFactory::createPicture(avatars::fb_ui_e5_2g));
        default:
            return nullptr;
    }
}

Group* AvatarFramesFactory::createPortrait(int avatarType, double size, bool withPointer) {
    const double rim = getAvatarFrameThickness(avatarType), inner = size - 2 * rim;
    Group* portrait = make<Group>();
    if (Node* pointer = withPointer ? createPointerWithoutFrame(avatarType) : nullptr)
        portrait->addChild(pointer)->setPosition(Point{0.25, 0.84} * size);
    Node* avatar = portrait->addChild(AvatarsFactory::createMyAvatarGraphics(avatarType));
    ImageUtil::scaleImage(avatar, inner);
    avatar->alignPivot();
    avatar->setPosition(size / 2, size / 2);
    if (Node* frame = createAvatarFrame(avatarType, inner, withPointer))
        portrait->addChild(frame)->setPosition(rim, rim);
    return portrait;
}

}  // namespace game
