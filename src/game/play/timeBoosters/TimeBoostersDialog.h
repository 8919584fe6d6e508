#pragma once
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/play/timeBoosters/TimeBoosterElement.h"

namespace game {

/// At the start of a level: which boosters shall come along? It has no frame, and fades in over the board.
class TimeBoostersDialog : public FrondelDialog {
    DialogLook look() const override;
    void fill() override;
    void tweenDialog() override { fadeIn(0.5); }
    void tweenPanelOut() override { fadeOut(); }
    /// There is no way back: it goes on with what is chosen.
    void onClose() override;

    void createNextButton();
    void showTutorial();
    void hideTutorial();

    std::vector<Ref<TimeBoosterElement>> _slots;  // by type
    Ref<Group> _banner;
};

}  // namespace game
