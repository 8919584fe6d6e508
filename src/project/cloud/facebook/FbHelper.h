#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// Pictures and posts of the social network.
class FbHelper : public Object {};

}  // namespace game
