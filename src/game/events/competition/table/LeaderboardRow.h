#pragma once
#include "game/events/competition/dialogs/RaceLook.h"
#include "game/events/competition/race/Standings.h"
#include "game/kit/views/QuickView.h"

namespace game {

class SmartTextField;

/// A player in the race's table, from 0 0.
class LeaderboardRow : public QuickView {
public:
    static constexpr double HEIGHT = 192, PITCH = 194;

    LeaderboardRow(const RaceLook& look, CompetitionPlayerData player, Atlas* atlas, LibraryFrondel* library);

    const CompetitionPlayerData player;
    /// Where a bubble with its prizes points to.
    Point chest() const { return {_look.chestX + 80, 36}; }
    EventSender<> chestTapped{this}, nameTapped{this};

    /// "?" while the player is on the way.
    void showPlace(bool isKnown);
    void showName(std::string_view name);
    /// Its glow has stood still since it had another parent.
    void glowAgain();

private:
    void build() override;
    void drawPlayer();
    void drawPrize();
    void drawLeague();
    void drawOwn();
    void addButton(std::string_view name, const Rectangle& area, EventSender<>& tapped);

    const RaceLook& _look;
    Ref<SmartTextField> _place, _name;
    Ref<Movie> _glow;
};

}  // namespace game
