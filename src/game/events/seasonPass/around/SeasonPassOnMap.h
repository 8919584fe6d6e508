#pragma once
#include "game/app/Framework.h"

namespace game {

class IconColumn;
class Owner;
class QuickView;

/// The pass's rows in the tables of the map.
struct SeasonPassOnMap {
    static QuickView* createIcon(IconColumn& column);
    /// What is due next: the last season's end, the welcome, the ladder, or this season's end.
    static bool tryToShowDialog(Owner& map);
    /// A season's end pays what was earned and not taken.
    static bool isPrizeDue();
    /// There is always room for a season's end that the player is there for: the ladder may have closed under
    /// his finger.
    static int pages();
};

}  // namespace game
