/*
 * Takes the game's clock from the display, which must exist by then.
 */
#include "game/app/Framework.h"

#include "engine/Display.h"

namespace game {

Clock* globalClock() { return global<Display>()->clock(); }

}  // namespace game
