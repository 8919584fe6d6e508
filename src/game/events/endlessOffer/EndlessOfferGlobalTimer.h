#pragma once
#include "game/calendar/BaseGlobalTimer.h"

namespace game {

/// To the end of the endless offer.
class EndlessOfferGlobalTimer : public BaseGlobalTimer {
public:
    static EndlessOfferGlobalTimer* getInstance() { return singleton<EndlessOfferGlobalTimer>(); }
};

}  // namespace game
