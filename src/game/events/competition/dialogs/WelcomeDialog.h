#pragma once
#include "game/events/competition/dialogs/RaceDialog.h"

namespace game {

/// Tells of a new race, and leads to the next level. Nothing counts before the player has seen it.
class CompetitionWelcomeDialog : public RaceDialog {
public:
    explicit CompetitionWelcomeDialog(const RaceLook& race = RaceLook::current()) : RaceDialog(race) {}

    /// That open by themselves: this one, and perhaps the rules.
    static int pages() { return leadsToRules(RaceLook::current()) ? 2 : 1; }

private:
    DialogLook look() const override;
    void fill() override;
    void onClose() override;
    void logFirstTime();
    void onPlay();
    /// In the first two races for pieces.
    static bool leadsToRules(const RaceLook& race);
    void showRules();
};

/// How the points multiply, in the race for pieces.
class CompetitionMultipliersDialog : public RaceDialog {
public:
    explicit CompetitionMultipliersDialog(const RaceLook& race = RaceLook::current()) : RaceDialog(race) {}

private:
    DialogLook look() const override;
    void fill() override;
    void onPlay();
};

/// The rules of the race, whichever it is. Who has seen them has been welcomed.
void showRulesOfRace(const RaceLook& race = RaceLook::current());

}  // namespace game
