#include "game/events/Event.h"
#include "game/events/expedition/ExpeditionAvatarDataProvider.h"

namespace game {

Event expeditionEvent() { return {.name = "expedition", .avatars = {makes<ExpeditionAvatarDataProvider>}}; }

}  // namespace game
