#pragma once
#include "game/kit/flows/Owner.h"
#include "game/kit/views/QuickView.h"

namespace game {

class IconColumn;

/// What the map shows of the collection: the album at its edge, and whatever is due of it.
struct CollectionOnMap {
    static QuickView* createIcon(IconColumn& column);
    /// One thing at a time: the farewell to an earlier album, the welcome, the lessons, what was earned, the
    /// turn to gold, and the farewell.
    static bool tryToShowDialog(Owner& map);
    static bool isPrizeDue();
};

}  // namespace game
