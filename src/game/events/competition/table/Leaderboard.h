#pragma once
#include "game/events/competition/table/LeaderboardRow.h"
#include "game/rewards/popup/ExpeditionPrizePopup.h"

namespace game {

class ExtendedScrollContainer;

/// The race's table in its window. The player's row never leaves it: scrolled away, it stays at the edge. Who
/// has climbed since the last look sees how.
class Leaderboard : public QuickView {
public:
    Leaderboard(const RaceLook& look, CompetitionPlayers players, double height, Atlas* atlas,
                LibraryFrondel* library);

private:
    void build() override;
    void createRows();
    LeaderboardRow* createRow(const CompetitionPlayerData& player, int index);

    /// In the scrolled list, which begins above the window.
    Point placeInList(double index) const { return {_look.glowRoom, _look.runsOnAbove + yOf(index)}; }
    static double yOf(double index) { return index * LeaderboardRow::PITCH; }
    double yToCenter(int index) const;
    void showThoseInWindow();
    void stayInWindow();
    /// Over the window, or back in the list, in its place on the screen.
    void setLifted(bool isLifted);

    void travel();
    void makeRoom(int from, int to);
    void arrive(int index);
    void notePlace();

    void toggleBubble(LeaderboardRow* row);
    void hideBubble();
    void rename();

    const RaceLook& _look;
    CompetitionPlayers _players;
    double _height;
    Ref<Atlas> _atlas;
    Ref<LibraryFrondel> _library;
    Ref<ExtendedScrollContainer> _scroll;
    std::vector<Ref<LeaderboardRow>> _rows;
    Ref<LeaderboardRow> _own;
    int _ownIndex = 0;
    bool _isLifted = false, _isTravelling = false;
    Ref<ExpeditionPrizePopup> _bubble;
    Weak<LeaderboardRow> _inBubble;
};

}  // namespace game
