#pragma once

namespace game {

class Owner;
class QuickView;

/// The offers' part on the level map. Their dialogs take turns: one opens by itself in twelve hours.
struct OffersOnMap {
    static QuickView* createAwesomeDealIcon(Owner& column);
    static QuickView* createOfferIcon(Owner& column);

    static bool showAwesomeOfferDialog(Owner& map);
    /// Or that of the starter pack.
    static bool showSpecialOfferDialog(Owner& map);
};

}  // namespace game
