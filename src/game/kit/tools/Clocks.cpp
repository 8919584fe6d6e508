#include "game/kit/tools/Clocks.h"

#include "game/kit/tools/TimeUtils.h"

// The cloud supplies the server's.
namespace game {

Date deviceTime() { return TimeUtils::now(); }

}  // namespace game
