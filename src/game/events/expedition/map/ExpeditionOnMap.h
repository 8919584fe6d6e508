#pragma once
#include "game/calendar/Event.h"

namespace game {

/// What the campaign's map shows of the expedition, and what opens there by itself.
struct ExpeditionOnMap {
    static QuickView* createIcon(IconColumn& column);
    /// What an ended run still owes, or the invitation.
    static bool tryToShowDialog(Owner& map);
    /// Its pictures are on their way, the player has to come farther, or the next house isn't open yet.
    static void tellWhyItIsClosed();
};

}  // namespace game
