#pragma once
#include "game/play/dialogs/LevelRelatedDialogBase.h"

namespace game {

/// The running level is lost, which making this books: what was missing, and one more try.
class DefeatDialog : public LevelRelatedDialogBase {
public:
    DefeatDialog();

protected:
    void build() override;
    // Events lead elsewhere.
    virtual void actionForMenuTouchByGameMode();
    virtual void actionsForRetryTouchByGameMode();

private:
    DialogLook look() const override;
    void fill() override;
    void onClose() override;

    void playJingle();
    void onRetryTouch();
    void onRemoveAdsTouch();
};

}  // namespace game
