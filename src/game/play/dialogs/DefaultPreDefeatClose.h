#pragma once
#include "game/play/dialogs/ExitLevelDialogBase.h"

namespace game {

/// Really give up? It fades in where the offer to go on was, whose button stays under the player's thumb.
class DefaultPreDefeatClose : public ExitLevelDialogBase {
public:
    /// The middle of that button on the stage, and how many offers the level has had.
    DefaultPreDefeatClose(Point continueButton, int offer)
        : ExitLevelDialogBase(&LevelLook::giveUp), _continueButton(continueButton), _offer(offer) {}

    /// One of the two, when it has begun to close.
    EventSender<> OnSelectContinue{this}, OnSelectGiveUp{this};

private:
    void adaptDialogSize() override;
    void fill() override;
    void tweenDialog() override { fadeIn(0.25); }
    void tweenPanelOut() override { fadeOut(); }
    void onClose() override { select(OnSelectGiveUp); }
    void select(EventSender<>& choice);

    void createContinueButton();

    Point _continueButton;
    int _offer;
};

}  // namespace game
