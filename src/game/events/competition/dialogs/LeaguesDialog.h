#pragma once
#include "game/events/competition/dialogs/RaceDialog.h"

namespace game {

/// The six leagues, and the player's. It comes before the first table of a race.
class CompetitionLeaguesDialog : public RaceDialog {
public:
    explicit CompetitionLeaguesDialog(const RaceLook& race = RaceLook::current()) : RaceDialog(race) {}

private:
    DialogLook look() const override;
    void adaptDialogSize() override;
    void fill() override;
    void tweenDialog() override;
    void onClose() override;
    void tweenPanelOut() override { fadeOut(); }

    double yPos(double y) const;
    void createBigBadge();
    void createBadges();
    void slideIn(Node* node, double way);

    bool _isFirstTime = false;
};

}  // namespace game
