#pragma once
#include <vector>

#include "game/app/Framework.h"
#include "game/events/competition/names/Looks.h"
#include "game/events/competition/names/ui.h"
#include "game/kit/resources/ResourceLoadLibrary.h"
#include "game/names/TextKey.h"

namespace game {

/// All in which the two races look and sound different. What they share has one class.
struct RaceLook {
    std::string_view eventType;
    const char* marks;  // its small set
    TextKey title, started, ends;

    MovieName icon, sad;                     // on the map, and where points would be lost
    StaticMovieName target;                  // the plate of what is collected
    std::vector<MovieName> hosts, greeters;  // one of them is there: at the table, and at the welcome
    double hostScale;

    StaticMovieName welcome;
    double phoneScale;

    // Rows of the table, for places 1, 2, 3 and all others
    StaticMovieName rows[4], ownRows[4];
    MovieName glow;
    double rowWidth, chestX, badgeX, arrowX, nameWidth;

    // Around the table's window
    double glowRoom;                  // at both sides
    double runsOnAbove, runsOnBelow;  // so far its rows go on, until nobody sees them any more
    StaticMovieName veil;             // under which they fade, if nothing else lies there

    static const RaceLook& of(std::string_view eventType);
    /// Of the race that is joined, or else runs.
    static const RaceLook& current();

    bool hasCoins() const;
    ResourceLoadLibrary marksArt() const;
};

/// Leagues 1 to 6.
struct LeagueLook {
    TextKey name, shortName;
    StaticMovieName small, big, plate;

    static const LeagueLook& of(int league);
};

/// What is collected, around 0 0, so large.
Node* createRaceTarget(const RaceLook& look, double size);

}  // namespace game
