#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: pictures and posts of the social network.
class FbHelper : public Object {
public:
    void postLinkToFacebookWall() {}
};

}  // namespace game
