#pragma once
#include "game/play/dialogs/LevelRelatedDialogBase.h"

namespace game {

/// The running level is lost, which making this books: what was missing, and one more try.
class DefeatDialog : public LevelRelatedDialogBase {
public:
    DefeatDialog();

private:
    void build() override;
    DialogLook look() const override;
    void fill() override;
    void onClose() override;

    static bool hasStrip();
    void offerNoAds(const LevelButton& look, View* goals);
    void lowerMusic();
    void onRetryTouch();
    void playAgain();
    void onRemoveAdsTouch();
};

}  // namespace game
