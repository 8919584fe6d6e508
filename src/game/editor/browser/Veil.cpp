/*
 * Makes a dark sheet as large as the stage, with an unseen button over it that calls close.
 */
#include "game/editor/browser/Veil.h"

#include "engine/scene/Mesh.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"

namespace game {

Group* makeVeil(Point from, Callback<> close) {
    constexpr double BAR = 110, SHADE = 0.6;
    const Point size{DeviceInfo::stageWidth(), DeviceInfo::stageHeight()};
    Group* veil = make<Group>();
    // Cancels the parent's offset: from {150, 20} gives {-150, 90}, which is 0 110 in the bar.
    veil->setPosition(-from.x, BAR - from.y);
    veil->addChild(make<Quad>(size.x, size.y, 0))->setAlpha(SHADE);
    veil->addChild(makeUnseenButton(size, on(veil, [close] { close(); })));
    return veil;
}

}  // namespace game
