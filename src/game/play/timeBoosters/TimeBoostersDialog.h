#pragma once
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/play/timeBoosters/TimeBoosterElement.h"

namespace game {

/// At the start of a level: which boosters shall come along? A tray at the lower edge, so that the
/// player sees the board for which they are chosen.
class TimeBoostersDialog : public FrondelDialog {
    DialogLook look() const override;
    void fill() override;
    void adaptDialogSize() override;
    void tweenDialog() override { fadeIn(0.25); }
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
