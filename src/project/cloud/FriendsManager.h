#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// Friends of the social network who play as well.
class FriendsManager : public Object {};

}  // namespace game
