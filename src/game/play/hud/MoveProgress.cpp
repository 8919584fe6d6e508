#include "game/play/hud/MoveProgress.h"

#include "game/app/GamePlayConfig.h"
#include "game/board/GameLocation.h"
#include "game/calendar/LevelLook.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/Language.h"
#include "game/kit/texts/SmartTextField.h"
#include "game/play/names/common.h"

namespace game {

void MoveProgress::build() {
    HudView::build();
    setPosition({24, DeviceInfo::safeZoneTop()});
    const bool isNotched = DeviceInfo::isiPhoneX();
    drawGraphics(isNotched ? common::moveBack_iphone_x : common::moveBack);
    if (!levelLook().panels.hasScore)
        drawGraphics(isNotched ? common::moveBack_iphone_x_mrs : common::moveBack_mrs);

    constexpr TextShadow ON_ORANGE{.color = 0xC35F1F, .alpha = 1, .y = 5};
    addChild(makeLabel(getText("moves"), 52, {.x = 116, .y = 18, .maxWidth = 180, .shadow = ON_ORANGE}));
    _shownMoves = loc()->moves->leftMoves();
    _number = addChild(makeLabel(std::to_string(_shownMoves), 92, {.x = 116, .y = 72, .shadow = ON_ORANGE}));
    listen(loc()->moves->changed, on<&MoveProgress::update>(this));
}

void MoveProgress::update() {
    const int moves = loc()->moves->leftMoves();
    if (std::exchange(_shownMoves, moves) == 0 && moves > 0) _redBundle = free(_redBundle);
    _number->setText(std::to_string(moves));
    if (moves == GamePlayConfig::MOVES_LEFT_INFO_COUNT && !loc()->outcome.isCompleted &&
        !std::exchange(_wasPulseStarted, true))
        startPulse();
}

void MoveProgress::startPulse() {
    _redBundle = draw(common::redBundle, {.x = -56, .y = -28});
    sizeRatio(2.74, 2.09);
    content()->setChildIndex(_redBundle, 0);
    beat();
}

void MoveProgress::beat() {
    tween(_redBundle, 1.0 / 3)
        .to(X, -90)
        .to(Y, -60)
        .to(SCALE_X, 3.33)
        .to(SCALE_Y, 2.54)
        .onComplete(tied([this] {
            tween(_redBundle, 7.0 / 12)
                .to(X, -56)
                .to(Y, -28)
                .to(SCALE_X, 2.74)
                .to(SCALE_Y, 2.09)
                .onComplete(on<&MoveProgress::beat>(this));
        }));
}

}  // namespace game
