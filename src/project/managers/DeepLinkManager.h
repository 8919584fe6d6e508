#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// Links that open the game at a certain place.
class DeepLinkManager : public Object {
public:
    static DeepLinkManager* getInstance() { return singleton<DeepLinkManager>(); }
    void init() {}
};

}  // namespace game
