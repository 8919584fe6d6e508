#pragma once
#include "game/events/competition/dialogs/RaceDialog.h"
#include "game/events/competition/race/Standings.h"
#include "game/events/competition/table/LevelOffers.h"

namespace game {

/// The table of the player's group. After the race it is the last one: closing it settles the race.
class CompetitionMainDialog : public RaceDialog {
public:
    /// With the last standings, on the map; once at a time.
    static void createDialog();
    static Ref<CompetitionMainDialog> create(const RaceLook& look, CompetitionPlayers players);
    /// For developers: a hundred players.
    static CompetitionPlayers generateTestData();

protected:
    CompetitionMainDialog(const RaceLook& look, CompetitionPlayers players)
        : RaceDialog(look), _players(std::move(players)) {}

    void onDialogShowEnd() override;
    void onClose() override;
    void tweenDialog() override;
    void tweenPanelOut() override { fadeOut(); }

    /// As it was when these players were asked for: who watches the end sees the last table afterwards.
    bool isEnded() const { return _isEnded; }
    void showLeagues();
    void showRules();
    void addTable(Point place, double height);
    /// They come when the levels are read.
    void findOffers(Callback<LevelOffers::Offers> found);
    void play(const CompetitionLevelActionData& offer);

    CompetitionPlayers _players;

private:
    void settle();

    const bool _isEnded = theRace()->run().isEventEnded();
};

/// In a window, with up to three ways to win points.
class SnailMainDialog : public CompetitionMainDialog {
public:
    SnailMainDialog(const RaceLook& look, CompetitionPlayers players)
        : CompetitionMainDialog(look, std::move(players)) {}

private:
    DialogLook look() const override;
    void adaptDialogSize() override;
    void fill() override;
    void addOffers(const LevelOffers::Offers& offers);
    void addOffer(const CompetitionLevelActionData& offer, size_t index, double x);
    Group* createSign(const CompetitionLevelActionData& offer);
    Group* drawLevel(int number);
    Group* createIconOf(const OwnLevels& levels);
};

/// A page, with the next level.
class HuskyMainDialog : public CompetitionMainDialog {
public:
    HuskyMainDialog(const RaceLook& look, CompetitionPlayers players)
        : CompetitionMainDialog(look, std::move(players)) {}

private:
    DialogLook look() const override;
    void adaptDialogSize() override;
    void fill() override;
    void addBackButton();
    void addPlayButton(const LevelOffers::Offers& offers);
    static double playLine();
};

}  // namespace game
