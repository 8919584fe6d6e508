#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// Packs that are sold as a story.
class StorySaleEventManager : public Object {
public:
    bool isNewSession = true;  // the offer may show again
    void initConfigSubscriber() {}
};

}  // namespace game
