#pragma once
#include "game/calendar/Event.h"

namespace game {

/// What the map shows of the journey, and what opens there by itself.
struct TravelOnMap {
    /// Of the first and the second place that are open.
    template <size_t INDEX>
    static QuickView* createIcon(IconColumn&) {
        return createIconOf(INDEX);
    }
    /// A present that has stayed behind in a place that has closed, or an invitation.
    static bool tryToShowDialog(Owner& map);
    /// He has been invited to each that is open.
    static bool knowsAllPlaces();

private:
    static QuickView* createIconOf(size_t index);
};

}  // namespace game
