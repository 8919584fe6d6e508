/*
 * Asks once more before the level is given up. The whole panel is shifted so that the continue
 * button lies where it was in the offer, and the texts, the scene and both buttons are added to
 * it. Either answer runs through select(), which starts the closing and then tells the listeners.
 */
#include "game/play/dialogs/DefaultPreDefeatClose.h"

#include "game/analytics/AppsFlyerLogger.h"
#include "game/kit/device/IBanner.h"
#include "game/names/Sounds.h"
#include "game/play/dialogs/DialogScene.h"
#include "game/play/dialogs/OfferedBombs.h"
#include "game/play/dialogs/PreDefeatConfig.h"
#include "game/play/dialogs/UseContinueLargeButton.h"

namespace game {

void DefaultPreDefeatClose::adaptDialogSize() {
    ExitLevelDialogBase::adaptDialogSize();
    constexpr double ROOM_FOR_FINGER = 110;
    // The look must have a second button, which is read here and in fill() without a check.
    const double buttonY = question().main.data.y, otherY = question().other->data.y;
    // In the panel's units: a second button 200 below the first needs 200 + 110 = 310, one above
    // it just the 110.
    const double below = std::max(otherY - buttonY, 0.0) + ROOM_FOR_FINGER;
    // A smaller y is higher up, so the button may rise from its old place to stay clear of the
    // banner, but it never sinks.
    const double y = std::min(_continueButton.y, bannerTop() - below * panel()->scale());
    // With the button at 900 in a panel of scale 0.5, a wanted y of 800 puts the panel at 800 -
    // 450 = 350.
    panel()->setY(y - buttonY * panel()->scale());
}

void DefaultPreDefeatClose::fill() {
    if (createBadges())
        createText("competition_exit_title"_text, "competition_exit_descr"_text);
    else
        createText("warning"_text, "restart_desc"_text);
    own(make<DialogScene>(this, question()));
    createContinueButton();
    const LevelButton& giveUp = *question().other;
    LargeButtonData data = withWords(giveUp, getText("exit_level_button"));
    data.x = middle().x;
    addChild(LargeButton::create(giveUp.kind, data, on<&DefaultPreDefeatClose::onClose>(this)));
    AppsFlyerLogger::logDialogView("pre_defeat_exit");
}

/// As it looked in the offer.
void DefaultPreDefeatClose::createContinueButton() {
    const bool isFirst = _offer == 1;
    const LevelButton& look = (isFirst ? levelLook().outOfMoves : levelLook().outOfMovesAgain).main;
    const Point place{middle().x, static_cast<double>(question().main.data.y)};
    // The bombs belong to the second offer and later ones.
    if (!isFirst && levelLook().bombPlate)
        addChild(make<OfferedBombs>(_offer))->setPosition(place + OfferedBombs::BELOW_BUTTON);
    addChild(make<UseContinueLargeButton>(look, place, PreDefeatConfig::of(_offer).price,
                                          tied<ButtonBase*>([this] { select(OnSelectContinue); })),
             ANIMATED);
}

void DefaultPreDefeatClose::select(EventSender<>& choice) {
    if (isLocked()) return;
    // Named with its class on purpose: the own onClose() calls select(), so a plain call would go
    // round in circles.
    ExitLevelDialogBase::onClose();
    choice.dispatch();
}

}  // namespace game
