#pragma once
#include "game/calendar/Event.h"

namespace game {

/// What the map shows of the event, and what opens there by itself.
struct BuildOnMap {
    static QuickView* createIcon(IconColumn& column);
    static QuickView* createExtensionIcon(IconColumn& column);

    /// Who has waited for the event is welcomed as soon as all of it has come.
    static void lookWhatHasCome();

    // Not before their pictures are there.
    static bool tryToWelcome(Owner& map);
    /// It goes before what would lead to a level and drop all that waits.
    static bool isFirstWelcomeDue();
    static bool tryToSayFarewell(Owner& map);
    /// Once in a run of the program, and not to who has looked at it himself.
    static bool tryToOfferExtension(Owner& map);
};

}  // namespace game
