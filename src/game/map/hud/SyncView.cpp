#include "game/map/hud/SyncView.h"

#include "game/app/Application.h"
#include "game/cloud/friends/FbManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/map/names/ui.h"

namespace game {

void SyncView::build() {
    QuickView::build();
    if (!app()->fbManager) return;
    listenOnce(app()->fbManager->startSyncEvent, on<&SyncView::onStartSync>(this));
    listen(app()->fbManager->endSyncEvent, on<&View::destroy>(this));
}

void SyncView::onStartSync() {
    constexpr double SCALE_POWER = 0.08;
    drawGraphics(ui::restart_icon_btn)->setName("sync");
    sizeRatio(0.78);
    tween(align(), 1).to(ROTATION, toRadians(360)).repeat(0);
    content()->setScaleX(1 - SCALE_POWER);
    content()->setScaleY(1 + SCALE_POWER);
    tween(content(), 0.5).to(SCALE_X, 1 + SCALE_POWER).to(SCALE_Y, 1 - SCALE_POWER).repeat(0, true);
}

}  // namespace game
