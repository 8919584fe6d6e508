#pragma once
#include "game/app/Framework.h"

namespace game {

class IconColumn;
class Owner;
class QuickView;

/// The race's places on the map.
struct CompetitionOnMap {
    /// Nothing before the welcome.
    static QuickView* createIcon(IconColumn& column);
    static bool tryToShowWelcome(Owner& map);
    /// Or the leagues, before the first table of a race.
    static bool tryToShowTable(Owner& map);
    /// Who leads is shown it again, though his place is the same.
    static bool isTableKnown();
};

}  // namespace game
