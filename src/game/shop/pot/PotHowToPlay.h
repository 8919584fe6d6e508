#pragma once
#include "game/kit/dialogs/Dialog.h"
#include "game/shop/DiamondsCounter.h"

namespace game {

/// How the pot works, in four pictures over the whole screen. Whoever has opened it closes it.
class PotHowToPlay : public Dialog {
public:
    static constexpr double SHOW_TIME = 0.2, ANIMATION_DELAY = 0.8;

    /// The player has seen enough.
    EventSender<> destroyEvent{this};

private:
    void onOpened() override;
    double backShadowAlpha() const override { return 0.9; }
    void playPopupCloseSound() override {}

    void placePanel();
    void createHeading();
    void createSteps();
    void createTouchArea();
    /// It fades in while it comes down to where it stands now.
    Tween& slideIn(Node* text, double way, double seconds);
};

}  // namespace game
