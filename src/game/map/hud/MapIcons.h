#pragma once
#include <functional>

#include "game/app/Singleton.h"
#include "game/kit/views/QuickView.h"

namespace game {

class IconColumn;

/// An icon that a feature may have at an edge of the map.
struct MapIcon {
    /// The two columns, from the top down; the lower row, which begins beside the settings; and the corner,
    /// from where the icons go to the left.
    enum Side { LEFT, RIGHT, ROW, CORNER };

    std::string_view name;
    Side side;
    int rank;  // from the beginning; those that aren't there leave no gap
    /// 220 wide, hanging from 0 0; nothing when the feature has nothing to show. An icon that destroys itself
    /// gives up its place. What its tap begins is run by the column: icons are made anew at any time.
    std::function<QuickView*(IconColumn&)> create = {};
    double drop = 0;                   // below the top of its place
    std::string_view givesWayTo = {};  // it isn't shown beside that one
};

/// All of them, in the order in which they are made.
struct MapIcons : Singleton {
    static std::vector<MapIcon>& all() { return singleton<MapIcons>()->rows; }

    MapIcons();
    std::vector<MapIcon> rows;
};

}  // namespace game
