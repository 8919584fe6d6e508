#include "game/play/hud/InfoTipAnd5Moves.h"

#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/kit/device/DeviceAdapt.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/Language.h"
#include "game/kit/texts/Style.h"
#include "game/kit/texts/TextUtil.h"
#include "game/play/names/ui.h"

namespace game {

void InfoTipAnd5Moves::build() {
    constexpr double TIME = 0.5, SHOWING_TIME = 2;
    HudView::build();
    const double outside = -drawGraphics(ui::ui_tip5_moves_bgMc, {.library = app()->uiLib})->width();
    addChild(makeText(std::to_string(GamePlayConfig::MOVES_LEFT_INFO_COUNT), 96,
                      {.x = 268, .align = Align::CENTER, .color = 0xFF0000}));
    addChild(
        makeText(getText("moves_left"), 50,
                 {.x = 268, .y = 108, .align = Align::CENTER, .color = Style::COLOR_BROWN, .maxWidth = 178}));
    setPosition({outside, DeviceAdapt::adaptY(356, static_cast<int>(DeviceInfo::stageHeight()))});

    tween(content(), TIME).to(X, 0).ease("easeOut");
    tween(content(), TIME)
        .to(X, outside)
        .ease("easeIn")
        .delay(TIME + SHOWING_TIME)
        .onComplete(on<&InfoTipAnd5Moves::destroy>(this));
}

}  // namespace game
