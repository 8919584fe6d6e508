#pragma once
#include "game/app/Framework.h"

namespace game {

/// The login of another platform; it isn't supported on this one.
class AppleSignInManager : public Object {};

}  // namespace game
