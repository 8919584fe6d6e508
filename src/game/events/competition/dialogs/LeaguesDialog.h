#pragma once
#include "game/events/competition/dialogs/RaceDialog.h"

namespace game {

/// The six leagues, and the player's. It comes before the first table of a race.
class CompetitionLeaguesDialog : public RacePage {
public:
    explicit CompetitionLeaguesDialog(const RaceLook& race = RaceLook::current()) : RacePage(race) {}

private:
    void adaptDialogSize() override;
    void fill() override;
    void onClose() override;

    double yPos(double y) const;
    void createBigBadge();
    void createBadges();
    void slideIn(Node* node, double way);

    bool _isFirstTime = false;
};

}  // namespace game
