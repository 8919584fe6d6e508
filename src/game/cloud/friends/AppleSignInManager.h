#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: the login of another platform; it isn't supported on this one.
class AppleSignInManager : public Object {
public:
    bool isSignedIn = false;
};

}  // namespace game
