#pragma once
#include "game/events/common/EventDialog.h"

namespace game {

/// The map darkens but for the wheel's icon, to which the penguin points. A tap on it leads to the first
/// spin; without the icon the tip ends by itself.
class FortuneTipLevelMapDialog : public EventDialog {
public:
    FortuneTipLevelMapDialog();

    void openWheel();

private:
    DialogLook look() const override;
    bool isStillDue() const override;
    void adaptDialogSize() override {}
    void fill() override;
    void tweenDialog() override { onDialogShowEnd(); }
    void onDialogShowEnd() override;
    void tweenPanelOut() override { fadeOut(); }
    void pointAt();

    Ref<QuickView> _spotlight;  // holds the icon and the hand above the dark
};

}  // namespace game
