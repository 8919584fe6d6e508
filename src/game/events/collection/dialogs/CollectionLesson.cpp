/*
 * Lays a darkness over the screen, with a stage above it for lifted things and hands above both.
 * build makes the stage, so it must have run before lift is called.
 */
#include "game/events/collection/dialogs/CollectionLesson.h"

#include "game/app/Application.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/Lift.h"
#include "game/names/ui.h"

namespace game {

void CollectionLesson::build() {
    QuickView::build();
    own(AndroidBackButton::getInstance()->lock());
    // It takes touches from the start, even while it is still unseen and its alpha rises from 0 to
    // _darkness.
    Image* dark = addChild(ImageUtil::createSquare(
        app()->uiAtlas, ui::blackBackReal,
        {.width = DeviceInfo::stageWidth(), .height = DeviceInfo::stageHeight(), .touchable = true}));
    dark->setAlpha(0);
    tween(dark, 0.3).to(ALPHA, _darkness);
    _stage = addChild(make<Group>());
}

void CollectionLesson::lift(Node* thing) { own(make<Lift>(thing, _stage)); }

void CollectionLesson::point(Point place, double degrees) {
    Movie* hand = addChild(ImageUtil::createLoopPlayMovie(ui::hand_duble_tap, app()->uiLib));
    hand->setPosition(place);
    // Callers give degrees, but the rotation is set in radians.
    hand->setRotation(toRadians(degrees));
    globalClock()->add(hand);
}

}  // namespace game
