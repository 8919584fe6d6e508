#include "game/play/dialogs/DefaultPreDefeatClose.h"

#include "game/analytics/AppsFlyerLogger.h"
#include "game/kit/device/IBanner.h"
#include "game/names/Sounds.h"
#include "game/play/dialogs/UseContinueLargeButton.h"

namespace game {

void DefaultPreDefeatClose::adaptDialogSize() {
    ExitLevelDialogBase::adaptDialogSize();
    constexpr double BELOW_CONTINUE = 320;  // the button that gives up, and room for a finger
    const double y = std::min(_continueButton.y, bannerTop() - BELOW_CONTINUE * panel()->scale());
    panel()->setY(y - BUTTONS_Y * panel()->scale());
}

void DefaultPreDefeatClose::fill() {
    if (createBadges())
        createText("competition_exit_title", "competition_exit_descr");
    else
        createText("warning", "restart_desc");
    addChild(make<UseContinueLargeButton>(Point{middle().x, BUTTONS_Y}, _price,
                                          tied<ButtonBase*>([this] { select(OnSelectContinue); })),
             ANIMATED);
    addChild(LargeButton::create(
        BlueLargeButton,
        {.x = middle().x, .y = BUTTONS_Y + 210, .text = getText("exit_level_button"), .scaleY = 0.9},
        on<&DefaultPreDefeatClose::onClose>(this)));
    AppsFlyerLogger::logDialogView("pre_defeat_exit");
}

void DefaultPreDefeatClose::select(EventSender<>& choice) {
    if (isLocked()) return;
    ExitLevelDialogBase::onClose();
    choice.dispatch();
}

}  // namespace game
