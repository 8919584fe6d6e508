#include "game/events/Event.h"
#include "game/events/endlessOffer/EndlessOfferFeatureManager.h"

namespace game {

Event endlessOfferEvent() { return {.name = "endlessOffer", .saved = {the<EndlessOfferFeatureManager>}}; }

}  // namespace game
