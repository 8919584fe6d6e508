#include "game/profile/avatars/AvatarSelectorButton.h"

#include "game/app/Application.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/views/ImageUtil.h"
#include "game/profile/avatars/AvatarFramesFactory.h"
#include "game/profile/names/levelMap.h"

namespace game {

namespace {

Node* createCell(int avatarId) {
    constexpr double SIZE = AvatarSelectorButton::CELL_SIZE;
    Group* cell = AvatarFramesFactory::createPortrait(avatarId, SIZE);
    cell->setName(join("avatar", avatarId));
    cell->addChild(makeTouchArea({0, 0, SIZE, SIZE}));
    return cell;
}

}  // namespace

AvatarSelectorButton::AvatarSelectorButton(int avatarId, Point pos, TouchFunction onTouched)
    : DisplayContainerButton(createCell(avatarId), pos, std::move(onTouched), CENTERED),
      idOfResource(avatarId) {}

/// It scrolls along under the finger, which therefore never leaves it.
void AvatarSelectorButton::makeTouch() {
    constexpr double STILL_A_TAP = 30;
    if (std::abs(placeOnStage().y - _pressedAt.y) < STILL_A_TAP) DisplayContainerButton::makeTouch();
}

void AvatarSelectorButton::showAsNew() {
    Movie* sign = ImageUtil::createLoopPlayMovie(levelMap::exclamation_mark_a1, app()->levelMapAnimationLib);
    mark(sign);
    globalClock()->add(sign);
}

void AvatarSelectorButton::select() {
    mark(ImageUtil::createStaticMovie(levelMap::approve_mark_green_a1, app()->levelMapAnimationLib));
    animateButton();
}

void AvatarSelectorButton::mark(Node* sign) {
    free(_mark);
    _mark = addChild(sign);
    sign->setPosition(CELL_SIZE - 6, -2);
}

}  // namespace game
