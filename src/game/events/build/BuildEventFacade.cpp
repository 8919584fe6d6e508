#include "game/events/build/BuildEventFacade.h"

#include "game/app/Application.h"

namespace game {

void BuildEventFacade::handleDeepLink() { app()->goToMap(); }

}  // namespace game
