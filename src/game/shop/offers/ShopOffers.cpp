#include "game/calendar/Event.h"
#include "game/shop/offers/OffersInLevelDialogs.h"

namespace game {

/// Offers take part around a level like events.
Event shopOffers() { return {.name = "offers", .aroundLevel = makes<OffersInLevelDialogs>}; }

}  // namespace game
