#pragma once
#include <string>

#include "game/app/Framework.h"

namespace game {

/// Not built yet: packs that are sold as a story.
class StorySaleEventManager : public Object {
public:
    bool isNewSession = true;  // the offer may show again
    void initConfigSubscriber() {}
    void processPack2Purchased() {}
    void processPack3Purchased() {}

    bool IsEventReady = false;
    struct Event {
        std::string name;
    };
    Event CurrentEvent;
};

}  // namespace game
