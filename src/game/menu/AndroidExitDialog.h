#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

class LargeButton;

/// Asks whether to leave the game. The back key opens it.
class AndroidExitDialog : public FrondelDialog {
public:
    /// Whoever opened it is told when it has gone.
    explicit AndroidExitDialog(Callback<> onDestroy) : _onDestroy(std::move(onDestroy)) {}

    Group* preferredLayer() const override;
    void destroy() override;

protected:
    void build() override;

private:
    void createTexts();
    void createButtons();
    void onYes();
    void onNo();
    void answer();

    Callback<> _onDestroy;
    Ref<LargeButton> _yesBtn, _noBtn;
};

}  // namespace game
