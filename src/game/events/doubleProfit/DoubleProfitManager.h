#pragma once
#include "game/app/Singleton.h"

namespace game {

/// Not built yet: for a while, the shop's packs hold twice their diamonds.
class DoubleProfitManager : public Singleton {
public:
    static DoubleProfitManager* getInstance() { return singleton<DoubleProfitManager>(); }

    /// How many the player gets for a product that holds so many.
    int applyOffer(int diamonds, std::string_view /*productId*/) { return diamonds; }

    bool offerBadgeAvailable = false;
    EventSender<> offerStateChanged{this};
};

}  // namespace game
