#pragma once
#include "game/calendar/BaseGlobalTimer.h"

namespace game {

/// The countdown to the end of the album.
class CollectionGlobalTimer : public BaseGlobalTimer {
public:
    static CollectionGlobalTimer* getInstance() { return singleton<CollectionGlobalTimer>(); }
};

}  // namespace game
