#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// The pot's shop window: what is in it, from when on it can be bought, and what it costs.
class PotDialog : public FrondelDialog {
public:
    void destroy() override;

private:
    DialogLook look() const override;
    void fill() override;
    void createPot();
    void createCountdown();
    void createBuyButton();

    void buy();
    void onBought();
    void showHowToPlay();

    Ref<View> _countdown;
    Weak<Dialog> _howToPlay;
};

}  // namespace game
