/*
 * Creates the travel event's manager; before init() TravelEvent() gives null.
 */
#include "project/specialEvents/general/SpecialEventsManager.h"

namespace game {

void SpecialEventsManager::init() { _travel = make<TravelEventManager>(); }

}  // namespace game
