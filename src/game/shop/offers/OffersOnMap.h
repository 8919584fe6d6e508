#pragma once

namespace game {

class IconColumn;
class Owner;
class QuickView;

/// The offers' part on the level map. Their dialogs take turns: one opens by itself in twelve hours.
struct OffersOnMap {
    static QuickView* createAwesomeDealIcon(IconColumn& column);
    static QuickView* createOfferIcon(IconColumn& column);

    static bool showAwesomeOfferDialog(Owner& map);
    /// Or that of the starter pack.
    static bool showSpecialOfferDialog(Owner& map);
};

}  // namespace game
