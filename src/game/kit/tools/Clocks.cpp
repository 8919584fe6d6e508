#include "game/kit/tools/Clocks.h"

#include <cmath>

#include "game/kit/tools/TimeUtils.h"

// The cloud supplies the server's.
namespace game {

Date deviceTime() { return TimeUtils::now(); }

/// Rounded, so that it stays the same while both clocks run.
Date onDevice(Date serverDate) {
    return {std::round((deviceTime() + (serverDate - serverTime())).milliseconds)};
}

}  // namespace game
