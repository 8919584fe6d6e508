#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// Offers a diamond for a video. It is gone before the video ends.
class RewardedAdsDialog : public FrondelDialog {
protected:
    DialogLook look() const override;
    void fill() override;

private:
    void drawBargain();
    void watch();
};

}  // namespace game
