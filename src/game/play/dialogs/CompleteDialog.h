#pragma once
#include "game/app/LevelPackInitData.h"
#include "game/play/dialogs/LevelRelatedDialogBase.h"

namespace game {

/// The running level is won. Making this books it whole, with its stars and its candy; the rest is the
/// celebration, and the ways on.
class CompleteDialog : public LevelRelatedDialogBase {
public:
    CompleteDialog();

private:
    void build() override;
    DialogLook look() const override;
    void fill() override;
    void onClose() override;
    void onRemove() override;

    static bool canLeaveToMap();
    static bool hasButtonRow();
    static bool hasFriends();

    void createScore();
    void createStars();
    void createButtonRow();
    void answer(std::string_view action, void (CompleteDialog::*act)());
    void leave();
    void playAgain();
    void goOn();
    void goToMap(LevelPackInitData data);
    void onShareTouch();
    void onRemoveAdsTouch();

    int _score = 0, _starCount = 0;
    bool _hasCandy = false, _leadsToNextLevel = false;
};

}  // namespace game
